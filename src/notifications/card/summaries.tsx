/*
 * Renders the middle of a card: the group, name and time of one task, the list of shifts in a mass
 * transfer, or the kind of trade wanted on the marketplace. The list reuses the summary of a
 * single task and moves the group above it, so that it appears once. The components keep no state
 * and draw from their props alone. The small helpers and styles are constants defined below their
 * users, which works because they are read at rendering, after the module has loaded.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { SplittedIndicator } from '../../main/components/dates/intervals';
import { IconTolvix, type TolvixGlyph } from '../../main/components/icons/glyphs';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../main/theme';
import type { Task } from '../../models/task';
import type { Notification } from '../notification';
import { NotificationTaskTime } from './NotificationTaskTime';

interface Props {
  task: Task;
  /**
   * Set by the list of a mass transfer, which has already shown the group of its first shift.
   */
  hideGroup?: boolean;
  /**
   * Adds a line for a convocation. The title of a card names the transfer in that case, so the
   * line is what tells that the meeting is also a convocation.
   */
  isAOwnershipTransfer?: boolean;
}

/** What a notification is about, and when that takes place. */
export function NotificationEventSummary({ task, hideGroup = false, isAOwnershipTransfer = false }: Props) {
  // The double negation matters for an empty name: the bare && would hand the empty string itself
  // to the View, and React Native wants strings inside a Text.
  return (
    <View style={styles.summary}>
      {!hideGroup && <Acronym of={task} />}
      {!!task.name && <Text style={styles.name}>{task.name}</Text>}
      <NotificationTaskTime task={task} />
      {isAOwnershipTransfer && task.convocation && (
        <GlyphLine glyph="error" text={t('notification.titles.convocation')} />
      )}
      {task.splitted && <SplittedIndicator />}
    </View>
  );
}

/** The shifts of a mass transfer, which are all of one group. */
export const NotificationEventsSummary = ({ tasks }: { tasks: Task[] }) => (
  <View style={styles.summary}>
    <Acronym of={tasks[0]} />
    {tasks.map((task, index) => (
      <View key={task.getListingId()} style={styles.listed}>
        {index > 0 && <View style={ApplicationStyles.separator} />}
        <NotificationEventSummary hideGroup task={task} />
      </View>
    ))}
  </View>
);

/**
 * Accepts undefined because the first element of an empty list is passed in as it is. Without a
 * group or acronym the result is false, which renders nothing.
 */
const Acronym = ({ of: task }: { of?: Task }) =>
  !!task?.group?.acronym && <Text style={styles.group}>{task.group.acronym}</Text>;

/** What the holder of a shift on the marketplace wants for it. */
export function MarketplaceOfferType({ notification }: { notification: Notification }) {
  const { offerKind = 'either' } = notification;
  // Several shifts outweigh the offerKind that was sent. Without either, the kind is 'either',
  // which gives the exchange glyph and the text notification.change_request.either.
  const kind = notification.isAMultiTransferNotification() ? 'multiple' : offerKind;
  const isTransfer = kind === 'multiple' || kind === 'transfer';
  return (
    <View style={styles.offer}>
      <GlyphLine glyph={isTransfer ? 'arrow1' : 'exchange'} text={t(`notification.change_request.${kind}`)} />
    </View>
  );
}

const GlyphLine = ({ glyph, text }: { glyph: TolvixGlyph; text: string }) => (
  <View style={styles.line}>
    <IconTolvix name={glyph} size={Metrics.icons.tiny} color={Colors.wood} />
    <Text style={Fonts.small()}>{text}</Text>
  </View>
);

/**
 * Where a font is spread, the colour follows it, so that it wins over one the font may bring
 * along.
 */
const styles = StyleSheet.create({
  summary: { gap: 6 },
  listed: { gap: Metrics.smallMargin, marginBottom: Metrics.tightMargin },
  group: { ...Fonts.small(), color: Colors.onSurface.secondary },
  name: { ...Fonts.small('medium'), color: Colors.linkBlue, lineHeight: 20 },
  offer: {
    marginTop: Metrics.littleMargin,
    paddingVertical: Metrics.smallMargin,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: Colors.divider,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin },
});
