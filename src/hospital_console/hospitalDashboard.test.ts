import moment from 'moment-timezone';
import { TERMS_REFUSED } from '../main/rest/client';
import { setConsoleGroups } from '../main/session/sessionState';
import { playService, signedInStore } from '../main/testing/service';
import { emergency, west, westJson } from '../models/examples';
import { HospitalDashboard } from './hospitalDashboard';
import {
  fetchConsoleLayoutRows,
  fetchLayouts,
  fetchRequirement,
  prepareConsole,
  setHospitalDashboard,
  setLayout,
} from './hospitalDashboardActions';
import {
  consolesLoaded,
  getHospitalDashboard,
  getHospitalDashboardSelectedGroup,
  getHospitalDashboardSortedListing,
} from './hospitalDashboardState';

const service = playService();
const layouts = `GET api/v2/hospitals/${west.id}/layouts`;
const rows = `GET api/v2.1/hospitals/${west.id}/dashboards/console_layout_rows`;
const day = moment('2026-03-10');

const item = (id: number, displaySequence: number) => ({ id, displaySequence, label: `${id}`, group: { id: 11 } });
const page = (items: object[]) => Response.json(items, { headers: { 'x-total-pages': '2' } });

async function openConsole() {
  service.answers[layouts] ??= {
    layouts: [{ id: 1 }, { id: 2, is_favorite: true }, { id: 3 }, { id: 4, is_favorite: true }],
  };
  const store = signedInStore();
  store.dispatch(setConsoleGroups([west]));
  store.dispatch(setHospitalDashboard(new HospitalDashboard({ id: west.id, label: 'West' })));
  await store.dispatch(fetchLayouts());
  const state = () => getHospitalDashboard(store.getState());
  const listed = () => getHospitalDashboardSortedListing(store.getState()).map(({ id }) => id);
  return { store, state, listed };
}

test('the favourite layout is shown first, and a later load keeps the one that was chosen', async () => {
  const { store, state } = await openConsole();
  expect(state().layouts.map(({ id }) => id)).toEqual([2, 4, 1, 3]);
  expect(state().layout?.id).toBe(2);
  for (const layout of state().layouts.slice(3)) store.dispatch(setLayout(layout));
  await store.dispatch(fetchLayouts());
  expect(state().layout?.id).toBe(3);
  service.answers[layouts] = { layouts: [{ id: 1 }] };
  await store.dispatch(fetchLayouts());
  expect(state().layout?.id).toBe(1);
});

test('what is prepared after the start leaves a console that was chosen by then', async () => {
  const { store, state } = await openConsole();
  store.dispatch(consolesLoaded([new HospitalDashboard({ id: 31 }), new HospitalDashboard({ id: west.id })]));
  store.dispatch(prepareConsole());
  expect(state().hospitalDashboard?.id).toBe(west.id);
});

test('a console that was given after the start gets its hospital from the session, which is read again', async () => {
  const { store, state, listed } = await openConsole();
  service.answers[rows] = () => page([item(7, 1)]);
  store.dispatch(setConsoleGroups([emergency]));
  // A refusal is an answer too: it takes no hospital away.
  service.answers['GET api/v2.1/session'] = { error: TERMS_REFUSED };
  await store.dispatch(fetchConsoleLayoutRows(day));
  expect(state().consoleLayoutRowsFailed).toBe(true);
  expect(store.getState().session.consoleGroups).toEqual([emergency]);

  service.answers['GET api/v2.1/session'] = { consoleGroups: [westJson] };
  await store.dispatch(fetchConsoleLayoutRows(day));
  await store.dispatch(fetchConsoleLayoutRows(day));
  expect(listed()).toEqual([7]);
  expect(service.lines().filter((line) => line.endsWith('session'))).toHaveLength(2);
});

test('a console knows its hospital also when the menu writes its id as a text', async () => {
  const { store } = await openConsole();
  store.dispatch(setHospitalDashboard(new HospitalDashboard({ id: 31 })));
  store.dispatch(setHospitalDashboard(HospitalDashboard.parse({ id: `${west.id}` })));
  expect(getHospitalDashboardSelectedGroup(store.getState())).toBe(west);
});

test('pages follow each other, with the separators of the last one, in the order of the layout', async () => {
  const { store, state, listed } = await openConsole();
  const answers = [
    page([{ id: 1, displaySequence: 1 }, item(7, 3)]),
    page([{ id: 1, displaySequence: 1 }, item(8, 2)]),
  ];
  service.answers[rows] = () => answers.shift();
  await store.dispatch(fetchConsoleLayoutRows(day, 1, 'Élise'));
  await store.dispatch(fetchConsoleLayoutRows(day, 2, 'Élise'));
  expect(listed()).toEqual([1, 8, 7]);
  expect(state().rowsLoad).toMatchObject({ day: '2026-03-10', page: 2 });
  expect(service.asked.at(-1)?.query).toEqual({
    hospitalId: `${west.id}`,
    layoutId: '2',
    startTime: '2026-03-10',
    endTime: '2026-03-10',
    page: '2',
    search: 'elise',
    perPage: '150',
  });
});

test('an answer for another layout comes too late', async () => {
  const { store, state, listed } = await openConsole();
  const give = service.hold(rows);
  const load = store.dispatch(fetchConsoleLayoutRows(day));
  for (const layout of state().layouts.slice(1, 2)) store.dispatch(setLayout(layout));
  give(page([item(7, 1)]));
  await load;
  expect(listed()).toEqual([]);
});

test('a refused load keeps what is held, but not what another search has found', async () => {
  const { store, state, listed } = await openConsole();
  service.answers[rows] = () => page([item(7, 1)]);
  await store.dispatch(fetchConsoleLayoutRows(day));
  service.answers[rows] = 500;
  await store.dispatch(fetchConsoleLayoutRows(day));
  expect([listed(), state().consoleLayoutRowsFailed]).toEqual([[7], true]);
  await store.dispatch(fetchConsoleLayoutRows(day, 1, 'ann'));
  expect(listed()).toEqual([]);
});

test('a requirement that is refused leaves none, least of all the one before', async () => {
  const { store, state } = await openConsole();
  service.answers['GET api/v2/requirements/5'] = { id: 5, startTime: '2026-03-10T08:00:00-04:00' };
  await store.dispatch(fetchRequirement(5, 7));
  expect(state().selectedRequirement?.startTime?.format('HH:mm')).toBe('05:00');
  expect(service.asked.at(-1)?.query).toEqual({ hospital_id: `${west.id}`, row_id: '7' });
  await store.dispatch(fetchRequirement(6));
  expect(state()).toMatchObject({ selectedRequirement: undefined, fetchingRequirement: false });
});
