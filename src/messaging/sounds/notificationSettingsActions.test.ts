import { playService, signedInStore } from '../../main/testing/service';
import { getNotificationsModeSetting } from './notificationSettings';
import { setNotificationsMode } from './notificationSettingsActions';

const service = playService();
const SETTINGS = 'api/v2/messaging/notifications/mobile/settings';

test.each([
  ['counts when the service has made it', 'mobile_urgent', undefined, 'mobileUrgent'],
  ['has failed when it hasn’t', 'mobile_all_messages', expect.anything(), undefined],
])('a choice whose answer got lost %s', async (_case, mode, failure, shown) => {
  const store = signedInStore();
  service.answers = { [`PATCH ${SETTINGS}`]: 'lost', [`GET ${SETTINGS}`]: { mode } };
  const failed = await store.dispatch(setNotificationsMode('mobileUrgent', 'conversations')).catch((reason) => reason);
  expect([failed, getNotificationsModeSetting(store.getState(), 'conversations')]).toEqual([failure, shown]);
});
