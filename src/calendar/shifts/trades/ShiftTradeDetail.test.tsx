import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { ChangeRequest as RequestJson } from '../../../../service/entities/shifts';
import { playService, signedInStore } from '../../../main/testing/service';
import { benJson, cleoJson } from '../../../models/examples';
import { detailOf, nightJson, requestJson } from '../../../models/trades/examples';
import { parseSchedule } from '../../../models/trades/parse';
import { ShiftTradeDetail } from './ShiftTradeDetail';
import { TradeHost } from './TradeHost';

const service = playService();

const { transfer, exchange, approval, marketplaceTransfer } = requestJson;
const to = (account: typeof benJson, request: RequestJson): RequestJson => ({
  ...request,
  offer: { ...request.offer, to: { account } },
});

function show(isOwner: boolean, ...requests: RequestJson[]) {
  const json = {
    ...detailOf({ ...nightJson, isOwner }, ...requests),
    isMultiCore: new Set(requests.map(({ types }) => types[0])).size > 1,
  };
  render(
    <Provider store={signedInStore()}>
      <ShiftTradeDetail shift={parseSchedule(json)} />
    </Provider>,
  );
}
test('of several recipients, the one who has accepted has nothing more to be withdrawn', () => {
  show(true, to(benJson, transfer), to(cleoJson, approval));
  expect(screen.getAllByText('Offer accepted')).toHaveLength(1);
  expect(screen.getAllByText('Withdraw')).toHaveLength(1);
  expect(screen.queryByText('Add an offer')).toBeNull();
});

test.each(['approval', 'processing'] as const)('in %s nobody can do anything', (state) => {
  show(true, { ...approval, state });
  expect(screen.getByText('Awaiting approbation')).toBeTruthy();
  expect(screen.queryAllByRole('button')).toEqual([]);
});

test('who doesn’t hold the shift can’t offer it, nor withdraw what others offer', () => {
  show(false, { ...exchange, actions: ['propose'] }, { ...marketplaceTransfer, actions: ['take'] });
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
