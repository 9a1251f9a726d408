import { ConversationMessage } from '../../conversations/conversationMessage';
import { messageJson } from '../../examples';
import { threadRowsOf } from './threadRows';

const message = (messageId: number, createdAt: string) =>
  ConversationMessage.parse({ ...messageJson, messageId, createdAt });

const first = message(1, '2026-03-02T08:00:00Z');
const second = message(2, '2026-03-02T14:00:00Z');

test('a new message changes another row only when it continues it', () => {
  const before = threadRowsOf([second, first]);
  expect(before.map((row) => [row.message, row.older, row.isContinued])).toEqual([
    [first, undefined, false],
    [second, first, false],
  ]);
  const later = threadRowsOf([message(3, '2026-03-02T20:00:00Z'), second, first]);
  expect([later[0] === before[0], later[1] === before[1]]).toEqual([true, true]);
  const atOnce = threadRowsOf([message(3, '2026-03-02T14:01:00Z'), second, first]);
  expect([atOnce[0] === before[0], atOnce[1]?.isContinued]).toEqual([true, true]);
});
