/*
 * Draws a row of the calendar list for any kind of event: its time, a coloured bar, name and
 * place, signs at the end and a warning when it overlaps. The kind is told by instanceof, as
 * meetings, shifts and absences differ in what they can show. The options come from the list and
 * are the same for all its rows, while the products and the group colours are read from the store.
 * Two questions are kept apart: whether a row can be pressed, and whether it is veiled as
 * unsuitable.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { Images } from '../../main/assets/images';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { Icon } from '../../main/components/icons/Icon';
import { NavigableListItem } from '../../main/components/rows/NavigableListItem';
import { getOwnershipTransferAvailable, getUnrestrictedPropositionAvailable } from '../../main/session/products';
import { useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { Event } from '../../models/event';
import { Meeting } from '../../models/meeting';
import { Schedule } from '../../models/trades/schedule';
import { Absence } from '../personal/absence';
import { getGroupColor } from '../personal/personalCalendarState';
import { EventListItemIcon, IconBox } from './EventListItemIcon';
import { EventTimePeriod } from './EventTimePeriod';
import { Hatching } from './Hatching';

export interface EventRowOptions {
  /**
   * Without it rows can't be pressed, but they aren't veiled either.
   */
  onEventPress?: (event: Event) => void;
  /** Without the product for unrestricted propositions this alone decides. */
  checkEventDisabled?: (event: Event) => boolean;
  /** Pending items look like all others. */
  ignorePendingEvents?: boolean;
  /** The user picks a shift for a trade. */
  pickingShift?: boolean;
  /**
   * Stops presses without veiling the row.
   */
  readOnly?: boolean;
}

/** An item of the calendar: when, what, where, and what is special about it. */
export const EventListItem = memo(function EventListItem({
  event,
  height,
  onEventPress,
  checkEventDisabled,
  ignorePendingEvents = false,
  pickingShift = false,
  readOnly = false,
}: EventRowOptions & { event: Event; height: number }) {
  // Absences have one colour, whatever their group. The others take it from the store, so a row is
  // drawn again when the colour of its group changes.
  const color = useSelector((state) => (event instanceof Absence ? Colors.purple : getGroupColor(state, event.group)));
  const offersAnyShift = useSelector(getUnrestrictedPropositionAvailable);
  // With the product, checkEventDisabled is not asked at all: a row is disabled only while a shift
  // is being picked and this one can't be proposed. Without it, only that callback counts, and
  // where it is absent nothing is disabled.
  const disabled = offersAnyShift ? pickingShift && !canBeProposed(event) : !!checkEventDisabled?.(event);

  const declined = event instanceof Meeting && event.hasDeclined();
  // A declined meeting stays hatched even where pending items are to look like the others.
  const hatched = declined || (event.isPending() && !ignorePendingEvents);
  const isOneOfSeveralDays = event instanceof Meeting && event.isMultiDays();
  // Empty parts are dropped before joining: "ICU" and "Room 2" give "ICU · Room 2", a group alone
  // gives "ICU" without a dot. With neither the result is an empty string, and the line is left
  // out.
  const place = isOneOfSeveralDays
    ? event.displayMultiDaysSplitCount()
    : [event.group?.acronym, event.location].filter(Boolean).join(' · ');
  // The row takes the exact height it is given, because the list reserves room for a day before
  // its rows are drawn.
  return (
    <NavigableListItem
      hideArrow
      disabled={disabled || readOnly || !onEventPress}
      onPress={() => onEventPress?.(event)}
      style={[styles.row, { height }]}
    >
      {hatched && (
        <Hatching
          picture={Images.hatchedBackground}
          label={declined ? t('trades.answerStatus.declined') : t(waitsFor(event))}
          style={styles.hatching}
        />
      )}
      <EventTimePeriod event={event} />
      <View style={[styles.bar, { backgroundColor: color }]} />
      <View style={styles.content}>
        <View style={styles.line}>
          <View style={styles.text}>
            <Text numberOfLines={1} style={[styles.name, declined && styles.declined]}>
              {event.name}
            </Text>
            {!!place && (
              <Text numberOfLines={1} style={styles.place}>
                {place}
              </Text>
            )}
          </View>
          <EventSigns event={event} pickingShift={pickingShift} />
        </View>
        {isOverlapping(event) && (
          <View style={styles.warning}>
            <IconTolvix name="warning_full" size={Metrics.icons.tiny} color={Colors.sunnyDay} />
            <Text numberOfLines={2} style={styles.warningText}>
              {t('calendar.event.hasConflicts')}
            </Text>
          </View>
        )}
      </View>
      {disabled && <View style={styles.veil} />}
    </NavigableListItem>
  );
});

