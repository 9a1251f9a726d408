import { NavigationContainer } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { navigationContainer, openRoute, setRootNavigator } from './NavigationService';
import { oneOf, stack, tabs } from './navigators';
import type { RouteName } from './routes';

const Screen = () => null;
const root = oneOf({
  Startup: Screen,
  App: stack({
    MainStack: oneOf({
      initialTabBarScreen: Screen,
      TabBarNavigator: tabs(Screen, {
        documentsDrawer: stack({ documents: Screen, folders: Screen, itemPicker: Screen }),
        customerSupportRoot: stack({ customerSupport: Screen, ticketDetail: Screen }),
      }),
    }),
    AbsenceModalNavigator: stack({ addAbsence: Screen, itemPicker: Screen }),
  }),
});

type State = NonNullable<ReturnType<typeof navigationContainer.getRootState>>;

/** The route in front of each navigator on screen, the innermost one with all its screens. */
function shown(state = navigationContainer.getRootState() as State): string {
  const front = state.routes[state.index];
  if (front?.state) return `${front.name}/${shown(front.state as State)}`;
  return state.type === 'stack' ? state.routes.map(({ name }) => name).join('+') : `${front?.name}`;
}

/** These screens take any parameters. */
const openAny = openRoute as (name: RouteName, params?: object, options?: object) => boolean;

function open(...route: Parameters<typeof openAny>) {
  let found = false;
  act(() => {
    found = openAny(...route);
  });
  return found;
}

beforeEach(() => {
  setRootNavigator(root);
  render(
    <NavigationContainer ref={navigationContainer}>
      <root.Container />
    </NavigationContainer>,
  );
});

test('a route opens wherever it is, in the nearest navigator that has it', () => {
  expect(shown()).toBe('Startup');
  open('documents');
  open('itemPicker');
  expect(shown()).toBe('App/MainStack/TabBarNavigator/documentsDrawer/documents+itemPicker');
  open('addAbsence');
  open('itemPicker');
  expect(shown()).toBe('App/AbsenceModalNavigator/addAbsence+itemPicker');
  expect(open('promoBilling')).toBe(false);
});

test('a screen that a stack holds already comes back, with the new parameters beside its own', () => {
  open('documents');
  open('folders', { folder: 1, sorted: true });
  open('itemPicker');
  open('folders', { folder: 2 });
  expect(shown()).toMatch(/documents\+folders$/);
  expect(navigationContainer.getCurrentRoute()).toMatchObject({ params: { folder: 2, sorted: true } });
});

test('a link into a tab closes what lies over the tabs, and leaves the first screen of its tab below', () => {
  open('documents');
  open('addAbsence');
  open('ticketDetail', undefined, { keepFirst: true });
  expect(shown()).toBe('App/MainStack/TabBarNavigator/customerSupportRoot/customerSupport+ticketDetail');
});

test('tabs keep their screens until the tab area is entered afresh', () => {
  open('documents');
  open('folders');
  open('customerSupportRoot');
  open('documentsDrawer');
  expect(shown()).toMatch(/documents\+folders$/);

  open('initialTabBarScreen');
  expect(shown()).toBe('App/MainStack/initialTabBarScreen');
  open('documentsDrawer');
  expect(shown()).toMatch(/documentsDrawer\/documents$/);
});
