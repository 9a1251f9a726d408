import type { Moment } from 'moment-timezone';
import { t } from '../../i18n';
import { Account } from '../../models/account';
import { Attachment } from '../../models/attachment';
import { type Json, parseList, parseTime, pick, recordOf } from '../../models/record';
import type { Message } from './message';

interface CommentFields {
  id?: number;
  createdAt?: Moment;
  /** HTML; plain in a draft. */
  text?: string;
  /** Its author. */
  account?: Account;
  attachments: Attachment[];
  richText: boolean;
}

/** What begins a forwarded text, in either language. */
const forwardedHeader = /\*\*\/? (?:Début du message transféré|Beginning of the forwarded message) \*\*/g;

/** One post inside a secure message. */
export class Comment extends recordOf<CommentFields>({
  id: undefined,
  createdAt: undefined,
  text: undefined,
  account: undefined,
  attachments: [],
  richText: false,
}) {
  /** Who speaks: the author, or the group in whose name they write. */
  isFrom(viewer: Account | undefined, message?: Message) {
    const own = !!viewer && Account.areEquals(viewer, this.account);
    const inGroupsName = message?.group && (message.postedAsGroup || !own);
    return (inGroupsName ? message.group?.name : this.account?.displayName()) ?? '';
  }

  static parse(json: Json) {
    const header = `** ${t('communications.forwardedMessageHeader')} **`;
    return new Comment({
      id: json.id,
      createdAt: parseTime(pick(json, 'created_at', 'createdAt')),
      text: json.text?.replace(forwardedHeader, () => header),
      account: json.account ? Account.parse(json.account) : undefined,
      attachments: parseList(json.attachments, Attachment.parse),
      richText: !!pick(json, 'rich_text', 'richText'),
    });
  }
}
