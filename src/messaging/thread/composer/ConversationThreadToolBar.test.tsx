import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { stack } from '../../../main/navigation/navigators';
import { useSelector } from '../../../main/store/hooks';
import { playService, signedInStore } from '../../../main/testing/service';
import { Conversation } from '../../conversations/conversation';
import { addConversation, getConversationById, setConversationDraft } from '../../conversations/conversationsState';
import { withBenJson } from '../../examples';
import { getIsMentionning } from '../conversationThreadState';
import { ConversationThreadToolBar } from './ConversationThreadToolBar';

const service = playService();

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

const root = stack({ conversationThread: ToolBar });

/** Until what was asked for is answered. */
const settle = () => act(() => new Promise(setImmediate));

function open() {
  const store = signedInStore();
  store.dispatch(addConversation(Conversation.parse(withBenJson)));
  store.dispatch(setConversationDraft(7005, 'With a picture'));
  const { unmount } = render(
    <Provider store={store}>
      <NavigationContainer>
        <root.Container />
      </NavigationContainer>
    </Provider>,
  );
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
