import { displayDate, t } from '../../../i18n';
import { htmlPieces, withoutContent } from '../../../main/components/text/html';
import { escapeHtml } from '../../../main/components/text/links';
import type { Account } from '../../../models/account';
import type { Comment } from '../comment';
import type { Message } from '../message';
import { participantsText } from '../participantsText';

/** Between whom the message was. Others read it too, so the user is named. */
export const recipientLabel = (message: Message, account: Account) =>
  participantsText(message, account, account.displayName());

/**
 * Received HTML that can stand in other HTML: it closes nothing but what it has opened, and leaves nothing open. Else it
 * could end the quote, and go on in the forwarder's name.
 */
export function enclosedHtml(html: string) {
  const open: string[] = [];
  const close = (from: number) =>
    open
      .splice(from)
      .reverse()
      .map((tag) => `</${tag}>`)
      .join('');
  const pieces = html.replaceAll('<!--', '&lt;!--').matchAll(htmlPieces);
  const enclosed = Array.from(pieces, ([piece, closing, name]) => {
    if (!name) return piece === '<' ? '&lt;' : piece;
    const tag = name.toLowerCase();
    if (closing) return open.includes(tag) ? close(open.lastIndexOf(tag)) : '';
    if (!withoutContent.has(tag)) open.push(tag);
    return piece;
  });
  return enclosed.join('') + close(0);
}

const line = (label: 'from' | 'date' | 'subject' | 'to' | 'attachment' | 'attachments', text: string) =>
  `${t(`communications.labels.${label}`)}: ${escapeHtml(text)}`;

/** The comments as one quote, which follows what the forwarder writes. */
export function concatenateComments(message: Message, comments: Comment[], account: Account, recipients: string) {
  const blocks = comments.map((comment, index) => {
    const sender = message.postedAsGroup ? (message.group?.name ?? '') : comment.isFrom(account, message);
    const date = comment.createdAt && displayDate('short_day_month_date_year_hour_minute', comment.createdAt);
    const files = comment.attachments.map(({ file, name }) => file ?? name ?? '');
    return [
      line('from', sender),
      line('date', date ?? ''),
      ...(index === 0 && message.topic ? [line('subject', message.topic)] : []),
      ...(index === 0 ? [line('to', recipients)] : []),
      '',
      enclosedHtml(comment.text ?? ''),
      ...(files.length > 0 ? ['', line(files.length > 1 ? 'attachments' : 'attachment', files.join(', '))] : []),
    ].join('<br>');
  });
  const header = `<strong>** ${t('communications.labels.beginning_forwarded_message')} **</strong>`;
  return `<blockquote>${header}<br>${blocks.join('<br><br>')}</blockquote>`;
}
