import { NavigationContainer, useRoute } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ask, useAnswer } from './ask';
import { navigationContainer, openRoute, prepareTab, setRootNavigator } from './NavigationService';
import { lazyScreen, oneOf, stack, tabs } from './navigators';
import type { RouteName } from './routes';
import { useClose } from './useClose';

const Screen = () => null;
/** What the screens of that name would do on a tap. */
const taps: { [name: string]: { close: () => void; answer: (value: never) => Promise<void> } } = {};
function Form() {
  taps[useRoute().name] = { close: useClose(), answer: useAnswer() };
  return null;
}

const Late = () => <Text>It has come</Text>;

const root = oneOf({
  Startup: Screen,
  App: stack({
    MainStack: oneOf({
      initialTabBarScreen: Screen,
      TabBarNavigator: tabs(Screen, {
        documentsDrawer: stack({ documents: Screen, folders: Screen, itemPicker: Screen }),
        customerSupportRoot: stack({ customerSupport: Screen, ticketDetail: Screen }),
        ContactsNavigator: stack({ contacts: lazyScreen(async () => ({ default: Late })) }),
      }),
    }),
    AbsenceModalNavigator: stack({ addAbsence: Form, itemPicker: Form }),
    NotificationNavigator: stack({ notifications: Screen }),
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
  const warning = jest.spyOn(console, 'warn').mockImplementation();
  expect(open('promoBilling')).toBe(false);
  expect(warning).toHaveBeenCalledWith(expect.stringContaining('promoBilling'));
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

test('a tab is prepared though its module has yet to come', async () => {
  open('documents');
  act(() => prepareTab('ContactsNavigator'));
  expect(await screen.findByText('It has come', { includeHiddenElements: true })).toBeTruthy();
  expect(shown()).toMatch(/documents$/);
});

test('a form below the notifications isn’t taken for the next one of its kind', () => {
  const keyOfForm = () => navigationContainer.getRootState()?.routes.at(-1)?.state?.routes.at(-1)?.key;
  open('documents');
  open('addAbsence');
  const below = keyOfForm();
  open('notifications');
  act(() => void (ask as (name: string) => unknown)('AbsenceModalNavigator'));
  expect(shown()).toBe('App/AbsenceModalNavigator/addAbsence');
  expect(keyOfForm()).not.toBe(below);
});

test('a form closes with its whole stack, once, and nothing that was opened after it', () => {
  open('documents');
  open('addAbsence');
  open('itemPicker');
  open('notifications');
  act(taps.addAbsence?.close as () => void);
  expect(shown()).toBe('App/NotificationNavigator/notifications');
  act(taps.addAbsence?.close as () => void);
  act(() => navigationContainer.goBack());
  expect(shown()).toBe('App/MainStack/TabBarNavigator/documentsDrawer/documents');
});

describe('what is asked for', () => {
  const accept = jest.fn();
  const askForAbsence = () => {
    let answer: Promise<unknown> | undefined;
    act(() => {
      answer = (ask as (...question: unknown[]) => Promise<unknown>)('addAbsence', {}, accept);
    });
    return answer;
  };
  const give = (value: string) => taps.itemPicker?.answer(value as never);

  beforeEach(() => {
    accept.mockReset();
    open('documents');
  });

  test('answers once from any of its screens, and closes as a whole when the answer has been accepted', async () => {
    const answer = askForAbsence();
    open('itemPicker');
    accept.mockRejectedValueOnce(new Error('refused'));
    await expect(give('refused')).rejects.toThrow('refused');
    expect(shown()).toMatch(/addAbsence\+itemPicker$/);

    await act(async () => {
      await Promise.all([give('first'), give('second')]);
    });
    expect(accept.mock.calls).toEqual([['refused'], ['first']]);
    expect(await answer).toBe('first');
    expect(shown()).toMatch(/documents$/);
  });

  test('answers nothing when the user leaves it, or when there is no such screen', async () => {
    const answer = askForAbsence();
    open('itemPicker');
    act(() => navigationContainer.goBack());
    expect(await Promise.race([answer, 'still waiting'])).toBe('still waiting');
    act(() => navigationContainer.goBack());
    expect(await answer).toBeUndefined();

    jest.spyOn(console, 'warn').mockImplementation();
    expect(await ask('handleCamera', undefined)).toBeUndefined();
  });
});
