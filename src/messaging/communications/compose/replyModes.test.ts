import { Account } from '../../../models/account';
import { ana } from '../../../models/examples';
import { Discussion } from '../discussion';
import { Message } from '../message';
import { replyModesOf } from './replyModes';

test.each([
  [2, 'theirs', 'all', 'replyOne forward'],
  [2, 'theirs', 'sender', 'replyToSender forward'],
  [2, 'own', 'sender', 'replyOne forward'],
  [5, 'theirs', 'all', 'replyToSender replyAll forward'],
  [5, 'theirs', 'sender', 'replyToSender forward'],
  [5, 'own', 'all', 'replyAll forward'],
  [5, 'own', 'sender', 'replyAll forward'],
])('of %i people, %s, with answers to the %s: %s', (participantsCount, whose, replies, modes) => {
  const account = whose === 'own' ? ana : new Account({ id: 7 });
  const discussion = new Discussion({ account });
  const message = new Message({ participantsCount, discussion, replyOnlyToSender: replies === 'sender' });
  expect(replyModesOf(message, ana)).toEqual(modes.split(' '));
});
