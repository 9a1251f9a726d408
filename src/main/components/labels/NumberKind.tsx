import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { t } from '../../../i18n';
import type { ContactMethodKind } from '../../../models/contactMethod';
import { Colors, Metrics } from '../../theme';
import { Icon } from '../icons/Icon';

/** What kind of number it is. A sign tells pagers for digits from those for texts. */
export function NumberKind({ kind, textStyle }: { kind: ContactMethodKind; textStyle: StyleProp<TextStyle> }) {
  const isPager = kind.isPager() || kind.isAlphanumericPager();
  return (
    <View style={styles.row}>
      <Text style={textStyle}>{isPager ? t('contactMethod.pager_prefix') : kind.describe()}</Text>
      {isPager && (
        <Icon
          iconName={kind.isPager() ? 'numeric' : 'alphanumeric'}
          size={Metrics.icons.tiny}
          color={Colors.onSurface.secondary}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin } });
