import { Client } from '../../main/rest/client';
import { Account } from '../../models/account';
import { parseList } from '../../models/record';
import type { ChangeRequestAction } from '../../models/trades/changeRequest';
import { ChangeRequestSummary } from '../../models/trades/changeRequestSummary';
import { parseMarketplace, parsePendingChangeRequests, parseSchedule } from '../../models/trades/parse';
import type { TradeRequest } from '../../models/trades/tradeRequest';
import { buildTradeRequestBody } from './tradeRequestBody';
import { ChangeRequestResponse } from './trades/changeRequestResponse';

type Id = number | undefined;
type WithId = { id?: number };

/** Whether the user is free at the time of a shift, and otherwise what stands against it. */
export interface Availability {
  available: boolean;
  event?: { type: string; text: string; otherGroup: boolean };
}

/**
 * What is asked of the service about shifts and the requests to trade them. A proposition on the marketplace is answered
 * like a request, by its own id.
 */
export const ShiftAPI = {
  fetchShiftDetail: async (token: string, id: Id) =>
    parseSchedule(await new Client({ endpoint: `api/v2.2/schedule_events/${id}`, token }).get()),

  fetchShiftChangeRequestSummary: async (token: string, id: Id) =>
    ChangeRequestSummary.parse(await new Client({ endpoint: `api/v2.2/schedule_events/${id}/summary`, token }).get()),

  setShiftRemoteStatus: (token: string, id: Id, remote: boolean) =>
    new Client({ endpoint: `api/v2/schedule_events/${id}/remote_work`, token, body: { remote } }).patch(),

  fetchTrainees: async (token: string, shift: WithId) =>
    parseList(await new Client({ endpoint: `api/v2/residents/${shift.id}`, token }).get(), ({ account }) =>
      Account.parse(account),
    ),

  // Offering

  /** Who can be asked to take the shift. Pages count from 1. */
  searchAccountsForShift: async (
    token: string,
    shift: WithId,
    query: string,
    page: number,
    offerType: 'exchange' | 'transfer',
  ): Promise<{ accounts: Account[]; totalAccounts: number }> => {
    const { accounts, totalAccounts } = await new Client({
      endpoint: 'api/v2/search/',
      token,
      queryParams: { filterId: shift.id, filterType: 'request', query, page, offer_types: offerType },
    }).get();
    return { accounts: parseList(accounts, Account.parse), totalAccounts };
  },

  /** The ids of those who can take the shift from the marketplace. */
  fetchMarketplaceEligiblePhysicians: (token: string, shift: WithId): Promise<unknown[]> =>
    new Client({ endpoint: `api/v2/schedule_events/${shift.id}/eligible_physicians`, token }).get(),

  sendTradeRequest: async (token: string, request: TradeRequest) => {
    await new Client({ endpoint: 'api/v2/change_requests', token, body: buildTradeRequestBody(request) }).post();
  },

  // Answering

  fetchUserAvailability: (token: string, shift: WithId): Promise<Availability> =>
    new Client({ endpoint: 'api/v2/account/availability', token, queryParams: { event_id: shift.id } }).get(),

  sendRecipientExchangeProposal: async (token: string, changeRequestId: Id, shift: WithId) => {
    const endpoint = `api/v2/change_requests/${changeRequestId}/schedule_events/${shift.id}`;
    await new Client({ endpoint, token }).patch();
  },

  editRecipientExchangeProposal: async (token: string, changeRequestId: Id, shift: WithId, account?: WithId) => {
    const body = { action: 'change_proposition', for_account_id: account?.id, schedule_event_id: shift.id };
    await new Client({ endpoint: `api/v2/change_requests/${changeRequestId}`, token, body }).patch();
  },

  updateChangeRequest: async (token: string, id: Id, action: ChangeRequestAction, account?: WithId) => {
    const body = { action, for_account_id: account?.id };
    return ChangeRequestResponse.parse(
      await new Client({ endpoint: `api/v2/change_requests/${id}`, token, body }).patch(),
    );
  },

  acceptChangeRequest: (token: string, id: Id, account?: WithId) =>
    ShiftAPI.updateChangeRequest(token, id, 'accept', account),
  approveChangeRequest: (token: string, id: Id, account?: WithId) =>
    ShiftAPI.updateChangeRequest(token, id, 'approve', account),
  processChangeRequest: (token: string, id: Id, account?: WithId) =>
    ShiftAPI.updateChangeRequest(token, id, 'process', account),
  declineChangeRequest: (token: string, id: Id, account?: WithId) =>
    ShiftAPI.updateChangeRequest(token, id, 'decline', account),
  takeChangeRequest: (token: string, id: Id, account?: WithId) =>
    ShiftAPI.updateChangeRequest(token, id, 'take', account),

  cancelChangeRequest: async (token: string, id: Id, account?: WithId) => {
    await ShiftAPI.updateChangeRequest(token, id, 'cancel', account);
  },

  withdrawMultipleChangeRequests: async (token: string, requests: WithId[]) => {
    const body = { action: 'cancel', change_request_ids: requests.map(({ id }) => id) };
    await new Client({ endpoint: 'api/v2/change_requests/multiple', token, body }).patch();
  },

  removeTaskFromMultiTransfer: async (token: string, shift: { requirementId?: number }) => {
    const queryParams = { requirement_id: shift.requirementId };
    await new Client({ endpoint: 'api/v2/change_requests/mass', token, queryParams }).delete();
  },

  // Looking through what is on offer

  /** Those of the user which nobody has decided yet, each as the shift that it offers. */
  fetchPendingChangeRequests: async (token: string) => {
    const answer = await new Client({ endpoint: 'api/v2.2/change_requests/pending', token }).get();
    return parsePendingChangeRequests(answer.changeRequests).filter(
      ({ changeRequests }) =>
        !changeRequests.some((request) => request.hasType('assign') || request.hasType('unassign')),
    );
  },

  /** Pages count from 1. The total is absent when the service doesn't tell it. */
  fetchMarketplaceOffers: async (token: string, page?: number, perPage?: number) => {
    const { headers, body } = await new Client({
      endpoint: 'api/v2.2/marketplace',
      token,
      queryParams: { page, per_page: perPage },
      includeHeaders: true,
    }).get();
    const total: string | undefined = headers.get('x-total') ?? undefined;
    return { total, marketplaceOffers: parseList(body.marketplaces, parseMarketplace) };
  },
};
