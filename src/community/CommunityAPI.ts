import { files, type LocalFile } from '../main/platform/files';
import { RequestAPI } from '../main/rest/requestApi';
import type { Account } from '../models/account';
import type { Json } from '../models/record';
import type { PendingPost } from './communityState';

const authorized = (token: string) => ({ Authorization: `Bearer ${token}` });

export const CommunityAPI = {
  fetchPosts: (token: string, page: number, language = 'en', status = 'published'): Promise<Json> =>
    RequestAPI.get('api/v2/community/posts', { page, locale: language, status }, authorized(token)),

  likePost: (token: string, id?: number) =>
    RequestAPI.post(`api/v2/community/posts/${id}/like`, undefined, authorized(token)),
  unlikePost: (token: string, id?: number) =>
    RequestAPI.post(`api/v2/community/posts/${id}/unlike`, undefined, authorized(token)),

  /** The user's own picture takes the place of the link's. */
  sendPost: (token: string, post: PendingPost, language = 'en') => {
    const { linkUrl, title, description, excerpt, giveCredit, attachment, imageUrl } = post;
    const picture = attachment ? { public_attachment_id: attachment.id } : imageUrl && { image_url: imageUrl };
    return RequestAPI.post('api/v2/community/posts', undefined, authorized(token), {
      link_url: linkUrl,
      language,
      title,
      description,
      excerpt,
      give_credit: giveCredit,
      attachment_was_uploaded: !!attachment,
      ...picture,
    });
  },

  scrapeLinkUrl: (token: string, url: string): Promise<Json> =>
    RequestAPI.post('api/v2/community/scrape', undefined, authorized(token), { url }),

  closeCommunityWelcome: (token: string, { id, firstName, lastName, kind }: Account) =>
    RequestAPI.put('api/v2/account', undefined, authorized(token), {
      id,
      firstName,
      lastName,
      kind,
      communityWelcomeClosed: true,
    }),

  storePublicAttachment: async (token: string, file: LocalFile): Promise<Json> => {
    const address = RequestAPI.getEndpoint('api/v2/public_attachments');
    const { status, body } = await files.upload(address, authorized(token), { linked_model: 'community' }, file);
    if (status < 200 || status > 299) throw { status, error: body };
    return JSON.parse(body);
  },
};
