/*
 * Models a shared article and builds it from the service's JSON through `Post.parse`. The host is
 * worked out from `linkUrl` at each reading, and `descriptionIsLink` relies on it.
 */
import type { Moment } from 'moment-timezone';
import { Account } from '../models/account';
import { Attachment } from '../models/attachment';
import { type Json, parseTime, pick, recordOf } from '../models/record';

interface PostFields {
  id?: number;
  description?: string;
  title?: string;
  excerpt?: string;
  language?: string;
  linkUrl?: string;
  /** By the user. */
  liked: boolean;
  publishedAt?: Moment;
  createdAt?: Moment;
  giveCredit: boolean;
  suggestedBy?: Account;
  attachmentWasUploaded: boolean;
  createdBy?: Account;
  publicAttachment?: Attachment;
}

/** One article that the community shares. */
export class Post extends recordOf<PostFields>({
  id: undefined,
  description: undefined,
  title: undefined,
  excerpt: undefined,
  language: undefined,
  linkUrl: undefined,
  liked: false,
  publishedAt: undefined,
  createdAt: undefined,
  giveCredit: false,
  suggestedBy: undefined,
  attachmentWasUploaded: false,
  createdBy: undefined,
  publicAttachment: undefined,
}) {
  /** The host of the link, without what may stand before or behind it: that isn't where it leads. */
  get displayLink() {
    // The scheme goes first, or its slashes would end the host. The path and query must go before
    // an @ is looked for, as one may stand in them.
    const [host = ''] = (this.linkUrl ?? '').replace(/^[^/]*:\/\//, '').split(/[/?#\\]/);
    return host
      .replace(/^.*@/, '')
      .replace(/:.*$/, '')
      .replace(/^www\./, '');
  }

  get descriptionIsLink() {
    // The first check is needed because every string includes the empty one.
    return !!this.displayLink && !!this.description?.includes(this.displayLink);
  }

  static parse(json: Json) {
    // The raw fields are spread first, so that the converted ones below replace them.
    return new Post({
      ...json,
      liked: !!json.liked,
      giveCredit: !!json.giveCredit,
      attachmentWasUploaded: !!json.attachmentWasUploaded,
      publishedAt: parseTime(json.publishedAt),
      createdAt: parseTime(pick(json, 'created_at', 'createdAt')),
      suggestedBy: json.suggestedBy && Account.parse(json.suggestedBy),
      createdBy: json.createdBy && Account.parse(json.createdBy),
      publicAttachment: json.publicAttachment && Attachment.parse(json.publicAttachment),
    });
  }
}
