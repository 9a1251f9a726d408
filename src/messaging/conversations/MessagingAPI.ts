import { Client } from '../../main/rest/client';

/** What is asked of the service about the chat. */
export const MessagingAPI = {
  /** The members include the user. Two people have one private conversation: the existing one comes back. */
  createConversation: (token: string, accountIds: number[], conversationName?: string): Promise<{ id: number }> =>
    new Client({ endpoint: 'api/v2/conversations', token, body: { accountIds, conversationName } }).post(),
};
