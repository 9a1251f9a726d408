import { ScrollView, View } from 'react-native';
import { DrawerMenuItem } from '../main/components/rows/DrawerMenuItem';
import { useAnswer } from '../main/navigation/ask';
import { useSelector } from '../main/store/hooks';
import { ApplicationStyles } from '../main/theme';
import { HospitalDashboardNavBar } from './HospitalDashboardNavBar';
import type { HospitalDashboardLayout } from './hospitalDashboard';
import { getHospitalDashboardLayout, getHospitalDashboardLayouts } from './hospitalDashboardState';

declare module '../main/navigation/routes' {
  interface RouteAnswers {
    hospitalDashboardLayoutListing: HospitalDashboardLayout;
  }
}

/** The layouts of the console, to choose one. */
export default function HospitalDashboardLayoutListing() {
  const layouts = useSelector(getHospitalDashboardLayouts);
  const current = useSelector(getHospitalDashboardLayout);
  const answer = useAnswer<'hospitalDashboardLayoutListing'>();
  return (
    <>
      <HospitalDashboardNavBar />
      <ScrollView>
        {layouts.map((layout) => (
          <View key={layout.id}>
            <DrawerMenuItem
              subItem
              checkCircle
              label={layout.label}
              selected={layout.isEqual(current)}
              onPress={() => answer(layout)}
            />
            <View style={ApplicationStyles.separator} />
          </View>
        ))}
      </ScrollView>
    </>
  );
}
