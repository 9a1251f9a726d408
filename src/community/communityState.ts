/*
 * Keeps the feed, the article being proposed and the invited addresses in one slice, together with
 * the actions that change them. Requests made in communityActions set `fetching` when they begin,
 * and their success or failure clears it; edits by the user apply at once. The feed, a sending and
 * a link summary share `fetching` and `showError`. Reducers assign to `state` directly, which is
 * allowed because `createReducer` hands them an Immer draft.
 */
import { createReducer } from '@reduxjs/toolkit';
import { joinPages } from '../main/rest/latest';
import { action } from '../main/store/action';
import type { Attachment } from '../models/attachment';
import type { Post } from './post';

/** The article that the user is proposing. */
export interface PendingPost {
  description: string;
  linkUrl: string;
  imageUrl: string;
  excerpt: string;
  /** Absent until the link has been summarised. */
  title?: string;
  /** A picture of the user's in place of the link's. */
  attachment?: Attachment;
  /**
   * Becomes true when the link's picture is cleared, and false again as soon as a summary is asked
   * for.
   */
  canAddAttachment: boolean;
  /** The user is named as the one who proposed it. */
  giveCredit: boolean;
}

export interface CommunityState {
  fetching: boolean;
  /** The service has taken the article proposed last. */
  showSuccess: boolean;
  /** The last request failed. */
  showError: boolean;
  /** Whom the user invites. */
  emails: [string, string, string];
  /** The last page loaded. */
  page: number;
  /** The language of the articles loaded. */
  language: string;
  posts: Post[];
  showOptions: boolean;
  post: PendingPost;
}

/**
 * One object serves every reset. Later edits don't alter it, since Immer copies what a reducer
 * changes.
 */
const emptyPost: PendingPost = {
  description: '',
  linkUrl: '',
  imageUrl: '',
  excerpt: '',
  title: undefined,
  attachment: undefined,
  canAddAttachment: false,
  giveCredit: false,
};

export const defaultCommunityState: CommunityState = {
  fetching: false,
  showSuccess: false,
  showError: false,
  emails: ['', '', ''],
  page: 1,
  language: 'en',
  posts: [],
  showOptions: false,
  post: emptyPost,
};

/**
 * The fields returned here lie on the action itself, so the reducer takes `{ language }` from it
 * and not from a `payload`.
 */
export const postsRequested = action('community/FETCH_POSTS_REQUEST', (language: string) => ({ language }));
export const postsFetched = action('community/FETCH_POSTS_SUCCESS', (posts: Post[]) => ({ posts }));
export const morePostsRequested = action('community/LOAD_MORE_POSTS_REQUEST');
export const morePostsFetched = action('community/LOAD_MORE_POSTS_SUCCESS', (posts: Post[]) => ({ posts }));
/** Whatever was asked for. */
export const requestFailed = action('community/REQUEST_FAILURE');
export const postLiked = action('community/LIKE_POST_SUCCESS', (post: Post) => ({ post }));
export const postUnliked = action('community/UNLIKE_POST_SUCCESS', (post: Post) => ({ post }));
export const sendRequested = action('community/SEND_POST_REQUEST');
export const postSent = action('community/SEND_POST_SUCCESS');
export const linkRequested = action('community/SCRAPE_LINK_REQUEST');
export const linkSummarised = action(
  'community/SCRAPE_LINK_SUCCESS',
  (summary: Pick<PendingPost, 'excerpt' | 'imageUrl' | 'title'>) => ({ summary }),
);

// What the user does to the article being proposed.
export const linkSet = action('community/SET_POST_LINK', (linkUrl: string) => ({ linkUrl }));
export const setPostDescription = action('community/SET_POST_DESCRIPTION', (description: string) => ({ description }));
export const attachmentSet = action('community/SET_POST_ATTACHMENT', (attachment: Attachment) => ({ attachment }));
export const clearPostImage = action('community/CLEAR_POST_IMAGE');
export const clearPostPreview = action('community/CLEAR_POST_EXCERPT');
export const clearPostAttachment = action('community/CLEAR_POST_ATTACHMENT');
export const togglePostGiveCredit = action('community/TOGGLE_GIVE_CREDIT');
export const clearFullSuggestionPost = action('community/RESET_POST');

