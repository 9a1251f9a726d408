import { playService, signedInStore } from '../main/testing/service';
import { benJson, cleoJson, danJson, emergencyJson } from '../models/examples';
import { fetchContacts, fetchDistributionLists } from './contactsActions';
import { getDistributionLists, selectMenu } from './contactsState';

const service = playService();
const found = async (store: ReturnType<typeof signedInStore>, query = '') => {
  const { rows, total } = await store.dispatch(fetchContacts(query, 1));
  expect(total).toBe(rows.length);
  return rows.map(({ id }) => id);
};

test('contacts are those of the group that was chosen, or of all', async () => {
  const store = signedInStore();
  service.answers['GET api/v2/contacts'] = { accounts: [benJson], total: 1 };
  await found(store);
  store.dispatch(selectMenu('console', 31, 'QMH'));
  await found(store, 'ben');
  expect(service.asked.map(({ query }) => query)).toEqual([
    { page: '1', itemPerPage: '20', query: '' },
    { page: '1', itemPerPage: '20', query: 'ben', group_ids: ['31'] },
  ]);
});

describe('a distribution list', () => {
  const path = 'GET api/v2/distribution_lists';
  const members = [
    benJson,
    { ...cleoJson, fullName: 'Cleo M. Diaz' },
    { ...danJson, firstName: undefined, fullName: undefined },
  ];
  const open = (group: object) => {
    service.answers[`${path}/42`] = {
      list: { allHasMessaging: true },
      accounts: [benJson],
      groups: [{ ...emergencyJson, ...group }],
      total: 3,
    };
    service.answers[`${path}/accounts`] = members;
    // One a page.
    service.answers[`${path}/42/group_accounts`] = ({ query }: { query: { page?: string } }) =>
      members.slice(Number(query.page) - 1, Number(query.page));
    const store = signedInStore();
    store.dispatch(selectMenu('list', 42, 'Quality committee'));
    return store;
  };

  test.each([
    ['all members of a group', { membersCount: 3, selectedAccountsCount: 3 }, [2, 3, 4]],
    ['some of them', { membersCount: 3, selectedAccountsCount: 2 }, [2, 3]],
    ['more than there are by now', { membersCount: 9, selectedAccountsCount: 8 }, [2, 3, 4]],
  ])('that reaches %s shows them, each once', async (_, group, ids) => {
    expect(await found(open(group))).toEqual(ids);
  });

  test('says itself whether everybody on it can be written to', async () => {
    const store = open({ membersCount: 3, selectedAccountsCount: 3 });
    expect(await store.dispatch(fetchContacts('', 1))).toMatchObject({ allHasMessaging: true });
  });

  test('is searched by names in either order, from three letters on', async () => {
    const store = open({ membersCount: 3, selectedAccountsCount: 3 });
    expect(await found(store, 'di')).toEqual([2, 3, 4]);
    expect(await found(store, 'Diaz Cl')).toEqual([3]);
    expect(await found(store, 'cleo d')).toEqual([3]);
    expect(await found(store, 'cleo m')).toEqual([3]);
    expect(await found(store, 'undefined')).toEqual([]);
  });
});

test('a list that was made elsewhere comes with the next load, and a refused load leaves those held', async () => {
  const store = signedInStore();
  const loaded = async (answer: object | number) => {
    service.answers['GET api/v2/distribution_lists'] = answer;
    await store.dispatch(fetchDistributionLists());
    return getDistributionLists(store.getState())?.map(({ id }) => id);
  };
  expect(await loaded({ lists: [{ id: 41 }] })).toEqual([41]);
  expect(await loaded({ lists: [{ id: 41 }, { id: 42 }] })).toEqual([41, 42]);
  expect(await loaded(500)).toEqual([41, 42]);
});
