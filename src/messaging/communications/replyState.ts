import { createReducer } from '@reduxjs/toolkit';
import type { Account } from '../../models/account';
import type { Attachment } from '../../models/attachment';
import type { Group } from '../../models/group';
import type { List } from '../../models/list';
import type { Comment } from './comment';

type ReplyMode = 'replyOne' | 'replyToSender' | 'replyAll' | 'forward' | 'compose';

/** The answer that the user is writing to the open message. */
export interface ReplyState {
  /** Empty while no answer is being written. */
  currentReplyOption: ReplyMode | '';
  availableReplyOptions: ReplyMode[];
  buttonOptions: unknown[];
  commentsToForward: Comment[];
  forwardToRecipients: (Account | Group | List)[];
  /** How many people the recipients are in all. */
  forwardToRecipientsCount: number;
  attachmentsToForward: Attachment[];
}

export const defaultReplyState: ReplyState = {
  currentReplyOption: '',
  availableReplyOptions: [],
  buttonOptions: [],
  commentsToForward: [],
  forwardToRecipients: [],
  forwardToRecipientsCount: 0,
  attachmentsToForward: [],
};

export const replyReducer = createReducer(defaultReplyState, () => {});