/**
 * Only asked for items that are hatched without being declined.
 */
const waitsFor = (event: Event) => (event instanceof Meeting ? 'spoken.noAnswer' : 'calendar.event.awaitingApproval');

export const isOverlapping = (event: Event) => event instanceof Schedule && !!event.isOverlapping;

/**
 * Only shifts qualify, and they must be transferable. A shift without a change request passes the
 * other three checks, since a missing summary counts as no to each. One under mass transfer,
 * waiting for an administrator or in processing is refused.
 */
function canBeProposed(event: Event) {
  if (!(event instanceof Schedule)) return false;
  const { changeRequestSummary: summary, transferable } = event;
  return (
    !!transferable && !summary?.isMassTransfer() && !summary?.isWaitingForAdminApproval() && !summary?.isInProcessing()
  );
}

function EventSigns({ event, pickingShift }: { event: Event; pickingShift: boolean }) {
  // Read before the branch for shifts, since hooks must run in the same order at each drawing.
  const knowsTransfers = useSelector(getOwnershipTransferAvailable);
  if (event instanceof Schedule) {
    // While a shift is picked, the pictogram is kept for those that already have propositions; a
    // missing summary counts as 0.
    const isShown = !pickingShift || (event.changeRequestSummary?.propositionCount ?? 0) > 0;
    return isShown && <EventListItemIcon event={event} />;
  }
  // A convocation is only shown where no transfer of ownership is pending.
  const changesOwner = event instanceof Meeting && !!event.pendingOwnershipTransfer;
  // Counts are shown from two answers on: 3 yes out of 5 read "3 / 5", while a single answer shows
  // nothing.
  const answers = event instanceof Meeting ? event.getTotalAnswersCount() : 0;
  return (
    <>
      {changesOwner && knowsTransfers && (
        <IconBox label={t('event.ownershipTransferEnAttente')}>
          <Icon iconName="replacement" size={Metrics.icons.small} color={Colors.wood} />
        </IconBox>
      )}
      {event.convocation && !changesOwner && (
        <IconBox label={t('event.convocationHeaderTitle')}>
          <Icon iconName="urgent_message" size={Metrics.icons.small} color={Colors.wood} />
        </IconBox>
      )}
      {event instanceof Meeting && answers > 1 && (
        <Text style={styles.answers}>
          {event.getYesCount()} / {answers}
        </Text>
      )}
    </>
  );
}

/**
 * The width of the time column with its margin on both sides, as EventTimePeriod sets them. The
 * hatching starts here to leave the hours readable, so the two have to change together.
 */
const TIME_COLUMN = Metrics.listItem.small + 2 * Metrics.smallMargin;

/**
 * The veil is drawn last and covers the whole row, the hatching included.
 */
const styles = StyleSheet.create({
  row: { gap: 0, paddingVertical: 0, paddingHorizontal: 0, paddingRight: Metrics.xregularMargin },
  hatching: { position: 'absolute', top: 0, bottom: 0, right: 0, left: TIME_COLUMN, width: 'auto', height: '100%' },
  bar: {
    width: Metrics.border.small,
    alignSelf: 'stretch',
    marginVertical: 6,
    borderRadius: 2,
  },
  content: { flex: 1, marginLeft: Metrics.littleMargin, gap: Metrics.tightMargin },
  line: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin },
  text: { flex: 1, gap: Metrics.hairlineMargin },
  name: Fonts.small('medium'),
  declined: { color: Colors.onSurface.secondary, textDecorationLine: 'line-through' },
  place: { ...Fonts.xsmall(), color: Colors.onSurface.secondary },
  answers: { ...Fonts.small(), color: Colors.onSurface.secondary },
  warning: { flexDirection: 'row', alignItems: 'center', gap: Metrics.tinyMargin },
  warningText: { ...Fonts.xsmall(), flexShrink: 1 },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: Colors.hexToRGBA(Colors.primary, 0.4) },
});
