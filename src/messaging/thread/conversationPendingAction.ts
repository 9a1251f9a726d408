import { type Json, recordOf } from '../../models/record';
import type { ConversationMessage } from '../conversations/conversationMessage';

export const ConversationPendingActionTypes = { ADD_MESSAGE: 'addMessage' } as const;
export const ConversationPendingActionStatusTypes = {
  SENDING: 'sending',
  FAILURE: 'failure',
  COMPLETE: 'complete',
} as const;

export type PendingActionType = (typeof ConversationPendingActionTypes)[keyof typeof ConversationPendingActionTypes];
type Status = (typeof ConversationPendingActionStatusTypes)[keyof typeof ConversationPendingActionStatusTypes];

interface ConversationPendingActionFields {
  /** Made on this device and sent along, so that the service's echo of the message is recognised. */
  handshake?: string;
  type?: PendingActionType;
  /** The message as it is shown meanwhile; it has no id yet. */
  entity?: ConversationMessage;
  status?: Status;
  conversationId?: number;
}

/** A message that the service hasn't accepted yet. */
export class ConversationPendingAction extends recordOf<ConversationPendingActionFields>({
  handshake: undefined,
  type: undefined,
  entity: undefined,
  status: undefined,
  conversationId: undefined,
}) {
  setStatus(status: Status) {
    return this.set('status', status);
  }

  static parse(json: Json) {
    return new ConversationPendingAction(json);
  }
}
