import { t } from '../../i18n';
import { ServicePage } from '../../main/components/network/ServicePage';
import { settings } from '../../main/settings';
import { ProfileHeader } from '../pages';

export default function PrivacyStatement() {
  return (
    <>
      <ProfileHeader title={t('privacyStatement')} />
      <ServicePage address={t('links.privacyPolicy', { legalUrl: settings.legalUrl })} />
    </>
  );
}
