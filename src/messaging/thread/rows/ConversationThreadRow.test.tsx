import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { ReactTestInstance } from 'react-test-renderer';
import { forgetLastTap } from '../../../main/components/buttons/useTap';
import { openRoute } from '../../../main/navigation/NavigationService';
import { openAddress } from '../../../main/platform/openAddress';
import { setAccountProducts } from '../../../main/session/sessionState';
import { playService, signedInStore } from '../../../main/testing/service';
import { ConversationMessage } from '../../conversations/conversationMessage';
import { messageJson } from '../../examples';
import { isRowSelected, selectConversationRow, updateSelectableRowsList } from '../conversationRowsState';
import { ConversationThreadRow } from './ConversationThreadRow';

// The phone's own: it decides who gets a touch.
jest.mock('react-native/Libraries/Text/Text', () => jest.requireActual('react-native/Libraries/Text/Text'));
jest.mock('../../../main/platform/openAddress', () => ({ openAddress: jest.fn() }));
jest.mock('../../../main/navigation/NavigationService', () => ({
  ...jest.requireActual('../../../main/navigation/NavigationService'),
  openRoute: jest.fn(),
}));

playService();
beforeEach(() => {
  jest.useFakeTimers();
  forgetLastTap();
});
afterEach(() => {
  jest.clearAllMocks();
  jest.useRealTimers();
});

const name = '@Ben Okoro';
const message = ConversationMessage.parse({
  ...messageJson,
  messageText: `${name} https://example.org or 514 555-0134`,
  messageMentions: [{ accountId: 2, firstIndex: 0, lastIndex: name.length, text: name, account: { id: 2 } }],
});

function draw() {
  const store = signedInStore();
  const openMenu = jest.fn();
  const row = { message, isContinued: false };
  render(<ConversationThreadRow row={row} isPrivate onLongPress={openMenu} onShowTime={() => {}} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  return { store, openMenu };
}

/** A finger on a text: the innermost part that wants it gets all of it. */
function touch(text: string, duration: number) {
  const place = { pageX: 5, pageY: 5, touches: [], changedTouches: [] };
  const target = { measure() {} };
  const event = { nativeEvent: place, currentTarget: target, target, persist() {}, stopPropagation() {} };
  const isDrawn = ({ type }: ReactTestInstance) => typeof type === 'string';
  let touched: ReactTestInstance | null = screen.UNSAFE_root.find(
    (node) => isDrawn(node) && node.children.includes(text),
  );
  while (touched && !(isDrawn(touched) && touched.props.onStartShouldSetResponder?.(event))) touched = touched.parent;
  const { onResponderGrant, onResponderRelease } = touched?.props ?? {};
  act(() => {
    onResponderGrant(event);
    jest.advanceTimersByTime(duration);
    onResponderRelease(event);
  });
}

const opened = () => [...jest.mocked(openAddress).mock.calls, ...jest.mocked(openRoute).mock.calls];

describe.each(['https://example.org', '514 555-0134', name.slice(1)])('"%s" in a message', (link) => {
  test('opens by a tap, and when it is held the menu of the message does', () => {
    const { openMenu } = draw();
    touch(link, 1000);
    expect([openMenu.mock.calls.length, opened().length]).toEqual([1, 0]);
    touch(link, 50);
    expect([openMenu.mock.calls.length, opened().length]).toEqual([1, 1]);
  });

  test('is chosen with its message while messages are being selected', () => {
    const { store } = draw();
    act(() => {
      store.dispatch(setAccountProducts(['CHAT_EXPORT_PDF']));
      store.dispatch(updateSelectableRowsList([message]));
      store.dispatch(selectConversationRow(message.id));
    });
    touch(link, 50);
    expect(isRowSelected(store.getState(), message.id)).toBe(false);
    expect(opened()).toEqual([]);
  });
});
