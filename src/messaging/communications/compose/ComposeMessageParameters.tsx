import { useEffect, useState } from 'react';
import { Animated, StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { SwitchRow } from '../../../main/components/inputs/SwitchRow';
import { afterTransition } from '../../../main/navigation/afterTransition';
import { Layer } from '../../../main/platform/Layer';
import { Colors, Fonts, Metrics } from '../../../main/theme';

const ROW = 48;

interface Props {
  acknowledgementRequired: boolean;
  replyOnlyToSender: boolean;
  isOpen: boolean;
  onToggle: () => void;
  onChange: (fields: { acknowledgementRequired: boolean } | { replyOnlyToSender: boolean }) => void;
}

/** What the sender asks of those who get the message; folds up to its title. */
export function ComposeMessageParameters({
  acknowledgementRequired,
  replyOnlyToSender,
  isOpen,
  onToggle,
  onChange,
}: Props) {
  const chosen = [acknowledgementRequired, replyOnlyToSender].filter(Boolean).length;
  const height = isOpen ? 3 * ROW : ROW;
  const [shownHeight] = useState(() => new Animated.Value(height));
  useEffect(
    () =>
      afterTransition(() =>
        Animated.timing(shownHeight, { toValue: height, duration: 200, useNativeDriver: false }).start(),
      ),
    [shownHeight, height],
  );
  return (
    <Animated.View style={[styles.panel, { height: shownHeight }]}>
      <Touchable aria-expanded={isOpen} onPress={onToggle} style={styles.title}>
        <Text style={styles.name}>{t('communications.messageParameters.title')}</Text>
        {chosen > 0 && <Text style={styles.count}>({chosen}/2)</Text>}
        <IconTolvix
          name="chevron_bold"
          size={Metrics.icons.smaller}
          color={Colors.linkBlue}
          style={isOpen && styles.turned}
        />
      </Touchable>
      <Layer covered={!isOpen} style={styles.rows}>
        <SwitchRow
          label={t('communications.messageParameters.acknowledgeMessage')}
          value={acknowledgementRequired}
          onValueChange={(isOn) => onChange({ acknowledgementRequired: isOn })}
          style={styles.row}
        />
        <SwitchRow
          label={t('communications.messageParameters.replyOnlyToSender')}
          value={replyOnlyToSender}
          onValueChange={(isOn) => onChange({ replyOnlyToSender: isOn })}
          style={styles.row}
        />
      </Layer>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: { overflow: 'hidden', backgroundColor: Colors.primary },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.smallMargin,
    height: ROW,
    paddingHorizontal: Metrics.xregularMargin,
  },
  name: { ...Fonts.sub(), flex: 1 },
  count: { ...Fonts.small(), color: Colors.onSurface.secondary },
  turned: { transform: [{ rotate: '180deg' }] },
  rows: { height: 2 * ROW },
  // As high as the panel counts on.
  row: { height: ROW, minHeight: ROW, paddingVertical: 0 },
});
