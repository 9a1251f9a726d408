import { NavigationContext } from '@react-navigation/native';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { signals } from '../../../main/rest/events';
import { useSelector } from '../../../main/store/hooks';
import { type Asked, playService, signedInStore } from '../../../main/testing/service';
import { requestJson } from '../../../models/trades/examples';
import { fetchMarketplaceOffers, refreshShiftTrades } from '../shiftTradesActions';
import { getMarketplaceOffers, getMarketplaceTotal } from '../shiftTradesState';
import { useShiftListing } from './useShiftListing';

let isFocused = true;
/** How many screens lie over the listing in its stack. */
let covers = 0;
const listeners: { [event: string]: (() => void)[] } = { focus: [], blur: [] };
const screen = {
  isFocused: () => isFocused,
  getState: () => ({ index: covers }),
  addListener: (event: string, listener: () => void) => {
    listeners[event]?.push(listener);
    return () => {};
  },
};
function see(inView: boolean) {
  isFocused = inView;
  for (const listener of listeners[inView ? 'focus' : 'blur'] ?? []) listener();
}
jest.mock('../../../main/navigation/NavigationService', () => ({
  navigationContainer: { getRootState: () => ({ routes: [{}] }) },
}));

const service = playService();
const line = 'GET api/v2.2/marketplace';
let offered: number[];

beforeEach(() => {
  isFocused = true;
  covers = 0;
  Object.assign(listeners, { focus: [], blur: [] });
  offered = Array.from({ length: 45 }, (_, index) => index + 1);
  service.answers[line] = ({ query }: Asked) => {
    const [page, size] = [Number(query.page ?? 1), Number(query.per_page ?? 20)];
    const marketplaces = offered
      .slice((page - 1) * size, page * size)
      .map((id) => (Number.isNaN(id) ? {} : { ...requestJson.marketplaceTransfer, id }));
    return Response.json({ marketplaces }, { headers: { 'x-total': `${offered.length}` } });
  };
});

async function open() {
  const store = signedInStore();
  const { result } = renderHook(
    () => {
      const shifts = useSelector(getMarketplaceOffers);
      const total = useSelector(getMarketplaceTotal) ?? shifts.length;
      const shown = useShiftListing(shifts, total, fetchMarketplaceOffers);
      return { ...shown, total, held: shifts.length, offer: shifts[shown.index]?.changeRequests[0]?.id };
    },
    {
      wrapper: ({ children }: { children: ReactNode }) => (
        <NavigationContext value={screen as never}>
          <Provider store={store}>{children}</Provider>
        </NavigationContext>
      ),
    },
  );
  await waitFor(() => expect(result.current.load).toBe('loaded'));
  return { result, store };
}

test('an answer on a later page leaves the earlier ones, and the next shift in its place', async () => {
  const { result } = await open();
  await act(async () => result.current.turnTo(18));
  await act(async () => result.current.turnTo(24));
  expect(result.current).toMatchObject({ offer: 25, held: 40, total: 45 });

  offered = offered.filter((id) => id !== 25);
  await act(async () => void (await result.current.follow()));
  expect(result.current).toMatchObject({ offer: 26, held: 40, total: 44 });

  await act(async () => result.current.turnTo(39));
  expect(result.current).toMatchObject({ offer: 41, held: 44 });
});

test('an earlier offer that comes meanwhile leaves in view what was', async () => {
  offered = offered.slice(0, 25);
  const { result } = await open();
  await act(async () => result.current.turnTo(18));
  offered = [46, ...offered];
  await act(async () => signals.emit('outdated'));
  expect(result.current).toMatchObject({ offer: 19, index: 19, held: 26 });
});

test('where earlier offers have moved the pages, all are loaded again, up to the last one that can be read', async () => {
  const { result } = await open();
  await act(async () => result.current.turnTo(18));
  offered = [46, ...offered.slice(0, 40)];
  await act(async () => result.current.turnTo(38));
  expect(result.current).toMatchObject({ offer: 39, held: 41, total: 41 });

  // One more has come, which is damaged.
  offered = [Number.NaN, ...offered];
  await act(async () => result.current.turnTo(40));
  expect(result.current).toMatchObject({ offer: 40, held: 41, total: 41 });
});

test('what an answer has changed shows as soon as one of two loads has come', async () => {
  const { result } = await open();
  offered = offered.slice(1);
  await act(async () => {
    const following = result.current.follow();
    service.hold(line);
    signals.emit('outdated');
    await following;
  });
  expect(result.current).toMatchObject({ offer: 2, total: 44 });
});

test('after an answer nothing is shown that may have been answered, until it has been loaded again', async () => {
  const { result, store } = await open();
  const answer = service.answers[line];
  service.answers[line] = 500;
  await act(async () => void (await result.current.follow()));
  expect(result.current).toMatchObject({ load: 'failed', listed: [] });

  Object.assign(service.answers, { [line]: answer, 'GET api/v2.2/change_requests/pending': { changeRequests: [] } });
  await act(async () => void (await store.dispatch(refreshShiftTrades())));
  expect(result.current.load).toBe('loaded');
  expect(result.current.listed).not.toHaveLength(0);
});

test.each([
  ['begins with the first shift', 'elsewhere', 0, 5],
  ['goes on with the same one', 'its details', 1, 6],
])('it %s when one comes back from %s', async (_place, _from, depth, offer) => {
  const { result } = await open();
  await act(async () => result.current.turnTo(5));
  offered = offered.slice(4);
  covers = depth;
  await act(async () => see(false));
  covers = 0;
  await act(async () => see(true));
  expect(result.current).toMatchObject({ offer, total: 41 });
});
