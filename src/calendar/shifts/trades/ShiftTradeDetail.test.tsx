import { act, fireEvent, render, screen } from '@testing-library/react-native';
import moment from 'moment-timezone';
import { Provider } from 'react-redux';
import type { Person } from '../../../../service/entities/people';
import type { ChangeRequest as RequestJson } from '../../../../service/entities/shifts';
import { playService, signedInStore } from '../../../main/testing/service';
import { anaJson, benJson, cleoJson, danJson, emergencyJson } from '../../../models/examples';
import { detailOf, nightJson, requestJson, triageJson, wardJson } from '../../../models/trades/examples';
import { parseSchedule } from '../../../models/trades/parse';
import { ShiftTradeDetail } from './ShiftTradeDetail';
import { TradeHost } from './TradeHost';

moment.tz.setDefault('America/Toronto');

const service = playService();

const { transfer, exchange, exchangeAnswered, approval, marketplaceTransfer, massTransfer } = requestJson;
const to = (account: Person, request: RequestJson): RequestJson => ({
  ...request,
  offer: { ...request.offer, to: { account } },
});

async function show(isOwner: boolean, ...requests: RequestJson[]) {
  const json = {
    ...detailOf({ ...nightJson, isOwner, account: isOwner ? anaJson : danJson }, ...requests),
    isMultiCore: new Set(requests.map(({ types }) => types[0])).size > 1,
  };
  render(
    <Provider store={signedInStore()}>
      <ShiftTradeDetail shift={parseSchedule(json)} />
    </Provider>,
  );
  // What it loads by itself has been answered.
  await act(() => new Promise(setImmediate));
}
test('of several recipients, the one who has accepted has nothing more to be withdrawn', async () => {
  await show(true, to(benJson, transfer), to(cleoJson, approval));
  expect(screen.getAllByText('Offer accepted')).toHaveLength(1);
  expect(screen.getAllByText('Withdraw')).toHaveLength(1);
  expect(screen.queryByText('Add an offer')).toBeNull();
});

test('an exchange that was accepted among several says so, with the shift in return', async () => {
  const propositions = exchangeAnswered.propositions.map((made) => ({ ...made, actions: [] }));
  const accepted: RequestJson = { ...exchangeAnswered, state: 'approval', actions: [], propositions };
  await show(true, to(cleoJson, { ...exchange, id: 82 }), accepted);
  for (const text of ['Offer accepted', 'Ward', 'Awaiting approbation']) expect(screen.getByText(text)).toBeTruthy();
  for (const text of ['Add an offer', 'No offer received']) expect(screen.queryByText(text)).toBeNull();
});

test.each<[string, RequestJson]>([
  ['a colleague', { ...transfer, actions: ['accept', 'decline'] }],
  ['the marketplace', { ...marketplaceTransfer, actions: ['take'] }],
])('whoever can have a part of a shift from %s reads its hours', async (_, request) => {
  const part = { ...nightJson, endTime: '2026-12-22T02:00:00-05:00' };
  await show(false, { ...request, splitted: true, offer: { ...request.offer, task: part } });
  expect(screen.getByText('20:00 - 02:00')).toBeTruthy();
  expect(screen.getByText('Split shift')).toBeTruthy();
});

test.each([
  ['Ben Holt', benJson],
  ['You', anaJson],
])('who looks at an accepted transfer reads that it goes to "%s"', async (name, recipient) => {
  await show(false, to(recipient, approval));
  expect(screen.getByText(name)).toBeTruthy();
});

test.each<[string, RequestJson, string]>([
  ['several tasks', { ...massTransfer, types: ['mass', 'transfer', 'marketplace'] }, 'Take the tasks'],
  ['a single one', marketplaceTransfer, 'Take'],
])('who can take %s reads so', async (_, request, label) => {
  await show(false, { ...request, actions: ['take'] });
  expect(screen.getByText(label)).toBeTruthy();
  expect(screen.queryAllByText('2 tasks')).toHaveLength(label === 'Take' ? 0 : 1);
});

test('whoever offers the tasks of a colleague reads whom they are for, not whether they are free themselves', async () => {
  await show(false, to(benJson, massTransfer));
  expect(screen.getByText('Ben Holt')).toBeTruthy();
  for (const text of ['You', 'See my calendar']) expect(screen.queryByText(text)).toBeNull();
});

test('who gives tasks away isn’t told that they get them, while the service names the group', async () => {
  const accepted: RequestJson = { ...massTransfer, state: 'approval', actions: [] };
  await show(true, { ...accepted, offer: { ...accepted.offer, to: { group: emergencyJson } } });
  expect(screen.getByText('Offer accepted')).toBeTruthy();
  expect(screen.queryByText('You')).toBeNull();
});

test('of several colleagues who want the same shift, each says why', async () => {
  const wish = (id: number, account: typeof benJson, task: typeof wardJson, comment?: string): RequestJson => ({
    ...requestJson.exchangeForWard,
    id,
    comment,
    initiatedBy: account,
    offer: { from: { account }, to: { account: anaJson }, task, actions: ['accept', 'decline'] },
    propositions: [{ changeRequestId: id, from: { account: anaJson }, to: { account }, task: nightJson, actions: [] }],
  });
  await show(true, wish(91, benJson, wardJson), wish(92, cleoJson, triageJson, 'My daughter marries'));
  expect(screen.getByText('My daughter marries')).toBeTruthy();
});

test.each(['approval', 'processing'] as const)('in %s nobody can do anything', async (state) => {
  await show(true, { ...approval, state });
  expect(screen.getByText('Awaiting approbation')).toBeTruthy();
  expect(screen.queryAllByRole('button')).toEqual([]);
});

test('who doesn’t hold the shift can’t offer it, nor withdraw what others offer', async () => {
  await show(false, { ...exchange, actions: ['propose'] }, { ...marketplaceTransfer, actions: ['take'] });
  for (const text of ['Add an offer', 'Withdraw all offers']) expect(screen.queryByText(text)).toBeNull();
});

test('nothing can be pressed until the screen shows what has become of an answer', async () => {
  service.answers['PATCH api/v2/change_requests/80'] = { state: 'completed', executed: true };
  let shown = (_hasClosed: boolean) => {};
  const onActionPressed = jest.fn(() => new Promise<boolean>((resolve) => (shown = resolve)));
  const shift = parseSchedule(
    detailOf({ ...nightJson, isOwner: false, account: benJson }, { ...transfer, actions: ['accept', 'decline'] }),
  );
  service.answers[`GET api/v2.2/schedule_events/${shift.id}`] = {};
  render(
    <Provider store={signedInStore()}>
      <TradeHost shifts={[shift]} onActionPressed={onActionPressed} onUnavailable={() => {}}>
        <ShiftTradeDetail shift={shift} />
      </TradeHost>
    </Provider>,
  );
  await act(async () => fireEvent.press(screen.getByText('Accept')));
  expect(onActionPressed).toHaveBeenCalledWith('accept', expect.objectContaining({ executed: true }));
  expect(screen.getByTestId('spinner')).toBeTruthy();
  await act(async () => shown(false));
  expect(screen.queryByTestId('spinner')).toBeNull();
});
