import { NavigationContainer } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { Alert } from '../components/overlays/Alert';
import { showOverlay } from '../components/overlays/OverlayHost';
import { MessagingPushNotification, setPushNotification } from '../push/messagingPushNotification';
import { signedInStore } from '../testing/service';
import { navigationContainer, openRoute, setRootNavigator } from './NavigationService';
import { oneOf, stack } from './navigators';
import { useClose } from './useClose';
import { useUnsavedForm } from './useUnsavedForm';

const Screen = () => null;
let asksOnBack: boolean;
let save: () => void;
let setSending: (isSending: boolean) => void;
function Form() {
  const [isSending, setIsSending] = useState(false);
  useUnsavedForm(true, { asksOnBack, isSending });
  setSending = setIsSending;
  save = useClose();
  return null;
}
const TwoForms = () => (
  <>
    <Form />
    <Form />
  </>
);
const root = oneOf({
  App: stack({
    messaging: Screen,
    AbsenceModalNavigator: stack({ addAbsence: Form }),
    itemPicker: Screen,
    peoplePicker: Form,
    conversationThread: TwoForms,
  }),
  Authentication: Screen,
});

/** These screens take no parameters. */
const openAny = openRoute as (name: string) => boolean;
const question = { update: jest.fn(), close: jest.fn(), remove: jest.fn() };
const ask = jest.spyOn(Alert, 'alert').mockReturnValue(question);
/** Presses the button of the question that is open. */
const answer = (text: string) => act(() => ask.mock.lastCall?.[1]?.find((button) => button.text === text)?.onPress?.());
const front = () => (navigationContainer.getCurrentRoute() as { name?: string } | undefined)?.name;
const back = () => navigationContainer.goBack();
let store: ReturnType<typeof signedInStore>;
const tapNotification = () =>
  act(() => {
    store.dispatch(setPushNotification(new MessagingPushNotification({ targetId: 42 })));
    openRoute('messaging');
  });
const held = () => store.getState().sharedMessaging.messagingPushNotification.pushNotification?.targetId;

function openForm() {
  render(
    <Provider store={store}>
      <NavigationContainer ref={navigationContainer}>
        <root.Container />
      </NavigationContainer>
    </Provider>,
  );
  act(() => void openAny('addAbsence'));
}

beforeEach(() => {
  jest.useRealTimers();
  jest.clearAllMocks();
  asksOnBack = false;
  store = signedInStore();
  setRootNavigator(root);
});

test.each([
  ['the user goes back', back, false, 'messaging'],
  ['the user goes back from a form that asks', back, true, 'addAbsence'],
  ['a link opens something else', () => openRoute('messaging'), false, 'addAbsence'],
  ['it has been saved', () => save(), true, 'messaging'],
  ['the session ends', () => openRoute('Authentication'), true, 'Authentication'],
])('a form with changes when %s', (_, leave, asks, shown) => {
  asksOnBack = asks;
  openForm();
  act(() => void leave());
  expect(front()).toBe(shown);
  expect(ask).toHaveBeenCalledTimes(shown === 'addAbsence' ? 1 : 0);
});

test('the question goes when the form is saved meanwhile', () => {
  asksOnBack = true;
  openForm();
  act(back);
  expect(question.close).not.toHaveBeenCalled();
  act(() => save());
  expect(front()).toBe('messaging');
  expect(question.close).toHaveBeenCalledTimes(1);
});

test('a tapped notification waits for the answer, also while something lies above the form', () => {
  openForm();
  act(() => void openAny('itemPicker'));

  tapNotification();
  answer('CONTINUE MODIF.');
  expect([front(), held()]).toEqual(['itemPicker', undefined]);

  tapNotification();
  answer('DELETE');
  expect([front(), held()]).toEqual(['messaging', 42]);
});

test('who agrees to leave a form leaves the one below it too', () => {
  openForm();
  act(() => void openAny('peoplePicker'));
  act(() => void openRoute('messaging'));
  answer('DELETE');
  expect(front()).toBe('messaging');
  expect(ask).toHaveBeenCalledTimes(1);
});

test('two forms of one screen ask once, each time', () => {
  asksOnBack = true;
  openForm();
  act(() => void openAny('conversationThread'));
  act(back);
  answer('CONTINUE MODIF.');
  expect([front(), ask.mock.calls.length]).toEqual(['conversationThread', 1]);
  act(back);
  answer('DELETE');
  expect([front(), ask.mock.calls.length]).toEqual(['addAbsence', 2]);
});

test.each([
  ['saved', () => save(), 'messaging', 42],
  ['refused', () => setSending(false), 'addAbsence', undefined],
])('nobody leaves a form while it is being sent; a tapped notification waits until it is %s', (...given) => {
  const [, end, shown, notification] = given;
  jest.useFakeTimers();
  asksOnBack = true;
  openForm();
  act(() => setSending(true));
  act(back);
  tapNotification();
  expect([front(), held(), ask.mock.calls.length]).toEqual(['addAbsence', undefined, 0]);
  act(end);
  // The screens come to rest.
  act(() => void jest.advanceTimersByTime(2000));
  expect([front(), held(), ask.mock.calls.length]).toEqual([shown, notification, notification ? 0 : 1]);
});

test('what has failed is read before the question about a notification tapped meanwhile', () => {
  jest.useFakeTimers();
  openForm();
  act(() => setSending(true));
  tapNotification();
  const failure = showOverlay(null, { modal: true });
  act(() => setSending(false));
  act(() => void jest.advanceTimersByTime(2000));
  expect(ask).not.toHaveBeenCalled();
  act(() => failure.remove());
  act(() => void jest.advanceTimersByTime(2000));
  expect(ask).toHaveBeenCalledTimes(1);
});
