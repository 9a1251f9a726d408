import type { DrawerContentComponentProps } from '@react-navigation/drawer';
import { useEffect } from 'react';
import { View } from 'react-native';
import { t } from '../i18n';
import { DrawerMenu } from '../main/components/rows/DrawerMenu';
import { DrawerMenuItem } from '../main/components/rows/DrawerMenuItem';
import { useDispatch, useSelector } from '../main/store/hooks';
import { ApplicationStyles, Colors } from '../main/theme';
import { setHospitalDashboard } from './hospitalDashboardActions';
import { getHospitalDashboardMenu } from './hospitalDashboardMenuState';
import { getHospitalDashboards } from './hospitalDashboardState';

/** The hospitals whose on-call lists the user may open. */
export function HospitalDashboardDrawerContent({ navigation }: DrawerContentComponentProps) {
  const dispatch = useDispatch();
  const consoles = useSelector(getHospitalDashboards);
  const { selectedId } = useSelector(getHospitalDashboardMenu);

  // Consoles may be given and taken away while the application runs.
  const shown = consoles.find(({ id }) => id === selectedId) ?? consoles[0];
  useEffect(() => {
    if (shown) dispatch(setHospitalDashboard(shown));
  }, [dispatch, shown]);

  return (
    <DrawerMenu title={t('calendar.hospitalDashboards')}>
      {consoles.map((console) => (
        <View key={console.id}>
          <DrawerMenuItem
            subItem
            label={console.label}
            selected={console.id === selectedId}
            textStyle={{ color: Colors.charcoal }}
            onPress={() => {
              dispatch(setHospitalDashboard(console));
              navigation.closeDrawer();
            }}
          />
          <View style={ApplicationStyles.separator} />
        </View>
      ))}
    </DrawerMenu>
  );
}
