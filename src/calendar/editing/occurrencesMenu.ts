import { t } from '../../i18n';
import type { TolvixGlyph } from '../../main/components/icons/glyphs';
import { BottomMenuDialog } from '../../main/components/overlays/BottomMenuDialog';
import { RecurrencesAnswerKind } from './eventChanges';

const actions = {
  accept: { text: 'calendar.event.accept', icon: 'check_circle' },
  decline: { text: 'calendar.event.decline', icon: 'close_circle' },
  delete: { text: 'calendar.event.delete', icon: 'trash' },
} as const satisfies Record<string, { text: string; icon: TolvixGlyph }>;

/** Asks which occurrences of a series something is done to. */
export function askForOccurrences(action: keyof typeof actions, onChosen: (kind: RecurrencesAnswerKind) => void) {
  const { text, icon } = actions[action];
  BottomMenuDialog.show({
    title: t('calendar.event.recurringEvent', { action: `${t(text).toLowerCase()} :` }),
    withIcon: true,
    options: [
      ...Object.values(RecurrencesAnswerKind).map((kind) => ({
        title: t(`recurrences.${kind}`),
        icon,
        onPress: () => onChosen(kind),
      })),
      { title: t('calendar.cancel'), icon: 'close' as const },
    ],
  });
}
