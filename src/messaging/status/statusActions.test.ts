import { updateAccountsStatus } from '../../main/session/accountsStatus';
import { playService, signedInStore } from '../../main/testing/service';
import { AccountStatus } from '../../models/accountStatus';
import { ana } from '../../models/examples';
import { updateSessionAccountStatus } from './statusActions';

const service = playService();
const line = (status: string) => `PATCH api/v2/messaging/user_status/${status}`;

test('a status shows at once, and refused ones lead back to what colleagues see', async () => {
  const store = signedInStore();
  const shown = () => store.getState().sharedMessaging.accountsStatus.accountsStatus[ana.id ?? 0]?.type;
  store.dispatch(updateAccountsStatus([new AccountStatus({ id: ana.id, type: 'online' })]));
  const answerAbsent = service.hold(line('absent'));
  const answerBusy = service.hold(line('busy'));

  const absent = store.dispatch(updateSessionAccountStatus('absent'));
  const busy = store.dispatch(updateSessionAccountStatus('busy', 'In surgery'));
  answerAbsent(500);
  expect(await absent).toBe(false);
  expect(shown()).toBe('busy');
  answerBusy('lost');
  expect(await busy).toBe(false);
  expect(shown()).toBe('online');
});

test('who is offline is hidden to the service, with no text', async () => {
  service.answers = { [line('hidden')]: {} };
  expect(await signedInStore().dispatch(updateSessionAccountStatus('offline'))).toBe(true);
  expect(service.asked[0]?.query).toEqual({});
});
