import { ConversationMessage } from '../../conversations/conversationMessage';
import { messageJson } from '../../examples';
import { FormatAudioTimer } from '../audio/FormatAudioTimer';
import { resizeImage } from './ConversationThreadMediaBubble';
import { splitByMentions } from './ConversationThreadTextBubble';

test.each([
  [1000, 500, 240, 120],
  [300, 1200, 120, 480],
  [200, 100, 200, 100],
])('a picture of %d × %d is drawn %d × %d', (width, height, drawnWidth, drawnHeight) => {
  const size = resizeImage({ width, height }, { width: 400, height: 800 });
  expect([size.width, size.height].map(Math.round)).toEqual([drawnWidth, drawnHeight]);
});

test.each([
  [undefined, '00:00'],
  [59_999, '00:59'],
  [60_000, '01:00'],
  [1_800_000, '30:00'],
])('%s ms last %s', (time, text) => {
  expect(FormatAudioTimer(time)).toBe(text);
});

test('mentions lead to people once the service has said who they are', () => {
  const at = (firstIndex: number, account?: object) => ({
    accountId: 2,
    firstIndex,
    lastIndex: firstIndex + 4,
    text: '@Ann',
    firstName: 'Ann',
    account,
  });
  const pieces = (messageMentions: object[]) =>
    splitByMentions(ConversationMessage.parse({ ...messageJson, messageText: 'Hi @Ann and @Ann!', messageMentions }));
  expect(pieces([at(3, { id: 2 }), at(12, { id: 3 })])).toEqual([
    { text: 'Hi ' },
    { text: '@Ann', account: expect.objectContaining({ id: 2, firstName: 'Ann' }) },
    { text: ' and ' },
    { text: '@Ann', account: expect.objectContaining({ id: 3 }) },
    { text: '!' },
  ]);
  expect(pieces([at(3)])).toEqual([{ text: 'Hi @Ann and @Ann!' }]);
});
