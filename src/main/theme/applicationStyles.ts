import { StyleSheet } from 'react-native';
import { Colors } from './colors';
import { Metrics } from './metrics';

const shadow = {
  shadowOpacity: 0.3,
  shadowColor: Colors.wood,
};

/** Styles that many views share. */
export const ApplicationStyles = {
  ...StyleSheet.create({
    defaultBackground: { backgroundColor: Colors.primary },
    navBar: { elevation: Metrics.elevation.large, shadowOpacity: 0.2, shadowOffset: { width: 0, height: 1 } },
    navBarWithoutElevation: {
      elevation: 0,
      shadowOpacity: 0,
      borderBottomWidth: 0,
      shadowColor: Colors.transparent,
    },
    tabBar: { height: Metrics.tabBarHeight, backgroundColor: Colors.wood },
    separator: { height: Metrics.border.xxsmall, backgroundColor: Colors.divider },
    thickSeparator: { marginTop: Metrics.smallMargin, borderTopWidth: 1, borderColor: Colors.divider },
    hugeSeparator: { height: 2, backgroundColor: Colors.divider },
  }),
  shadow: StyleSheet.create({
    basic: { ...shadow, elevation: 8, shadowOffset: { width: 0, height: 1 } },
    top: { ...shadow, elevation: Metrics.elevation.top, shadowOffset: { width: 0, height: -1 } },
  }),
};
