/*
 * Carries the community's requests to the service and reports their outcome to `communityReducer`.
 * Loading, sending and summarising first dispatch a requested action, then await `CommunityAPI`
 * and dispatch success or failure. A like is marked only on success, and its failure leaves no
 * trace. Answers overtaken by a newer request of the same kind are dropped, and an accepted
 * proposal ends by loading the feed from page 1.
 */
import type { LocalFile } from '../main/platform/files';
import { latest } from '../main/rest/latest';
import { getUserToken } from '../main/session/authenticationState';
import { communityWelcomeClosed, getSessionAccount } from '../main/session/sessionState';
import type { AsyncAction } from '../main/store/action';
import { Attachment } from '../models/attachment';
import { parseList } from '../models/record';
import { CommunityAPI } from './CommunityAPI';
import {
  attachmentSet,
  linkRequested,
  linkSet,
  linkSummarised,
  morePostsFetched,
  morePostsRequested,
  postLiked,
  postSent,
  postsFetched,
  postsRequested,
  postUnliked,
  requestFailed,
  sendRequested,
} from './communityState';
import { Post } from './post';

/**
 * Each call returns a check that holds until the next call. There are two guards so that a new
 * link doesn't cancel a page that is loading, or the reverse.
 */
const newFeed = latest();
const newLink = latest();

const loadPage =
  (page: number, fetched: typeof postsFetched | typeof morePostsFetched): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const isLatest = newFeed();
    try {
      // The language comes from the state, so further pages stay in the one that `fetchPosts` set.
      const { language } = getState().community;
      const { communityPosts } = await CommunityAPI.fetchPosts(getUserToken(getState()), page, language);
      if (isLatest()) dispatch(fetched(parseList(communityPosts, Post.parse)));
    } catch {
      if (isLatest()) dispatch(requestFailed());
    }
  };

export const fetchPosts =
  (language: string): AsyncAction<Promise<void>> =>
  (dispatch) => {
    // This must come before `loadPage`, which reads the language from the state.
    dispatch(postsRequested(language));
    return dispatch(loadPage(1, postsFetched));
  };

export const loadMorePosts = (): AsyncAction<Promise<void>> => (dispatch, getState) => {
  dispatch(morePostsRequested());
  // Two calls made before an answer both ask for the same page. Only the later one counts, so the
  // page rises by one.
  return dispatch(loadPage(getState().community.page + 1, morePostsFetched));
};

const changeLike =
  (
    post: Post,
    send: typeof CommunityAPI.likePost,
    done: typeof postLiked | typeof postUnliked,
  ): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    try {
      await send(getUserToken(getState()), post.id);
      dispatch(done(post));
    } catch {}
  };
export const likePost = (post: Post) => changeLike(post, CommunityAPI.likePost, postLiked);
export const unlikePost = (post: Post) => changeLike(post, CommunityAPI.unlikePost, postUnliked);

/** Proposes the article. A refused one stays as it was written. */
export const sendPost = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  dispatch(sendRequested());
  // Without an account this is undefined, and the feed is then loaded in English.
  const language = getSessionAccount(getState())?.getLanguage();
  try {
    await CommunityAPI.sendPost(getUserToken(getState()), getState().community.post, language);
  } catch {
    dispatch(requestFailed());
    return;
  }
  // This stands outside the `try`, so trouble with the reload can't be taken for a refusal of the
  // article.
  dispatch(postSent());
  await dispatch(fetchPosts(language ?? 'en'));
};

/** Asks for the title, text and picture of a page. Only those of the latest link count. */
export const scrapeLinkUrl =
  (url: string): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const isLatest = newLink();
    dispatch(linkRequested());
    try {
      const { title, excerpt = '', imageUrl = '' } = await CommunityAPI.scrapeLinkUrl(getUserToken(getState()), url);
      // Without a title there is nothing to propose, so the request counts as failed even if an
      // excerpt came.
      if (isLatest()) dispatch(title ? linkSummarised({ title, excerpt, imageUrl }) : requestFailed());
    } catch {
      if (isLatest()) dispatch(requestFailed());
    }
  };

export const setPostLink =
  (url: string): AsyncAction<Promise<void>> =>
  (dispatch) => {
    dispatch(linkSet(url));
    return dispatch(scrapeLinkUrl(url));
  };

/** Fails when the picture can't be uploaded. It belongs to the link that it was chosen for. */
export const setPostAttachment =
  (file: LocalFile): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    // Noted before the upload, because the user may change the link meanwhile. A picture chosen
    // for link 1 is dropped if link 2 is set when the upload ends.
    const { linkUrl } = getState().community.post;
    const { publicAttachment } = await CommunityAPI.storePublicAttachment(getUserToken(getState()), file);
    if (getState().community.post.linkUrl === linkUrl) dispatch(attachmentSet(Attachment.parse(publicAttachment)));
  };

/** Nobody waits for the service. */
export const closeCommunityWelcome = (): AsyncAction => (dispatch, getState) => {
  const account = getSessionAccount(getState());
  // The `catch` keeps a failure from becoming an unhandled rejection. The welcome closes on this
  // side either way.
  if (account) CommunityAPI.closeCommunityWelcome(getUserToken(getState()), account).catch(() => {});
  dispatch(communityWelcomeClosed());
};
