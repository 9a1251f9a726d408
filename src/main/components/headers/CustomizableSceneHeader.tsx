import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ApplicationStyles, Colors, Metrics } from '../../theme';
import { AccountStatusTag } from '../labels/AccountStatusTag';
import { NetworkStatusBar } from '../network/NetworkStatusBar';

interface Props {
  leftSection?: ReactNode;
  centerSection?: ReactNode;
  rightSection?: ReactNode;
  leftSectionStyle?: StyleProp<ViewStyle>;
  centerSectionStyle?: StyleProp<ViewStyle>;
  rightSectionStyle?: StyleProp<ViewStyle>;
  color?: string;
  noElevation?: boolean;
  showBetaMessagingTag?: boolean;
  testID?: string;
}

/** The bar at the top of a screen, with the word that there is no network. Without a centre, the right section takes its room. */
export function CustomizableSceneHeader({
  leftSection,
  centerSection,
  rightSection,
  leftSectionStyle,
  centerSectionStyle,
  rightSectionStyle,
  color = Colors.wood,
  noElevation = false,
  showBetaMessagingTag = false,
  testID,
}: Props) {
  const { top } = useSafeAreaInsets();
  const shadow = noElevation ? ApplicationStyles.navBarWithoutElevation : ApplicationStyles.navBar;
  return (
    <>
      <View
        testID={testID}
        style={[styles.bar, shadow, { height: Metrics.navBarHeight + top, paddingTop: top, backgroundColor: color }]}
      >
        {leftSection && <View style={leftSectionStyle}>{leftSection}</View>}
        {centerSection && (
          <View style={[styles.center, centerSectionStyle]}>
            {centerSection}
            {showBetaMessagingTag && <AccountStatusTag type="betaMessaging" />}
          </View>
        )}
        {rightSection && (
          <View style={[styles.right, !centerSection && styles.wide, rightSectionStyle]}>{rightSection}</View>
        )}
      </View>
      <NetworkStatusBar />
    </>
  );
}

const styles = StyleSheet.create({
  // Buttons bring their own room: with it, their pictograms stand on the edge of the screen's text.
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: Metrics.tightMargin,
  },
  center: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: Metrics.littleMargin },
  right: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  wide: { flex: 1 },
});
