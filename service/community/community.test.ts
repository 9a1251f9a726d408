/*
 * Checks through requests to a running test service that likes belong to whoever asks and that the
 * locale selects the posts.
 */
import { startTestService, type TestService } from '../testing/client';

let service: TestService;
beforeAll(async () => {
  service = await startTestService();
});
afterAll(() => service.close());

test('posts come by language, with the asker’s own likes', async () => {
  const [ada, rosa] = [await service.as('ada.moreau'), await service.as('rosa.nilsen')];
  const liked = async (asker: typeof ada) => {
    const { body } = await asker.ask('GET api/v2/community/posts?page=1&locale=en&status=published');
    return body.communityPosts.filter((post: { liked: boolean }) => post.liked).map(({ id }: { id: number }) => id);
  };
  await rosa.ask('POST api/v2/community/posts/3/like');
  await ada.ask('POST api/v2/community/posts/2/unlike');
  // Ada must not see Rosa's like of post 3, and has none left after unliking post 2.
  expect([await liked(ada), await liked(rosa)]).toEqual([[], [3]]);
  const { body } = await ada.ask('GET api/v2/community/posts?page=1&locale=fr');
  // The French posts are those with ids 31 to 35.
  expect(body.communityPosts).toHaveLength(5);
});
