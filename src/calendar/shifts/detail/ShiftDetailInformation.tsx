import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { DateTimeIntervalInformation, SplittedIndicator } from '../../../main/components/dates/intervals';
import { IconTolvix, type TolvixGlyph } from '../../../main/components/icons/glyphs';
import { openRoute } from '../../../main/navigation/NavigationService';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { Account } from '../../../models/account';
import type { Schedule } from '../../../models/trades/schedule';

interface Props {
  shift: Schedule;
  /** Of the shift; absent until they have been loaded. */
  trainees?: Account[];
  showAssignedTo?: boolean;
  showGroup?: boolean;
  showSplitted?: boolean;
  openResidentsDisabled?: boolean;
  openNoteAndCommentDisabled?: boolean;
  hideNoteAndComment?: boolean;
}

/** Tells of a shift, everywhere in the same order: what, whose, when, with whom. */
export function ShiftDetailInformation({
  shift,
  trainees,
  showAssignedTo = true,
  showGroup = true,
  showSplitted = true,
  openResidentsDisabled = false,
  openNoteAndCommentDisabled = false,
  hideNoteAndComment = false,
}: Props) {
  const { name, account, group, startTime, endTime, annotation, description, splitted } = shift;
  const me = useSelector(getSessionAccount);
  const residents = shift.displayResidentsPreview();
  const writings = getWritings(shift);
  const openTrainees = () => openRoute('traineeListing', { shift, trainees });
  const openWritings = () => openRoute('shiftNoteAndComment', { shift, title: writings });
  return (
    <View style={styles.block}>
      <View>
        <Text style={styles.name}>{name}</Text>
        {showAssignedTo && account && (
          <Text style={styles.holder}>
            {showGroup && group && `${group.acronym} - `}
            {t('calendar.event.assignedTo')} {Account.areEquals(account, me) ? t('trades.you') : account.displayName()}
          </Text>
        )}
      </View>
      {startTime && endTime && <DateTimeIntervalInformation startTime={startTime} endTime={endTime} shift={shift} />}
      {!!annotation && <Line icon="note">{annotation}</Line>}
      {!!residents && (
        <Line icon="person" onPress={openResidentsDisabled ? undefined : openTrainees}>
          {residents}
        </Line>
      )}
      {!!description && !shift.descriptionIsSameAsName() && <Line icon="legend">{description}</Line>}
      {!hideNoteAndComment && !!writings && (
        <Line icon="comment" onPress={openNoteAndCommentDisabled ? undefined : openWritings}>
          {writings}
        </Line>
      )}
      {showSplitted && splitted && <SplittedIndicator />}
    </View>
  );
}

/** "1 comment and 1 note" */
function getWritings({ comment, note }: Schedule) {
  return [comment && t('trades.oneComment'), note && t('trades.oneNote')].filter(Boolean).join(` ${t('and')} `);
}

function Line({ icon, onPress, children }: { icon: TolvixGlyph; onPress?: () => void; children: ReactNode }) {
  const content = (
    <>
      <IconTolvix name={icon} size={Metrics.icons.tiny} color={Colors.wood} />
      <Text style={[styles.text, onPress && styles.link]}>{children}</Text>
    </>
  );
  if (!onPress) return <View style={styles.line}>{content}</View>;
  return (
    <Touchable onPress={onPress} style={[styles.line, styles.touchable]}>
      {content}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  block: { gap: 6, padding: Metrics.xregularMargin },
  name: { ...Fonts.big('medium'), lineHeight: 24 },
  holder: { ...Fonts.small(), lineHeight: 20, color: Colors.onSurface.secondary },
  line: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin },
  // A finger has room around the line, which stands as close to its neighbours as any other.
  touchable: {
    alignSelf: 'flex-start',
    paddingVertical: Metrics.littleMargin,
    marginVertical: -Metrics.littleMargin,
    paddingRight: Metrics.xregularMargin,
  },
  text: { ...Fonts.small(), lineHeight: 20, flexShrink: 1 },
  link: { ...Fonts.small('medium'), color: Colors.linkBlue },
});
