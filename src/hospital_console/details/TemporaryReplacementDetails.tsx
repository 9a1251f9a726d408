import { StyleSheet, Text, View } from 'react-native';
import { displayDate, t } from '../../i18n';
import { useNow } from '../../main/components/dates/clock';
import { Icon } from '../../main/components/icons/Icon';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { TemporaryReplacement } from '../../models/assignment';

/** Who stands in for somebody, now or later. Their hours are told by the clock of the hospital, like all others here. */
export function TemporaryReplacementDetails({ replacements }: { replacements: readonly TemporaryReplacement[] }) {
  const now = useNow();
  const coming = replacements.filter(({ endTime }) => endTime?.isAfter(now));
  if (coming.length === 0) return null;
  return (
    <View style={styles.section}>
      <View style={styles.row}>
        <Icon iconName="replacement" size={Metrics.icons.small} color={Colors.wood} />
        <Text role="heading" aria-level={2} style={styles.title}>
          {t('temporaryRemplacement.title')}
        </Text>
      </View>
      {coming.map((replacement) => {
        const { id, startTime, endTime } = replacement;
        return (
          <View key={id} style={styles.block}>
            {startTime?.isSameOrBefore(now) && (
              <Text style={styles.ongoing}>{t('temporaryRemplacement.labels.ongoing')}</Text>
            )}
            <View style={styles.replacement}>
              <Text style={styles.name}>{getTemporaryReplacementAccountName(replacement)}</Text>
              <Text style={styles.hours}>
                {[startTime, endTime].map((time) => time && displayDate('hour_minute', time)).join(' - ')}
              </Text>
            </View>
          </View>
        );
      })}
    </View>
  );
}

const truncateText = (text: string, length: number) =>
  text.length > length ? `${text.slice(0, length - 3)}...` : text;

const getTemporaryReplacementAccountName = ({ account }: TemporaryReplacement) =>
  account ? truncateText(account.displayName(), 25) : t('temporaryRemplacement.labels.gap');

const styles = StyleSheet.create({
  section: {
    gap: Metrics.smallerMargin,
    padding: Metrics.xregularMargin,
    borderBottomWidth: 1,
    borderColor: Colors.divider,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.xregularMargin },
  title: { ...Fonts.small('medium'), flex: 1 },
  block: { overflow: 'hidden', borderRadius: Metrics.radius.buttonCorners, backgroundColor: Colors.paleBlue },
  ongoing: {
    ...Fonts.xsmall('medium'),
    paddingVertical: Metrics.tightMargin,
    paddingHorizontal: Metrics.littleMargin,
    backgroundColor: Colors.lightGrayishOrange,
  },
  replacement: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: Metrics.smallerMargin,
    padding: Metrics.littleMargin,
  },
  name: { ...Fonts.small(), flexShrink: 1 },
  hours: Fonts.small('medium'),
});
