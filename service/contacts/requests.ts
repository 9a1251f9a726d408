/*
 * Answers requests for contacts, their current engagements, distribution lists and group members.
 * Handlers first settle what the asker may reach, through visibleAccount, membersOf or
 * readableList, which throw when access is refused, or by starting from the asker's own colleagues
 * and lists. The accounts found are sorted by name, cut to a page where the request has pages, and
 * only then turned into the shapes that clients read.
 */
import { engagements } from '../calendar/engagements';
import type { SummaryEvent } from '../entities/calendar';
import type { DistributionList, ListMembers } from '../entities/groups';
import type { Contact, Person } from '../entities/people';
import { forbidden } from '../frame/failure';
import type { Requests, ServiceRequest } from '../frame/request';
import { dayOf, momentOf, timeText } from '../frame/time';
import { colleagueIds, consolesOf, distributionList, fullGroup, groupsOf, listOf, listsOf, maySee } from './groups';
import { type AccountFacts, byName, contact, isNamed, person } from './people';

/** Somebody whom the asker may look up. */
function visibleAccount(request: ServiceRequest, id: number): AccountFacts {
  const account = request.store.account(id);
  // Sharing membership of any group, consoles included, is enough, and one's own id passes too.
  if (!maySee(request.store, request.me.id, id)) throw forbidden();
  return account;
}

/** Everybody in the asker's groups or consoles with these ids, each once. */
function membersOf({ store, me }: ServiceRequest, groupIds: number[]): AccountFacts[] {
  // groupsOf leaves consoles out, so they are added here; they open to their console users, not to
  // their members.
  const open = [...groupsOf(store, me.id), ...consolesOf(store, me.id)];
  const members = groupIds.flatMap((id) => {
    const group = open.find((candidate) => candidate.id === id);
    // One group that isn't open to the asker fails the whole request, even if the others are.
    if (!group) throw forbidden();
    return [...group.memberIds];
  });
  // The set keeps somebody in two of the groups from appearing twice. The asker stays in if they
  // are a member.
  return accounts(store, new Set(members));
}

/**
 * The sort works on the new array made by map, so the order of the ids passed in is left alone.
 */
const accounts = (store: ServiceRequest['store'], ids: Iterable<number>) =>
  [...ids].map((id) => store.account(id)).sort(byName);

function readableList(request: ServiceRequest) {
  const list = listOf(request.store, request.id('list'));
  // The comparison is by identity, which works because listOf and listsOf both hand out the
  // objects held in the store.
  if (!listsOf(request.store, request.me.id).includes(list)) throw forbidden();
  return list;
}

/**
 * Going to the day and back gives the same instant only at the day's start; 08:00 would come back
 * as 00:00.
 */
const isMidnight = (instant: number) => instant === momentOf(dayOf(instant));

export const contactsRequests: Requests = {
  'GET api/v2/contacts': (request): { accounts: Person[]; total: number } => {
    const { store, me } = request;
    const groupIds = request.ids('group_ids');
    // Without group ids the asker is missing from the result, as colleagueIds removes them; with
    // ids they can appear.
    const people = groupIds.length ? membersOf(request, groupIds) : accounts(store, colleagueIds(store, me.id));
    // An empty query keeps everybody, since every word starts with the empty text.
    const found = people.filter((account) => isNamed(account, request.text('query')));
    return { accounts: request.page(found).map((account) => person(request, account)), total: found.length };
  },

  'GET api/v2/contacts/{contact}': (request): Contact =>
    contact(request, visibleAccount(request, request.id('contact'))),

  'GET api/v1/accounts/{contact}/summary': (request): { events: SummaryEvent[] } => {
    const { store } = request;
    const now = store.clock.now();
    const { id } = visibleAccount(request, request.id('contact'));
    // The range is as narrow as it can be, so that only what is going on now is found.
    const events = engagements(store, id, { start: now, end: now + 1 }).map((engagement) => ({
      id: engagement.id,
      name: engagement.name,
      // What is written about it is for those concerned.
      description: '',
      location: '',
      groupId: engagement.groupId,
      start: timeText(engagement.start),
      end: timeText(engagement.end),
      allday: isMidnight(engagement.start) && isMidnight(engagement.end),
    }));
    return { events };
  },

  'GET api/v2/distribution_lists': (request): { lists: DistributionList[] } => ({
    lists: listsOf(request.store, request.me.id).map((list) => distributionList(request, list)),
  }),

  'GET api/v2/distribution_lists/{list}': (request): ListMembers => {
    const { store } = request;
    const list = readableList(request);
    // These cover everybody reached, also through groups, whereas the accounts below are only
    // those the list names directly.
    const { id, name, allHasMessaging, accountsCount } = distributionList(request, list);
    return {
      list: { id, name, allHasMessaging },
      accounts: accounts(store, list.accountIds).map((account) => person(request, account)),
      groups: list.groups.map(({ groupId, accountIds }) => ({
        ...fullGroup(request, store.group(groupId)),
        selectedAccountsCount: accountIds.length,
      })),
      total: accountsCount,
    };
  },

  'GET api/v2/distribution_lists/accounts': (request): Person[] =>
    membersOf(request, request.ids('group_ids')).map((account) => person(request, account)),

  'GET api/v2/distribution_lists/{list}/group_accounts': (request): Person[] => {
    const [groupId] = request.ids('group_id');
    // A group that the list doesn't reach gives an empty answer, not an error.
    const reached = readableList(request).groups.find((group) => group.groupId === groupId);
    const found = accounts(request.store, reached?.accountIds ?? []);
    return request.page(found).map((account) => person(request, account));
  },

  'GET api/v2/communication/groups/{group}/members': (request): Person[] => {
    const members = membersOf(request, [request.id('group')]);
    // The body is a bare array, so the full count travels in a header; it must be taken before
    // paging.
    request.answerHeaders['x-total-count'] = String(members.length);
    return request.page(members).map((account) => person(request, account));
  },

  'POST api/v2/tracking/communication': () => undefined,
};
