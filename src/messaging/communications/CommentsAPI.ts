import { Client } from '../../main/rest/client';
import type { Attachment } from '../../models/attachment';
import { Comment } from './comment';
import { type Addressee, toBasicRecipients } from './recipient';

const idsOf = (attachments: Attachment[]) => attachments.map(({ id }) => id);

export const CommentsAPI = {
  /** An answer to all. */
  sendComment: async (
    token: string,
    accountId: number | undefined,
    messageId: number | undefined,
    text: string,
    attachments: Attachment[],
  ) =>
    Comment.parse(
      await new Client({
        endpoint: `api/1.1.6/accounts/${accountId}/messages/${messageId}`,
        token,
        body: { text, attachment_ids: idsOf(attachments), state: 'comment' },
      }).put(),
    ).set('attachments', attachments),

  /** The comment is the last one that goes with it; all of them stand in the text. */
  sendForward: (
    token: string,
    forward: { commentId: number | undefined; text: string; attachments?: Attachment[]; recipients: Addressee[] },
  ): Promise<{ id?: number; discussion?: { discussion_id?: number } }> =>
    new Client({
      endpoint: `api/v2/messages/${forward.commentId}/forward`,
      token,
      body: {
        text: forward.text,
        attachment_ids: forward.attachments && idsOf(forward.attachments),
        forward_to: toBasicRecipients(forward.recipients),
      },
    }).post(),
};
