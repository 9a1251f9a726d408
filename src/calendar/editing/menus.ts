import { t } from '../../i18n';
import type { TolvixGlyph } from '../../main/components/icons/glyphs';
import { BottomMenuDialog } from '../../main/components/overlays/BottomMenuDialog';
import { RecurrencesAnswerKind } from './eventChanges';

// What the user is asked before a change is sent.

const actions = {
  accept: { text: 'calendar.event.accept', icon: 'check_circle' },
  decline: { text: 'calendar.event.decline', icon: 'close_circle' },
  delete: { text: 'calendar.event.delete', icon: 'trash' },
  modify: { text: undefined, icon: 'check_circle' },
} as const satisfies Record<string, { text?: string; icon: TolvixGlyph }>;

/** Asks which occurrences of a series something is done to. */
export function askForOccurrences(
  action: keyof typeof actions,
  onChosen: (kind: RecurrencesAnswerKind) => void,
  kinds = Object.values(RecurrencesAnswerKind),
) {
  const { text, icon } = actions[action];
  BottomMenuDialog.show({
    title: text
      ? t('calendar.event.recurringEvent', { action: `${t(text).toLowerCase()} :` })
      : t('recurrences.applyModifications'),
    withIcon: true,
    options: [
      ...kinds.map((kind) => ({ title: t(`recurrences.${kind}`), icon, onPress: () => onChosen(kind) })),
      { title: t('calendar.cancel'), icon: 'close' as const },
    ],
  });
}

export function askToNotify(title: string, onChosen: (notify: boolean) => void) {
  BottomMenuDialog.show({
    title,
    withIcon: true,
    options: [
      { title: t('event.notify'), icon: 'envelope', onPress: () => onChosen(true) },
      { title: t('event.no'), icon: 'envelopeDoNotNotify', onPress: () => onChosen(false) },
      { title: t('calendar.cancel'), icon: 'close' },
    ],
  });
}
