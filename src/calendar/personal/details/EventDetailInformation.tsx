import type { Moment } from 'moment-timezone';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import type { MaybeAllDay } from '../../../main/components/dates/dateTexts';
import { DateTimeIntervalInformation, SplittedIndicator } from '../../../main/components/dates/intervals';
import { IconQuarrin, IconTolvix } from '../../../main/components/icons/glyphs';
import { Colors, Fonts, Metrics } from '../../../main/theme';

/** A task of somebody, or the slot of a schedule. */
interface Task extends MaybeAllDay {
  startTime?: Moment;
  endTime?: Moment;
  name?: string;
  description?: string;
  annotation?: string;
  splitted?: boolean;
}

interface Props {
  event: Task;
  hideAnnotation?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** When a task takes place, and what was written about it. */
export function EventDetailInformation({ event, hideAnnotation = false, style }: Props) {
  const { startTime, endTime, name, description, annotation, splitted } = event;
  return (
    <View style={[styles.block, style]}>
      {startTime && endTime && <DateTimeIntervalInformation startTime={startTime} endTime={endTime} shift={event} />}
      {!hideAnnotation && !!annotation && (
        <View style={styles.row}>
          <IconTolvix name="note" size={Metrics.icons.tiny} color={Colors.wood} />
          <Text style={styles.text}>{annotation}</Text>
        </View>
      )}
      {!!description && description !== name && (
        <View style={styles.row}>
          <IconQuarrin name="text_18x14" size={Metrics.icons.tiny} color={Colors.wood} />
          <Text style={styles.text}>{description}</Text>
        </View>
      )}
      {splitted && <SplittedIndicator />}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: Metrics.smallerMargin },
  row: { flexDirection: 'row', gap: Metrics.smallerMargin },
  text: { ...Fonts.small(), flex: 1, lineHeight: 20 },
});
