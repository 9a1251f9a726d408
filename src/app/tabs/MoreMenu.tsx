import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaFrame } from 'react-native-safe-area-context';
import { t } from '../../i18n';
import { AccountAvatar } from '../../main/components/avatars/AccountAvatar';
import { Touchable } from '../../main/components/buttons/Touchable';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { type DrawnIconName, Icon } from '../../main/components/icons/Icon';
import { startMovement } from '../../main/navigation/afterTransition';
import { useModalFocus } from '../../main/platform/Layer';
import { useNativeDriver } from '../../main/platform/system';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { Account } from '../../models/account';

const DURATION = 300;

export interface MoreEntry {
  title: string;
  icon: DrawnIconName;
  selected: boolean;
  onPress: () => void;
}

interface MoreMenuProps {
  open: boolean;
  account: Account;
  /** The profile waits for something that the user has to fill in. */
  warning: boolean;
  entries: MoreEntry[];
  onProfile: () => void;
  onClose: () => void;
  /** The height of the bar on which the menu stands. */
  barHeight: number;
}

/** Rises from behind the tab bar: the user, and the places that have no tab of their own. */
export function MoreMenu({ open, account, warning, entries, onProfile, onClose, barHeight }: MoreMenuProps) {
  // Older Androids leave the phone's own bars out of the window's height.
  const height = Math.max(useWindowDimensions().height, useSafeAreaFrame().height);
  const [panelHeight, setPanelHeight] = useState(height);
  const [progress] = useState(() => new Animated.Value(0));
  const [drawn, setDrawn] = useState(false);
  if (open && !drawn) setDrawn(true);

  useEffect(() => {
    const endMovement = startMovement();
    const animation = Animated.timing(progress, { toValue: open ? 1 : 0, duration: DURATION, useNativeDriver });
    animation.start(({ finished }) => {
      if (finished && !open) setDrawn(false);
      endMovement();
    });
    return () => animation.stop();
  }, [open, progress]);

  const view = useRef<View>(null);
  useModalFocus(view, onClose, open);
  if (!drawn) return null;
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [panelHeight, 0] });
  const opacity = progress.interpolate({ inputRange: [0, 1], outputRange: [0, 0.5] });
  return (
    <View ref={view} style={[styles.layer, { bottom: barHeight, height: height - barHeight }]}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.shade, { opacity }]}>
        <Touchable aria-hidden tabIndex={-1} style={styles.fill} pressedStyle={null} onPress={onClose} />
      </Animated.View>
      <Animated.View
        onLayout={({ nativeEvent }) => setPanelHeight(nativeEvent.layout.height)}
        style={[styles.panel, { transform: [{ translateY }] }]}
      >
        <MoreMenuHeader account={account} warning={warning} onPress={onProfile} />
        <View style={styles.entries}>
          {entries.map((entry) => (
            <MoreMenuItem key={entry.title} {...entry} />
          ))}
        </View>
      </Animated.View>
      {/* It still covers the screen while it goes. */}
      {!open && <View style={StyleSheet.absoluteFill} />}
    </View>
  );
}

function MoreMenuHeader({ account, warning, onPress }: { account: Account; warning: boolean; onPress: () => void }) {
  return (
    <Touchable onPress={onPress} style={styles.header}>
      <AccountAvatar
        account={account}
        size={Metrics.icons.large}
        backgroundColor={Colors.primary}
        foregroundColor={Colors.wood}
        borderColor={Colors.transparent}
        showChipStatus
        chipStyles={styles.presence}
      />
      <View style={styles.names}>
        <Text numberOfLines={1} style={[styles.name, { fontFamily: Fonts.type.medium }]}>
          {account.isDoctor() && `${t('dr')} `}
          {account.displayName()}
        </Text>
        <Text numberOfLines={1} style={styles.name}>
          {account.displayKindSpecialty()}
        </Text>
      </View>
      {warning && (
        <View style={styles.warning}>
          <IconTolvix name="error_full" size={Metrics.icons.small} color={Colors.foxOrange} />
        </View>
      )}
      <IconTolvix name="chevron" size={Metrics.icons.small} color={Colors.secondaryText} />
    </Touchable>
  );
}

function MoreMenuItem({ title, icon, selected, onPress }: MoreEntry) {
  return (
    <Touchable onPress={onPress} style={[styles.entry, selected && { backgroundColor: Colors.linkBlue }]}>
      <Icon iconName={icon} size={Metrics.icons.medium} color={Colors.secondaryText} />
      <Text style={styles.entryTitle}>{title}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, right: 0, overflow: 'hidden', justifyContent: 'flex-end' },
  fill: { flex: 1 },
  shade: { backgroundColor: Colors.secondayOverlay },
  panel: { backgroundColor: Colors.royalBlue },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.littleMargin,
    padding: Metrics.regularMargin,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.25)',
  },
  presence: { width: Metrics.icons.xsmaller, height: Metrics.icons.xsmaller },
  names: { flex: 1, gap: Metrics.hairlineMargin },
  name: { ...Fonts.sub(), color: Colors.secondaryText },
  warning: { borderRadius: Metrics.radius.circle, backgroundColor: Colors.primary },
  entries: { flexDirection: 'row', flexWrap: 'wrap' },
  entry: { width: '33.33%', alignItems: 'center', gap: Metrics.smallerMargin, paddingVertical: Metrics.xregularMargin },
  entryTitle: { ...Fonts.xsmall(), color: Colors.secondaryText },
});
