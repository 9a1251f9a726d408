import { canStepBack, hidesTabBar } from './shownInTab';

/** A tab with a menu, and in it a pile of screens. */
const tab = (name: string, ...screens: string[]) =>
  ({
    name,
    key: name,
    state: {
      type: 'drawer',
      index: 0,
      routes: [
        {
          name: 'menu',
          state: { type: 'stack', index: screens.length - 1, routes: screens.map((screen) => ({ name: screen })) },
        },
      ],
    },
  }) as never;

test.each([
  ['the first screen of the messages', tab('MessagingNavigator', 'messaging'), false],
  ['their settings', tab('MessagingNavigator', 'messaging', 'messagingNotifications'), false],
  ['a conversation', tab('MessagingNavigator', 'messaging', 'conversationThread'), true],
  [
    'a page of the settings',
    tab('MessagingNavigator', 'messaging', 'messagingNotifications', 'messagingNotificationsHospital'),
    true,
  ],
  ['a requirement of the console', tab('HospitalDashboardNavigator', 'hospitalDashboard', 'requirementDetail'), true],
  ['a contact', tab('ContactsNavigator', 'contacts', 'contactProfile'), false],
])('%s: %#', (_, shown, hidden) => {
  expect(hidesTabBar(shown)).toBe(hidden);
});

test('a step back closes what lies over the first screen of a tab, and there is none from that screen', () => {
  expect(canStepBack(tab('ContactsNavigator', 'contacts'))).toBe(false);
  expect(canStepBack(tab('ContactsNavigator', 'contacts', 'contactProfile'))).toBe(true);
  const history = [{ type: 'route' }, { type: 'drawer', status: 'open' }];
  expect(canStepBack({ name: 'ContactsNavigator', key: '', state: { routes: [], history } })).toBe(true);
});
