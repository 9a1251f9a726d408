import type { Translated } from './table';

/** What screen readers say of controls that show only a pictogram. */
export const en = {
  spoken: {
    back: 'Back',
    menu: 'Menu',
    send: 'Send',
    clear: 'Clear',
    moreOptions: 'More options',
  },
};

export const fr: Translated<typeof en> = {
  spoken: {
    back: 'Retour',
    menu: 'Menu',
    send: 'Envoyer',
    clear: 'Effacer',
    moreOptions: 'Plus d’options',
  },
};
