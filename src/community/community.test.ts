/*
 * Runs the community actions on a store while `playService` answers, then checks
 * `state.community`. A test sets `service.answers` by request line, dispatches, and reads the
 * state or the requests kept in `service.asked`. Races are made with `service.hold`, which keeps
 * an answer back until the function it returned is called. The last test needs no store, as it
 * checks only the host that `Post` draws from a link.
 */
import { files } from '../main/platform/files';
import { playService, signedInStore } from '../main/testing/service';
import { fetchPosts, likePost, loadMorePosts, sendPost, setPostAttachment, setPostLink } from './communityActions';
import { togglePostGiveCredit } from './communityState';
import { Post } from './post';

const service = playService();
/**
 * These are the keys under which answers are set. The cast is needed because `map` and `concat`
 * give a plain `string[]`, which says nothing of its length.
 */
const [posts, propose, scrape] = ['GET', 'POST']
  .map((method) => `${method} api/v2/community/posts`)
  .concat('POST api/v2/community/scrape') as [string, string, string];
const page = (...ids: number[]) => ({ communityPosts: ids.map((id) => ({ id })) });
/**
 * The title also names the image, so a test can tell whose summary arrived.
 */
const summary = (title: string) => ({ title, excerpt: 'Today', imageUrl: `https://news.example.org/${title}.png` });

let store: ReturnType<typeof signedInStore>;
const community = () => store.getState().community;
const ids = () => community().posts.map(({ id }) => id);
// No posts or half-written article carry over. The `latest()` guards in communityActions belong to
// the module and outlive the store.
beforeEach(() => {
  store = signedInStore();
});

test('pages follow each other, and another language begins again', async () => {
  // Each page ends with 9, so the pages [1, 9], [2, 9] and [3, 9] must join to [1, 9, 2, 3]
  // without repeating it.
  service.answers = { [posts]: ({ query }: { query: { page?: string } }) => page(Number(query.page), 9) };
  await store.dispatch(fetchPosts('en'));
  await store.dispatch(loadMorePosts());
  await store.dispatch(loadMorePosts());
  expect([ids(), community().page]).toEqual([[1, 9, 2, 3], 3]);

  // Page 4 of the former language arrives after the new feed. If it were taken, the ids would be
  // [1, 9, 4] and the page 2.
  const late = service.hold(posts);
  const former = store.dispatch(loadMorePosts());
  await store.dispatch(fetchPosts('fr'));
  late(page(4));
  await former;
  expect([ids(), community().page]).toEqual([[1, 9], 1]);
  expect(service.asked.at(-1)?.query).toEqual({ page: '1', locale: 'fr', status: 'published' });
});

test('a refused proposal stays as written; accepted, it goes and the account’s language is loaded', async () => {
  service.answers = { [scrape]: summary('1'), [propose]: 500, [posts]: page(1) };
  await store.dispatch(setPostLink('https://news.example.org/1'));
  store.dispatch(togglePostGiveCredit());
  await store.dispatch(sendPost());
  expect(community()).toMatchObject({ showError: true, post: { title: '1' } });

  service.answers[propose] = {};
  await store.dispatch(sendPost());
  // Equal bodies prove that the refusal changed nothing in the pending article.
  const [first, second] = service.asked.filter(({ line }) => line === propose).map(({ body }) => body);
  expect(second).toEqual(first);
  expect(second).toMatchObject({
    link_url: 'https://news.example.org/1',
    give_credit: true,
    image_url: 'https://news.example.org/1.png',
  });
  expect(second).not.toHaveProperty('public_attachment_id');
  expect(community()).toMatchObject({ showSuccess: true, post: { title: undefined, linkUrl: '' } });
});

test('a link is proposed with its own summary or with none', async () => {
  service.answers = { [scrape]: summary('2') };
  const late = service.hold(scrape);
  const former = store.dispatch(setPostLink('https://news.example.org/1'));
  await store.dispatch(setPostLink('https://news.example.org/2'));
  late(summary('1'));
  await former;
  expect(community().post.title).toBe('2');

  // An excerpt without a title counts as a failure.
  service.answers = { [scrape]: { excerpt: 'x' } };
  await store.dispatch(setPostLink('https://news.example.org/3'));
  expect(community()).toMatchObject({ showError: true, post: { title: undefined, imageUrl: '' } });
});

test('a picture goes with the link that it was chosen for', async () => {
  service.answers = { [scrape]: summary('1') };
  jest.spyOn(files, 'upload').mockResolvedValue({ status: 200, body: '{"publicAttachment":{"id":5}}' });
  const picture = { fileName: 'ward.jpg', type: 'image/jpeg', uri: 'file:///ward.jpg' };
  await store.dispatch(setPostLink('https://news.example.org/1'));
  await store.dispatch(setPostAttachment(picture));
  expect(community().post.attachment?.id).toBe(5);

  // This call notes the first link before the next line sets the second, so its upload returns to
  // another link and is dropped. The picture with id 5 goes when the new summary arrives.
  const late = store.dispatch(setPostAttachment(picture));
  await Promise.all([store.dispatch(setPostLink('https://news.example.org/2')), late]);
  expect(community().post.attachment).toBeUndefined();
});

test('a like shows once the service has it', async () => {
  // The like has no answer here, so it fails without marking the post.
  service.answers = { [posts]: page(1, 2) };
  await store.dispatch(fetchPosts('en'));
  await store.dispatch(likePost(new Post({ id: 2 })));
  expect(community().posts.map(({ liked }) => liked)).toEqual([false, false]);
  service.answers = { 'POST api/v2/community/posts/2/like': {} };
  await store.dispatch(likePost(new Post({ id: 2 })));
  expect(community().posts.map(({ liked }) => liked)).toEqual([false, true]);
});

// In the fourth row the part before the @ is a user name and password. In the fifth the @ follows
// the ?, so it belongs to the query.
test.each([
  ['a://b.c:8/d', 'b.c'],
  ['b.c/d', 'b.c'],
  ['https://www.news.example.org/1', 'news.example.org'],
  ['https://news.example.org:1@elsewhere.example/', 'elsewhere.example'],
  ['https://elsewhere.example?@news.example.org', 'elsewhere.example'],
])('%s leads to %s', (linkUrl, host) => {
  expect(new Post({ linkUrl }).displayLink).toBe(host);
});
