/*
 * Answers community requests with posts made up from their ids, so the same id gives the same
 * title, language and link each time. Only likes are kept in the store, and they are read back
 * whenever a post is built for the asker.
 */
import { person } from '../contacts/people';
import type { Post } from '../entities/support';
import { invalid, notFound } from '../frame/failure';
import type { Requests, ServiceRequest } from '../frame/request';
import { timeText } from '../frame/time';

const english = 30;
const french = 5;
const day = 86_400_000;

/** The pages that can be summarised: nothing is fetched. */
const pages = new Map(
  [1, 2, 3].map((number) => [
    `https://news.example.org/${number}`,
    { title: `News ${number}`, excerpt: 'What happened today', imageUrl: `https://news.example.org/${number}.png` },
  ]),
);

/**
 * Ids 1 to 30 are English and 31 to 35 French, so changing the first count moves the boundary.
 */
const languageOf = (id: number) => (id <= english ? 'en' : 'fr');

function post(request: ServiceRequest, id: number): Post {
  const { store, me } = request;
  const author = person(request, store.account(101));
  // Post 1 is one day old and post 35 is 35 days old, so ascending ids list the newest first.
  const at = timeText(store.clock.now() - id * day);
  return {
    id,
    title: languageOf(id) === 'en' ? `Letter ${id}` : `Lettre ${id}`,
    description: '',
    excerpt: '',
    language: languageOf(id),
    linkUrl: `https://www.letters.example.org/${id}`,
    liked: store.likes.has(`${me.id} ${id}`),
    publishedAt: at,
    createdAt: at,
    giveCredit: false,
    suggestedBy: author,
    createdBy: author,
    attachmentWasUploaded: false,
    publicAttachment: null,
  };
}

function changeLike(request: ServiceRequest, change: 'add' | 'delete') {
  const id = request.id('post');
  // Checked before the store is touched, so that no like is kept for an id outside 1 to 35.
  if (id < 1 || id > english + french) throw notFound();
  // The key must be spelled exactly as where a post looks up its like.
  request.store.likes[change](`${request.me.id} ${id}`);
}

export const communityRequests: Requests = {
  'GET api/v2/community/posts': (request): { communityPosts: Post[] } => {
    const ids = Array.from({ length: english + french }, (_, index) => index + 1);
    // A locale other than en or fr matches nothing and gives an empty list.
    const found = ids.filter((id) => languageOf(id) === request.text('locale'));
    return { communityPosts: request.page(found).map((id) => post(request, id)) };
  },

  // A proposal: nobody publishes it here.
  'POST api/v2/community/posts': (request) => {
    if (!request.body<{ title: string }>().title) throw invalid();
  },

  'POST api/v2/community/posts/{post}/like': (request) => changeLike(request, 'add'),
  'POST api/v2/community/posts/{post}/unlike': (request) => changeLike(request, 'delete'),

  'POST api/v2/community/scrape': (request) => pages.get(request.body<{ url: string }>().url ?? '') ?? {},
};
