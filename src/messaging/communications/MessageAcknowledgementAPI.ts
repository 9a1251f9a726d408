import { Client } from '../../main/rest/client';
import type { Json } from '../../models/record';
import { CommunicationsAPI } from './CommunicationsAPI';

export const MessageAcknowledgementAPI = {
  fetchParticipantsByAcknowledgedStatus: (token: string, discussionId: number, acknowledged: boolean): Promise<Json> =>
    new Client({
      endpoint: `api/v2/messages/discussions/${discussionId}/participants/acknowledged`,
      token,
      queryParams: { acknowledged },
      keepFalseValues: true,
    }).get(),

  confirmMessageReception: (token: string, accountId: number | undefined, messageId: number | undefined) =>
    CommunicationsAPI.change(token, accountId, messageId, 'acknowledged'),
};
