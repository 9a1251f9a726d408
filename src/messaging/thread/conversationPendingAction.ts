import type { RequestFailure } from '../../main/rest/client';
import type { Account } from '../../models/account';
import { type Json, recordOf } from '../../models/record';
import { ConversationMessage } from '../conversations/conversationMessage';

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
  /** Due, failed, or accepted and about to come back. */
  status?: Status;
  conversationId?: number;
  /** Of its last try. */
  failure?: Partial<RequestFailure>;
  /** How often the service has answered 500. */
  breaks: number;
  /** When that was counted last. */
  brokenAt: number;
  /** Where it was written shows it still, and sends it again when its user wants. */
  isInField?: boolean;
  /**
   * It goes by a tap alone. Refused and then followed by another one, or left behind by an ended session, it must not come by
   * itself: "give 10 mg" after "stop", or in the morning as if it were new.
   */
  needsTap?: boolean;
}

/** By then the next shift is on duty: "give 10 mg now" would come as if it were new. In milliseconds. */
const LATE = 8 * 3_600_000;

/** A message that the service hasn't accepted yet. */
export class ConversationPendingAction extends recordOf<ConversationPendingActionFields>({
  handshake: undefined,
  type: undefined,
  entity: undefined,
  status: undefined,
  conversationId: undefined,
  failure: undefined,
  breaks: 0,
  brokenAt: 0,
  isInField: false,
  needsTap: false,
}) {
  setStatus(status: Status) {
    return this.set('status', status);
  }

  isLate() {
    return Date.now() - Number(this.entity?.createdAt) > LATE;
  }

  static parse(json: Json) {
    return new ConversationPendingAction(json);
  }
}

/** A message of the account, as it was written or stored. */
export const pendingActionOf = (record: Json, account?: Account) =>
  new ConversationPendingAction({
    ...record,
    type: 'addMessage',
    entity: ConversationMessage.parse({
      ...record,
      messageType: record.messageType ?? 'normal',
      authorAccountInfo: account,
      accountId: account?.id,
    }),
  });
