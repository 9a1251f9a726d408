/*
 * Serves two searches for people, groups and lists to address. Both go through addressees, which
 * gathers what the asker can reach, drops excluded ids, applies the query and pages the people.
 * The handlers then only rename the lists and empty what their flags rule out.
 */
import type { DistributionList, Group } from '../entities/groups';
import type { Person } from '../entities/people';
import type { Requests, ServiceRequest } from '../frame/request';
import { noticesOf } from '../notifications/notifications';
import { colleagueIds, distributionList, fullGroup, groupsOf, listsOf } from './groups';
import { type AccountFacts, byName, isCalled, isNamed, person } from './people';

/** Those who asked the account for something or told it something, the latest first; then the others by name. */
function familiarFirst({ store, me }: ServiceRequest, people: AccountFacts[]): AccountFacts[] {
  const notices = [...noticesOf(store, me.id, false), ...noticesOf(store, me.id, true)];
  // A set keeps the first occurrence, so after this sort each person stands at the place of their
  // latest notice.
  const familiar = new Set(notices.sort((a, b) => b.initiatedAt - a.initiatedAt).map((notice) => notice.initiatedById));
  const places = new Map([...familiar].map((id, place) => [id, place]));
  // Those without a notice share the place after the last familiar one: with two familiar people
  // at 0 and 1, the rest get 2 and fall to byName.
  const placeOf = ({ id }: AccountFacts) => places.get(id) ?? places.size;
  return people.sort((a, b) => placeOf(a) - placeOf(b) || byName(a, b));
}

/** Whom one can write to or invite. Only people come in pages: groups and lists are always all. */
function addressees(request: ServiceRequest, { withMe }: { withMe: boolean }) {
  const { store, me } = request;
  const query = request.text('query');
  // Each kind has its own parameter because ids overlap between kinds: a group and a list can both
  // be 12.
  const isIncluded = (kind: string) => {
    const excluded = request.ids(`excluded_${kind}`);
    return ({ id }: { id: number }) => !excluded.includes(id);
  };
  const ids = colleagueIds(store, me.id);
  // colleagueIds builds a new set without the asker, so adding them here changes nothing stored.
  if (withMe) ids.add(me.id);
  const people = [...ids]
    .map((id) => store.account(id))
    .filter(isIncluded('accounts'))
    .filter((account) => isNamed(account, query));
  // A query puts people in plain name order; without one, the familiar come first. The total is
  // that of all matches, not of the page.
  return {
    accounts: request
      .page(query ? people.sort(byName) : familiarFirst(request, people))
      .map((account): Person => person(request, account)),
    totalAccounts: people.length,
    groups: groupsOf(store, me.id)
      .filter(isIncluded('groups'))
      .filter(({ acronym, name }) => isCalled(`${acronym} ${name}`, query))
      .map((group): Group => fullGroup(request, group)),
    lists: listsOf(store, me.id)
      .filter(isIncluded('lists'))
      .filter(({ name }) => isCalled(name, query))
      .map((list): DistributionList => distributionList(request, list)),
  };
}

export const peopleSearchRequests: Requests = {
  'GET api/v2/search': (request) => {
    const { lists, groups, ...people } = addressees(request, { withMe: request.flag('include_current_user') });
    // Hidden groups and lists are still sent as empty arrays, so the keys are always present.
    const areShown = request.flag('show_groups');
    return { ...people, groups: areShown ? groups : [], distribution_lists: areShown ? lists : [] };
  },

  'GET api/v2/event/attendees/search': (request) => {
    const { lists, ...others } = addressees(request, { withMe: false });
    return { ...others, distributionLists: request.flag('convocation') ? [] : lists };
  },
};
