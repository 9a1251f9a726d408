import { Image, StyleSheet } from 'react-native';
import { t } from '../../i18n';
import { Images } from '../../main/assets/images';
import { Touchable } from '../../main/components/buttons/Touchable';
import { BackButton } from '../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { HamburgerButton } from '../../main/components/headers/headerButtons';
import { openRoute } from '../../main/navigation/NavigationService';
import { getSessionUnpaidGroups } from '../../main/session/sessionState';
import { useSelector } from '../../main/store/hooks';
import { Metrics } from '../../main/theme';
import { NotificationsIcon } from '../../notifications/NotificationsIcon';
import { getCurrentGroup, getCurrentGroupName, getGroups } from './groupState';

/** Heads the calendar of a group. */
export function GroupCalendarNavBar() {
  const hasGroups = useSelector(getGroups).length > 0;
  const group = useSelector(getCurrentGroup);
  const isUnpaid = useSelector(getSessionUnpaidGroups).some(({ id }) => id === group?.id);
  return (
    <CustomizableSceneHeader
      leftSection={<HamburgerButton />}
      centerSection={<HeaderTitle text={hasGroups ? (group?.label ?? '') : t('calendar.groupCalendarTitle')} />}
      rightSection={
        <>
          <NotificationsIcon />
          {hasGroups && group && !isUnpaid && <ManageFavoritesButton />}
        </>
      }
    />
  );
}

const ManageFavoritesButton = () => (
  <Touchable
    aria-label={t('calendar.favorites.title')}
    onPress={() => openRoute('manageFavorites')}
    style={styles.button}
  >
    <Image source={Images.manageFavoritesIcon} />
  </Touchable>
);

/** Heads what the calendar of a group leads to. */
export const GroupDetailNavBar = () => (
  <CustomizableSceneHeader
    noElevation
    leftSection={<BackButton />}
    centerSection={<HeaderTitle text={useSelector(getCurrentGroupName) ?? ''} />}
  />
);

const styles = StyleSheet.create({
  button: { width: Metrics.button, height: Metrics.button, alignItems: 'center', justifyContent: 'center' },
});
