import { createReducer } from '@reduxjs/toolkit';
import type { Attachment } from '../models/attachment';
import type { Post } from './post';

/** The article that the user is proposing. */
interface PendingPost {
  description: string;
  linkUrl: string;
  imageUrl: string;
  excerpt: string;
  /** Absent until the link has been summarised. */
  title?: string;
  /** A picture of the user's in place of the link's. */
  attachment?: Attachment;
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

export const defaultCommunityState: CommunityState = {
  fetching: false,
  showSuccess: false,
  showError: false,
  emails: ['', '', ''],
  page: 1,
  language: 'en',
  posts: [],
  showOptions: false,
  post: {
    description: '',
    linkUrl: '',
    imageUrl: '',
    excerpt: '',
    title: undefined,
    attachment: undefined,
    canAddAttachment: false,
    giveCredit: false,
  },
};

export const communityReducer = createReducer(defaultCommunityState, () => {});
