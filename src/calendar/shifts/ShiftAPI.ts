import { Client } from '../../main/rest/client';
import { ChangeRequestSummary } from '../../models/trades/changeRequestSummary';

/** What is asked of the service about shifts and the requests to trade them. */
export const ShiftAPI = {
  fetchShiftChangeRequestSummary: async (token: string, id: number) =>
    ChangeRequestSummary.parse(await new Client({ endpoint: `api/v2.2/schedule_events/${id}/summary`, token }).get()),

  cancelChangeRequest: (token: string, id?: number) =>
    new Client({ endpoint: `api/v2/change_requests/${id}`, token, body: { action: 'cancel' } }).patch(),
};
