import { Account } from '../../models/account';
import { ana, cardiology } from '../../models/examples';
import { settings } from '../settings';
import { initPendo, startPendoSession, trackEvent, trackScreen } from './analytics';

const recorded = () => (globalThis as { recordedAnalytics?: object[] }).recordedAnalytics;

test('nothing is kept or sent unless the build names who is told', () => {
  initPendo();
  trackEvent('send_chat_message');
  expect(recorded()).toBeUndefined();
});

describe('with somebody to tell', () => {
  beforeEach(() => {
    settings.analytics = 'recorder';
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
});
