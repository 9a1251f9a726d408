import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { acknowledgeError } from '../calendar/personal/errorState';
import { t } from '../i18n';
import { Button } from '../main/components/buttons/Button';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { CloseButton } from '../main/components/headers/headerButtons';
import { BlankSlate } from '../main/components/notices/blankSlates';
import { showAlert } from '../main/components/overlays/Alert';
import { ScrollableTabView, TabPage } from '../main/components/tabs/ScrollableTabView';
import { afterTransition } from '../main/navigation/afterTransition';
import { useParams } from '../main/navigation/useParams';
import { useUpToDate } from '../main/navigation/useUpToDate';
import { system } from '../main/platform/system';
import { getOwnershipTransferAvailable } from '../main/session/products';
import { useDispatch, useSelector } from '../main/store/hooks';
import { Metrics } from '../main/theme';
import { NotificationList } from './NotificationList';
import {
  clearActivitiesNotifications,
  fetchNotifications,
  loadMoreActionsRequired,
  loadMoreActivities,
} from './notificationsActions';

/** What waits for the user's answer, and what has happened. */
export default function Notifications() {
  const isSettled = useLoading();
  const actions = useSelector((state) => state.notificationActions.total);
  const activities = useSelector((state) => state.notificationActivities.total);
  const [action, activity] = [t('notification.actionRequired'), t('notification.activity')];
  return (
    <>
      <CustomizableSceneHeader
        noElevation
        leftSection={<CloseButton />}
        centerSection={system === 'android' && <HeaderTitle text={t('notification.notifications')} />}
      />
      <ScrollableTabView
        tabBarProps={{ mode: 'notifications', badgesCounts: { [action]: actions, [activity]: activities } }}
      >
        <TabPage tabLabel={action}>
          <ActionsRequired />
        </TabPage>
        <TabPage tabLabel={activity}>{isSettled && <Activities />}</TabPage>
      </ScrollableTabView>
    </>
  );
}

/** Loads what the screen shows each time that it comes into view or is asked for. Tells whether it has come to rest. */
function useLoading() {
  const { openedAt } = useParams<'notifications'>();
  const isFocused = useIsFocused();
  const dispatch = useDispatch();
  const [isSettled, setSettled] = useState(false);
  const error = useSelector((state) => state.error.event);

  const tellOfError = useEffectEvent(() => {
    if (!error) return;
    const close = { text: t('actions.close'), onPress: () => dispatch(acknowledgeError()) };
    showAlert({ title: t('requestFailure'), message: t('requestError'), buttons: [close] });
  });
  useEffect(() => {
    if (isFocused) tellOfError();
  }, [isFocused]);

  useUpToDate(() => dispatch(fetchNotifications()), openedAt);
  useEffect(() => afterTransition(() => setSettled(true)), []);
  return isSettled;
}

const ActionsRequired = () => (
  <NotificationList
    list={useSelector((state) => state.notificationActions)}
    loadMore={loadMoreActionsRequired}
    empty={
      <BlankSlate
        icon="bell_strike"
        title={t('notification.noActions.title')}
        subTitle={t('notification.noActions.subTitle')}
      />
    }
  />
);

function Activities() {
  const dispatch = useDispatch();
  const list = useSelector((state) => state.notificationActivities);
  const { notifications, total } = list;
  const hasTransfers = useSelector((state) => getOwnershipTransferAvailable(state));
  // Those that can't be shown go this way too.
  const canBeCleared = notifications.length > 1 || notifications.some((row) => !row.canBeShown(hasTransfers));
  return (
    <NotificationList
      list={list}
      loadMore={loadMoreActivities}
      header={
        canBeCleared ? (
          <Button
            theme="light"
            text={t('notification.clearActivities', { count: total })}
            onPress={() => dispatch(clearActivitiesNotifications())}
            style={{ marginTop: Metrics.smallerMargin, marginHorizontal: Metrics.smallerMargin }}
          />
        ) : undefined
      }
      empty={
        <BlankSlate
          icon="bell_strike"
          title={t('notification.noActivities.title')}
          subTitle={t('notification.noActivities.subTitle')}
        />
      }
    />
  );
}
