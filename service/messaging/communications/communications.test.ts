/*
 * Drives the messaging requests through one running service, asking for a reset before each test
 * so that ids and totals of the sample data hold again. A test signs people in with `service.as`,
 * changes messages as one of them and reads the result as another. `list` reads a listing together
 * with its total header, and `draft` fills in the body that a draft needs.
 */
import type { MessageRow, SecureMessage } from '../../entities/communications';
import { startTestService, type TestService } from '../../testing/client';

let service: TestService;
beforeAll(async () => {
  service = await startTestService();
});
beforeEach(() => service.ask('POST test/reset', {}));
afterAll(() => service.close());

type Person = Awaited<ReturnType<TestService['as']>>;

const list = async (person: Person, path: string) => {
  const { headers, body } = await person.ask(`GET api/v2/communication/${path}`);
  const rows: MessageRow[] = body;
  // The total comes from the header and counts everything found, while `ids` holds just the page
  // that was returned. Compare totals, not the length of `ids`, for long listings.
  return { total: Number(headers['x-total-count']), ids: rows.map((row) => row.discussion.id), rows };
};
/**
 * The content is spread last, so `draft: false` in it overrides the default and turns the same
 * body into a sending one.
 */
const draft = (content: object) => ({ draft: true, state: 'draft', recipients: [], subject: '', text: '', ...content });

test('the main user has three pages, and some of each kind', async () => {
  const ada = await service.as('ada.moreau');
  // These can run side by side because a listing, unlike opening a message, marks nothing as read.
  const totals = await Promise.all(
    ['all', 'unread', 'urgent', 'draft', 'archives', 'trashed'].map(async (path) => (await list(ada, path)).total),
  );
  expect(totals).toEqual([45, 5, 2, 2, 3, 3]);
  expect((await list(ada, 'all?folderId=51')).total).toBe(1);
  expect((await ada.ask('GET api/v2/badges')).body.messaging.communication.total).toBe(5);
  const counts = (await ada.ask('GET api/v2/messages/discussions/8006/comments_read')).body;
  // Whoever has opened a later comment counts for the earlier ones too, so the numbers can fall
  // from 5 to 0 along the discussion.
  expect(counts.map((count: { readCommentCount: number }) => count.readCommentCount)).toEqual([5, 3, 1, 0]);
  const { participants_count }: SecureMessage = (await ada.ask('GET api/v2/accounts/101/messages/8011')).body;
  expect(participants_count).toBe(130);
});

test('a draft is its author’s alone until it is sent, and stays as it was sent', async () => {
  const [ada, luc] = [await service.as('ada.moreau'), await service.as('luc.gagnon')];
  const { id } = (await ada.ask('POST api/v2/accounts/101/messages/', draft({}))).body;
  const content = { subject: 'Bed 4', text: 'Free now', recipients: [{ id: 102, type: 'account' }] };
  await ada.ask(`PUT api/v2/accounts/101/messages/${id}`, draft(content));
  // Until the draft is sent its participants hold the author alone, so for Luc it is not found
  // rather than forbidden.
  expect((await luc.ask(`GET api/v2/accounts/102/messages/${id}`)).status).toBe(404);

  await ada.ask(`PUT api/v2/accounts/101/messages/${id}`, draft({ ...content, draft: false }));
  expect((await list(luc, 'unread')).ids).toEqual([id]);
  expect((await ada.ask(`PUT api/v2/accounts/101/messages/${id}`, draft({ text: 'Late' }))).status).toBe(400);
  expect((await list(luc, 'all')).rows[0]?.lastComment.text).toBe('Free now');
});

test('what somebody does to a message changes it for them alone, for all the messages named or for none', async () => {
  const [ada, luc] = [await service.as('ada.moreau'), await service.as('luc.gagnon')];
  const change = (ids: number[], state: string) => ada.ask('PUT api/v2.1/accounts/101/messages', { ids, state });
  // One unknown id, 99, refuses the whole request before 8006 is touched.
  expect((await change([8006, 99], 'trashed')).status).toBe(404);
  await change([8006, 8033], 'trashed');
  // The three from the sample data, plus 8006 and 8033.
  expect((await list(ada, 'trashed')).total).toBe(5);
  expect((await list(luc, 'all')).ids).toContain(8006);
  // 8033 was archived before it was trashed, and that flag stayed set underneath.
  await ada.ask('PUT api/v2/accounts/101/messages/8033?state=untrashed');
  expect((await list(ada, 'archives')).ids).toContain(8033);
});

test('only the sender of a message without replies to all may comment on it', async () => {
  const [ada, ines] = [await service.as('ada.moreau'), await service.as('ines.caron')];
  const comment = { text: 'Thanks', attachment_ids: [], state: 'comment' };
  expect((await ada.ask('PUT api/1.1.6/accounts/101/messages/8009', comment)).status).toBe(403);
  expect((await ines.ask('PUT api/1.1.6/accounts/105/messages/8009', comment)).body.text).toBe('Thanks');
});

test('an answer to one’s own message stands where the badge counts it', async () => {
  const [ada, luc] = [await service.as('ada.moreau'), await service.as('luc.gagnon')];
  const count = async () => (await ada.ask('GET api/v2/badges')).body.messaging.communication.total;
  const before = await count();
  const content = { subject: 'Bed 4', text: 'Free now', recipients: [{ id: 102, type: 'account' }] };
  const { id } = (await ada.ask('POST api/v2/accounts/101/messages', content)).body;
  // So far it holds nothing but Ada's own words, so it isn't received mail for her.
  expect((await list(ada, 'inbox')).ids).not.toContain(id);
  const comment = { text: 'Thanks', attachment_ids: [], state: 'comment' };
  await luc.ask(`PUT api/1.1.6/accounts/102/messages/${id}`, comment);
  expect(await count()).toBe(before + 1);
  expect((await list(ada, 'unread')).total).toBe(before + 1);
  // Luc's answer is now the latest comment of all, and listings put the latest first.
  expect((await list(ada, 'inbox')).ids[0]).toBe(id);
});

test.each([{ subject: 5 }, { subject: {} }, { text: 5 }, { recipients: [null] }, { attachment_ids: '' }])(
  'a message with %j is refused, and nobody’s mailbox suffers',
  async (damage) => {
    const [ada, luc] = [await service.as('ada.moreau'), await service.as('luc.gagnon')];
    const content = { subject: 'Bed 4', text: 'Free now', recipients: [{ id: 102, type: 'account' }] };
    expect((await ada.ask('POST api/v2/accounts/101/messages', { ...content, ...damage })).status).toBe(400);
    // The search reads subject and texts of each message in Luc's mailbox, so a damaged one that
    // had been stored could make it fail.
    expect((await luc.ask('GET api/v2/communication/all?query=bed')).status).toBe(200);
  },
);
