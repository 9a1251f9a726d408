import { StyleSheet, type TextStyle } from 'react-native';
import { Colors } from './colors';
import { Metrics } from './metrics';

const wood = (alpha: number) => Colors.hexToRGBA(Colors.wood, alpha);

/** Styles that many views share. */
export const ApplicationStyles = {
  ...StyleSheet.create({
    defaultBackground: { backgroundColor: Colors.primary },
    navBar: { boxShadow: '0 1px 4px rgba(0, 0, 0, 0.2)', zIndex: Metrics.elevation.large },
    navBarWithoutElevation: { boxShadow: 'none', borderBottomWidth: 0 },
    tabBar: { height: Metrics.tabBarHeight, backgroundColor: Colors.wood },
    separator: { height: Metrics.border.xxsmall, backgroundColor: Colors.divider },
    thickSeparator: { marginTop: Metrics.smallMargin, borderTopWidth: 1, borderColor: Colors.divider },
    /** For a text field whose surroundings show that it is in use. */
    bareInput: { minWidth: 0, padding: 0, outlineStyle: 'solid', outlineWidth: 0 },
    /** A browser has to be told that a field of several lines grows with its text. */
    growingInput: { fieldSizing: 'content' } as TextStyle,
    hugeSeparator: { height: 2, backgroundColor: Colors.divider },
  }),
  shadow: StyleSheet.create({
    basic: { boxShadow: `0 1px 6px ${wood(0.3)}`, zIndex: Metrics.elevation.large },
    top: { boxShadow: `0 -1px 8px ${wood(0.3)}`, zIndex: Metrics.elevation.top },
  }),
};
