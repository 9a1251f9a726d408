import { t } from '../../i18n';
import { Account } from '../../models/account';
import type { Message } from './message';

/**
 * Between whom a message is: "You and Alma Rivard", "Alma Rivard and 4 others". The viewer is called "you", unless others
 * read it too.
 */
export function participantsText({ displayName, participantsCount, discussion }: Message, viewer?: Account, name = '') {
  if (participantsCount < 2) return '';
  const isSender = !!viewer && Account.areEquals(viewer, discussion.account);
  const you = t('communications.you');
  const first = isSender ? name || you : displayName;
  const other = isSender ? displayName : name || you.toLowerCase();
  const others = t('communications.others', { count: participantsCount - 1 });
  return `${first} ${t('communications.and')} ${participantsCount > 2 ? others : other}`;
}
