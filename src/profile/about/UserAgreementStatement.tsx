import { t } from '../../i18n';
import { ServicePage } from '../../main/components/network/ServicePage';
import { settings } from '../../main/settings';
import { ProfileHeader } from '../pages';

export default function UserAgreementStatement() {
  return (
    <>
      <ProfileHeader title={t('userAgreement')} />
      <ServicePage address={t('links.userAgreement', { legalUrl: settings.legalUrl })} />
    </>
  );
}
