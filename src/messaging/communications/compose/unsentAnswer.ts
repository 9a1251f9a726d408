import { forgetUnsentAnswer, keepUnsentAnswer, loadUnsentAnswer } from '../../../main/storage/unsentAnswers';
import { Attachment } from '../../../models/attachment';
import { parseList } from '../../../models/record';
import { Recipient, typeOf } from '../recipient';
import type { Answer } from './answerActions';

type Answered = Pick<Answer, 'replyMode' | 'replyToMessage'>;

/** What is meant for one person doesn't come back in an answer to all. */
const keyOf = ({ replyMode, replyToMessage }: Answered) => `${replyMode} ${replyToMessage.id}`;

/** Keeps on the phone what is being sent. One without room for it sends it all the same. */
export const keep = (answer: Answer) => {
  const { text, attachments, withoutFiles, known } = answer;
  const recipients = answer.recipients.map((recipient) => ({ type: typeOf(recipient), recipient }));
  return keepUnsentAnswer(keyOf(answer), { text, attachments, withoutFiles, known, recipients }).catch(() => {});
};

/** The same for one that may be on its way already: by what was known before that it is recognised once it has arrived. */
export const keepOn = async (answer: Answer) => keep({ ...answer, known: (await loadUnsent(answer))?.known });

export const forget = (answered: Answered) => forgetUnsentAnswer(keyOf(answered)).catch(() => {});

/** What was on its way when the application ended, or written when the session did; absent when nothing was. */
export async function loadUnsent(answered: Answered) {
  const json = await loadUnsentAnswer(keyOf(answered)).catch(() => undefined);
  if (!json) return;
  const written: Pick<Answer, 'text' | 'attachments' | 'withoutFiles' | 'known' | 'recipients'> = {
    ...json,
    attachments: parseList(json.attachments, Attachment.parse),
    recipients: parseList(json.recipients, Recipient.parse).map(({ recipient }) => recipient),
  };
  return written;
}
