import { nowWithTimezone } from '../../i18n';
import { CrisisAvailability } from './crisisAvailability';
import { parseNotificationPreferences } from './notificationPreference';

test('preferences are listed by kind, in the order in which the service names them', () => {
  const answer = { taskPush: true, messageEmail: false, taskEmail: true, weeklyEmail: true, messagePush: true, x: 1 };
  expect(parseNotificationPreferences(answer)).toEqual([
    {
      type: 'task',
      category: 'agenda',
      push: { key: 'taskPush', value: true },
      email: { key: 'taskEmail', value: true },
    },
    {
      type: 'message',
      category: 'messaging',
      email: { key: 'messageEmail', value: false },
      push: { key: 'messagePush', value: true },
    },
    { type: 'weekly', category: 'emailSubscription', email: { key: 'weeklyEmail', value: true } },
  ]);
});

describe('the answers of a physician', () => {
  const today = nowWithTimezone().startOf('day');
  const right = new CrisisAvailability({ relieved: 100 });

  test.each([
    ['nothing but a percentage', {}, false],
    ['no percentage', { relieved: undefined }, true],
    ['more than all', { relieved: 101 }, true],
    ['an absence without a reason', { absent: true }, true],
    ['back today', { infected: true, returnDate: today }, true],
    ['back tomorrow', { infected: true, returnDate: today.clone().add(1, 'day') }, false],
    ['an old day that no longer counts', { returnDate: today }, false],
  ])('%s', (_, fields, isWrong) => {
    expect(right.merge(fields).hasErrors()).toBe(isWrong);
  });

  test('go out without empty texts, and with the day of return only while it means something', () => {
    const away = CrisisAvailability.parse({ quarantine: true, relieved: 7, returnDate: '2027-01-05T05:00:00.000Z' });
    const flags = { absent: false, quarantine: true, remote: false, infected: false };
    const returnDate = away.returnDate?.toISOString();
    expect(CrisisAvailability.parseParams(away.merge({ comment: ' ' }))).toEqual({
      ...flags,
      relieved: 7,
      comment: ' ',
      returnDate,
    });
    expect(CrisisAvailability.parseParams(away.merge({ quarantine: false }))).not.toHaveProperty('returnDate');
  });
});
