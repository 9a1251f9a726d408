import { recordOf } from '../../models/record';
import type { ConversationMessage } from './conversationMessage';

interface ConversationPendingActionFields {
  /** Made on this device and sent along, so that the service's echo of the message is recognised. */
  handshake?: string;
  type?: 'addMessage';
  /** The message as it is shown meanwhile; it has no id yet. */
  entity?: ConversationMessage;
  status?: 'sending' | 'failure' | 'complete';
  conversationId?: number;
}

/** A message that the service hasn't accepted yet. */
export class ConversationPendingAction extends recordOf<ConversationPendingActionFields>({
  handshake: undefined,
  type: undefined,
  entity: undefined,
  status: undefined,
  conversationId: undefined,
}) {}
