import { t } from '../i18n';
import { BackButton } from '../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { useSelector } from '../main/store/hooks';
import { getHospitalDashboard } from './hospitalDashboardState';

/** Heads what a console leads to, by the name of the console unless it has a title of its own. */
export function HospitalDashboardNavBar({ title }: { title?: string }) {
  const console = useSelector(getHospitalDashboard).hospitalDashboard;
  return (
    <CustomizableSceneHeader
      leftSection={<BackButton />}
      centerSection={<HeaderTitle text={title ?? console?.label ?? t('hospitalDashboard.defaultTitle')} />}
    />
  );
}
