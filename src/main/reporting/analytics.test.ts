import { Account } from '../../models/account';
import { ana, cardiology } from '../../models/examples';
import { settings } from '../settings';
import { initPendo, startPendoSession, trackScreen } from './analytics';

jest.mock('./analyticsClient', () => jest.requireActual('./analyticsClient.web'));

const recorded = () => (globalThis as { recordedAnalytics?: object[] }).recordedAnalytics;

beforeEach(() => {
  initPendo();
  recorded()?.splice(0);
});
afterEach(() => {
  settings.environment = 'development';
});

test.each([
  ['development', `stg-${ana.id}`],
  ['production', `${ana.id}`],
])('a %s build knows the user as %s', (environment, visitorId) => {
  settings.environment = environment;
  startPendoSession(ana, [cardiology]);
  expect(recorded()).toMatchObject([{ session: { visitorId, accountId: `${cardiology.id}` } }]);
});

test('what is not known of a user is left out', () => {
  startPendoSession(new Account({ id: 381, confirmedAt: '2026-03-02T12:00:00Z' }), []);
  expect(recorded()).toEqual([
    {
      session: {
        visitorId: 'stg-381',
        accountId: undefined,
        visitor: {
          signup_date: '2026-03-02',
          user_groups: [],
          user_group_ids: [],
          user_color_schema: expect.any(String),
          user_font_scaling: expect.any(String),
        },
        account: {},
      },
    },
  ]);
});

test('only some screens are counted', () => {
  trackScreen('shiftTrades');
  trackScreen('profileDetail');
  expect(recorded()).toEqual([{ event: 'shift_trades_offers_page', properties: {} }]);
});
