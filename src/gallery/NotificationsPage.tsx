/*
 * Shows notification cards in two groups, those that await an action and those that report
 * something done. The cards are parsed once from example topics when the module loads, and the
 * page only loops over the result.
 */
import { View } from 'react-native';
import { Colors, Metrics } from '../main/theme';
import { NotificationListItem } from '../notifications/card/NotificationListItem';
import {
  absence,
  convocation,
  exchange,
  handover,
  massTransfer,
  meeting,
  parse,
  trade,
} from '../notifications/examples';
import { GalleryPage, Specimen } from './GalleryPage';

/**
 * Shared by the two handover cards, one pending and one accepted.
 */
const topicType = 'OwnershipTransfer';
/**
 * Extends the example trade without changing it. The const assertion keeps 'either' as a literal
 * type instead of widening it to string.
 */
const offer = { ...trade, isMarketPlace: true, offerKind: 'either' } as const;
/**
 * The keys become the section titles, in this order. The second argument of parse is true
 * throughout Activity and left out above, which is how one kind, marketplace_offer_created, can
 * appear in both groups.
 */
const cards = {
  'Action required': [
    parse({ kind: 'marketplace_shortage_offer_created', topic: trade }),
    parse({ kind: 'exchange_created', topic: trade }),
    parse({ kind: 'exchange_to_accept', topic: exchange }),
    parse({ kind: 'transfer_to_accept', topic: massTransfer }),
    parse({ kind: 'transfer_to_process', topic: trade }),
    parse({ kind: 'marketplace_offer_created', topic: offer }),
    parse({ kind: 'absence_to_approve', topic: absence }),
    parse({ kind: 'invite_recurring_event', topic: meeting }),
    parse({ kind: 'invite_event', topic: convocation }),
    parse({ kind: 'meeting_ownership_pending', topicType, topic: handover }),
    parse({ kind: 'cancel_event', topic: { ...meeting, rrule: '' } }),
  ],
  Activity: [
    parse({ kind: 'transfer_completed', topic: trade }, true),
    parse({ kind: 'marketplace_cancelled', topic: { ...offer, cancelledBy: trade.targetAccount } }, true),
    parse({ kind: 'marketplace_offer_created', topic: offer }, true),
    parse({ kind: 'absence_completed', topic: absence }, true),
    parse({ kind: 'update_participant', topic: { ...meeting, currentAnswer: 'no' } }, true),
    parse({ kind: 'meeting_ownership_accepted', topicType, topic: handover }, true),
  ],
};

export function NotificationsPage() {
  // The kind serves as React key, so it must be unique within a group. The kind found in both
  // groups causes no clash, because each group is a list of its own.
  return (
    <GalleryPage title="Notifications">
      {Object.entries(cards).map(([name, notifications]) => (
        <Specimen key={name} name={name}>
          <View style={{ paddingBottom: Metrics.smallerMargin, backgroundColor: Colors.paleBlueBackground }}>
            {notifications.map((notification) => (
              <NotificationListItem key={notification.kind} notification={notification} />
            ))}
          </View>
        </Specimen>
      ))}
    </GalleryPage>
  );
}