export const resetEmails = action('community/RESET_EMAILS');
/**
 * The key is a position in `emails`, and its type keeps it within the three.
 */
export const setEmail = action('community/ON_EMAIL_EDIT', (key: 0 | 1 | 2, value: string) => ({ key, value }));

export const communityReducer = createReducer(defaultCommunityState, (builder) => {
  // Clears the outcome of the former request, so that an old success or error isn't shown beside a
  // new attempt.
  const begin = (state: CommunityState) => {
    Object.assign(state, { fetching: true, showSuccess: false, showError: false });
  };
  const like =
    (liked: boolean) =>
    (state: CommunityState, { post }: { post: Post }) => {
      // The whole held post gives way to the one passed in, so its other fields come from the
      // caller too. Posts are matched by id, and an id that isn't held changes nothing.
      state.posts = state.posts.map((held) => (held.id === post.id ? post.set('liked', liked) : held));
    };
  builder
    .addCase(postsRequested, (state, { language }) => {
      // The former posts stay until `postsFetched` replaces them. `showSuccess` stays as well,
      // because `sendPost` loads the feed right after `postSent` and its success must still be
      // seen.
      Object.assign(state, { fetching: true, language, page: 1 });
    })
    .addCase(postsFetched, (state, { posts }) => {
      Object.assign(state, { fetching: false, posts });
    })
    .addCase(morePostsRequested, begin)
    .addCase(morePostsFetched, (state, { posts }) => {
      // A post may come again on the next page when the feed has shifted. Joining [1, 9] with [2,
      // 9] gives [1, 9, 2].
      state.posts = joinPages(state.posts, posts, ({ id }) => id);
      // Raised only on success, so a page that failed is asked for again.
      state.page += 1;
      state.fetching = false;
    })
    .addCase(requestFailed, (state) => {
      // Posts, page and pending article are left alone, so the user can try again with what was
      // there.
      Object.assign(state, { fetching: false, showError: true });
    })
    .addCase(postLiked, like(true))
    .addCase(postUnliked, like(false))
    .addCase(sendRequested, begin)
    .addCase(postSent, (state) => {
      // Only an accepted article is emptied.
      Object.assign(state, { fetching: false, showSuccess: true, post: emptyPost });
    })
    .addCase(linkRequested, (state) => {
      state.fetching = true;
      state.post.canAddAttachment = false;
    })
    .addCase(linkSummarised, (state, { summary }) => {
      state.fetching = false;
      // The new summary brings its own picture, so the user's former one goes.
      Object.assign(state.post, summary, { attachment: undefined });
    })
    .addCase(linkSet, ({ post }, { linkUrl }) => {
      // The former link's summary doesn't tell of this one.
      Object.assign(post, { linkUrl, title: undefined, excerpt: '', imageUrl: '' });
    })
    .addCase(setPostDescription, ({ post }, { description }) => {
      post.description = description;
    })
    .addCase(attachmentSet, ({ post }, { attachment }) => {
      post.attachment = attachment;
    })
    .addCase(clearPostImage, ({ post }) => {
      // Removing the link's picture makes room for one of the user's. Title and excerpt stay.
      Object.assign(post, { imageUrl: '', canAddAttachment: true });
    })
    .addCase(clearPostPreview, ({ post }) => {
      // The title becomes empty and not undefined, which would mean that the link hasn't been
      // summarised yet.
      Object.assign(post, { title: '', excerpt: '', imageUrl: '' });
    })
    .addCase(clearPostAttachment, ({ post }) => {
      post.attachment = undefined;
    })
    .addCase(togglePostGiveCredit, ({ post }) => {
      post.giveCredit = !post.giveCredit;
    })
    .addCase(clearFullSuggestionPost, (state) => {
      // Drops the link, the description and the credit too, but leaves the feed and the outcome
      // flags.
      state.post = emptyPost;
    })
    .addCase(resetEmails, (state) => {
      // The flags go too, so no earlier outcome shows beside the empty fields.
      Object.assign(state, { emails: ['', '', ''], showSuccess: false, showError: false });
    })
    .addCase(setEmail, ({ emails }, { key, value }) => {
      emails[key] = value;
    });
});
