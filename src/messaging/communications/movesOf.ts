/*
 * Picks the two moves offered for a message; trashed outranks archived, so one that is both gets
 * untrash and delete, and its archived flag counts again only once it is out of the trash.
 */
import { t } from '../../i18n';
import type { Message } from './message';

/** What takes the message out of its list. */
export function movesOf({ archived, trashed }: Message) {
  if (trashed) {
    return [
      { kind: 'untrash', icon: 'recent', label: t('communications.restore') },
      { kind: 'delete', icon: 'trash', label: t('communications.delete') },
    ] as const;
  }
  const archive = archived
    ? ({ kind: 'unarchive', icon: 'unarchive', label: t('messaging.information.unarchive') } as const)
    : ({ kind: 'archive', icon: 'archives', label: t('messaging.information.archive') } as const);
  return [archive, { kind: 'trash', icon: 'trash', label: t('messaging.information.delete') }] as const;
}
