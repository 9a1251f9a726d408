import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { parseRRuleToTranslatedString } from '../../calendar/editing/recurrence/recurrenceText';
import { t } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { Card } from '../../main/components/cards/Card';
import { StateBand } from '../../main/components/cards/StateBand';
import { Icon } from '../../main/components/icons/Icon';
import { failureText } from '../../main/rest/changes';
import { getSessionAccount } from '../../main/session/sessionState';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { Account } from '../../models/account';
import type { Notification } from '../notification';
import { answerEnded, answerRequested } from '../notificationActionsState';
import { hideNotification } from '../notificationsActions';
import { ActionRequiredFooter } from './ActionRequiredFooter';
import { DiscardButton, DiscardFailure, NotificationHeader } from './NotificationHeader';
import { NotificationHistory } from './NotificationHistory';
import { NotificationInExchangeOf } from './NotificationInExchangeOf';
import { openDetail } from './openDetail';
import { getConclusion, getHistory } from './people';
import { getDetail } from './rules';
import { MarketplaceOfferType, NotificationEventSummary, NotificationEventsSummary } from './summaries';

interface Props {
  notification: Notification;
  /** It has left its list and is about to go. */
  isLeaving?: boolean;
}

/** One notification: who asks for what, and the answers; or what has happened. */
export function NotificationListItem({ notification, isLeaving = false }: Props) {
  const dispatch = useDispatch();
  const me = useSelector(getSessionAccount);
  const [failure, setFailure] = useState<string>();
  const discard = async () => {
    dispatch(answerRequested(notification));
    await dispatch(hideNotification(notification)).catch((reason) =>
      setFailure(failureText(reason, t('notification.unknownError'))),
    );
    dispatch(answerEnded(notification));
  };
  const isAnswering = useSelector((state) => state.notificationActions.answering.includes(notification.id));
  const detail = getDetail(notification, me);
  // The shift would ask once more for the answer that is on its way.
  const canOpen = !failure && !(isAnswering && detail === 'shift');

  const head = (
    <>
      <NotificationHeader notification={notification} />
      {!!failure && <DiscardFailure text={failure} onPress={() => setFailure(undefined)} />}
      <Subject notification={notification} />
    </>
  );
  return (
    <Card listed>
      {/* No button may hold another: what can be pressed besides lies outside. */}
      {detail && canOpen ? (
        <Touchable onPress={() => openDetail(notification, detail)} pressedStyle={styles.pressed}>
          {head}
        </Touchable>
      ) : (
        head
      )}
      {notification.canBeDiscarded() && <DiscardButton onPress={discard} />}
      <NotificationHistory notification={notification} lines={getHistory(notification)} />
      {notification.hasExchanges() && <NotificationInExchangeOf notification={notification} me={me} />}
      {notification.isAConvocation() && !notification.isCancelled() && !notification.isAOwnershipTransfer() && (
        <StateBand color="paleTigerOrange" text={t('event.mandatoryParticipation')} />
      )}
      <NotificationHistory notification={notification} lines={getConclusion(notification)} />
      <ActionRequiredFooter notification={notification} isLeaving={isLeaving} />
    </Card>
  );
}

function Subject({ notification }: { notification: Notification }) {
  const { task, tasks } = notification;
  const initiator = getInitiator(notification);
  return (
    <>
      {initiator && (
        <View style={styles.band}>
          <Text style={styles.bandText}>{t('trades.transferInitiatedBy', { initiator: initiator.displayName() })}</Text>
        </View>
      )}
      <View style={styles.subject}>
        {tasks && <NotificationEventsSummary tasks={tasks} />}
        {task && <NotificationEventSummary task={task} isAOwnershipTransfer={notification.isAOwnershipTransfer()} />}
        {notification.isAMarketplaceOffer() && <MarketplaceOfferType notification={notification} />}
      </View>
      {!!task?.rrule && (
        <View style={styles.band}>
          <Icon iconName="recurrence" size={Metrics.icons.tiny} />
          <Text style={styles.bandText}>{parseRRuleToTranslatedString(task.rrule, task.startTime)}</Text>
        </View>
      )}
    </>
  );
}

/** Whoever has begun a trade of somebody else's shift. */
function getInitiator(notification: Notification) {
  const { initiatedBy } = notification;
  const isATrade = notification.isAChangeRequestNotification() || notification.isAShortage();
  const isHolder = Account.areEquals(initiatedBy, notification.getSourceAccount());
  return notification.isActionRequired() && isATrade && !isHolder ? initiatedBy : undefined;
}

const styles = StyleSheet.create({
  pressed: { backgroundColor: Colors.surface.highlighted },
  subject: { paddingHorizontal: Metrics.xregularMargin, paddingBottom: Metrics.littleMargin },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.smallerMargin,
    marginBottom: Metrics.smallMargin,
    paddingVertical: Metrics.smallerMargin,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.1),
  },
  bandText: { ...Fonts.small(), flexShrink: 1, lineHeight: 20 },
});
