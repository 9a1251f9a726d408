import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { Alert } from '../../../main/components/overlays/Alert';
import { DocumentAPI } from '../../../main/documents/DocumentAPI';
import { navigationContainer, openRoute, setRootNavigator } from '../../../main/navigation/NavigationService';
import { stack } from '../../../main/navigation/navigators';
import { permissions } from '../../../main/platform/permissions';
import { type PickedPicture, photos } from '../../../main/platform/photos';
import { useSelector } from '../../../main/store/hooks';
import { playService, signedInStore } from '../../../main/testing/service';
import { Conversation } from '../../conversations/conversation';
import { addConversation, getConversationById, setConversationDraft } from '../../conversations/conversationsState';
import { withBenJson } from '../../examples';
import { getIsMentionning } from '../conversationThreadState';
import { ConversationThreadToolBar } from './ConversationThreadToolBar';

const service = playService();
const POST = 'POST api/v2/conversations/7005';

// Nothing moves.
beforeEach(() => void jest.useFakeTimers({ doNotFake: ['setImmediate'] }));
afterEach(() => jest.useRealTimers());

function ToolBar() {
  const conversation = useSelector((state) => getConversationById(state, 7005));
  return (
    conversation && (
      <ConversationThreadToolBar conversation={conversation} toggleRecording={() => {}} onSent={() => {}} />
    )
  );
}

const root = stack({ messaging: () => null, conversationThread: ToolBar });

/** Until what was asked for is answered. */
const settle = () => act(() => new Promise(setImmediate));

function open() {
  setRootNavigator(root);
  const store = signedInStore();
  store.dispatch(addConversation(Conversation.parse(withBenJson)));
  store.dispatch(setConversationDraft(7005, 'With a picture'));
  const { unmount } = render(
    <Provider store={store}>
      <NavigationContainer ref={navigationContainer}>
        <root.Container />
      </NavigationContainer>
    </Provider>,
  );
  act(() => void openRoute('conversationThread', { conversationId: 7005 }));
  return { store, close: unmount, field: screen.getByLabelText('Write a message') };
}

test('a field that closes ends the search for a name, and says that nobody writes', async () => {
  const { store, close, field } = open();
  fireEvent.changeText(field, 'With a picture @');
  fireEvent(field, 'selectionChange', { nativeEvent: { selection: { start: 16, end: 16 } } });
  await settle();
  expect(getIsMentionning(store.getState())).toBe(true);
  service.asked = [];
  close();
  expect(getIsMentionning(store.getState())).toBe(false);
  expect(service.asked).toMatchObject([{ line: 'POST api/v2/conversations/7005/typing', body: { active: false } }]);
});

test('so does one in which nothing was written', () => {
  const { close } = open();
  close();
  expect(service.asked).toMatchObject([{ body: { active: false } }]);
});

describe('a thread with a picture in its field', () => {
  const change = () => fireEvent.changeText(screen.getByLabelText('Write a message'), 'Since yesterday');
  const send = async (answer: object | number) => {
    service.answers[POST] = answer;
    fireEvent.press(screen.getByLabelText('Send'));
    await settle();
  };

  test.each([
    ['was never sent', 'after', () => {}],
    ['was refused', 'without', () => send(500)],
    ['was refused, with other words', 'after', () => send(500).then(change)],
    ['was sent', 'without', () => send({})],
  ])('that %s is left %s a question', async (_case, when, prepare) => {
    const ask = jest.spyOn(Alert, 'alert').mockImplementation();
    jest.spyOn(permissions, 'statusOf').mockResolvedValue('granted');
    jest.spyOn(photos, 'pick').mockResolvedValue([{ width: 4, height: 3 } as PickedPicture]);
    jest.spyOn(DocumentAPI, 'storeAttachments').mockResolvedValue([{ id: 5 }]);
    const { close } = open();
    fireEvent.press(screen.getByLabelText('Picture gallery'));
    await settle();
    expect(screen.getByLabelText('Remove')).toBeVisible();
    await act(async () => prepare());
    act(() => navigationContainer.goBack());
    expect(ask).toHaveBeenCalledTimes(when === 'after' ? 1 : 0);
    close();
  });
});
