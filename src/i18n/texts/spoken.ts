import type { Translated } from './table';

/** What screen readers say of controls that show only a pictogram. */
export const en = {
  spoken: {
    back: 'Back',
    menu: 'Menu',
    send: 'Send',
    clear: 'Clear',
    previousMonth: 'Previous month',
    nextMonth: 'Next month',
    previousWeek: 'Previous week',
    nextWeek: 'Next week',
    showMonth: 'Show the month',
    showWeek: 'Show the week',
    minuteEarlier: 'One minute earlier',
    minuteLater: 'One minute later',
    moreOptions: 'More options',
    add: 'Add',
    takePicture: 'Take a picture',
    takeAnotherPicture: 'Take another picture',
    switchCamera: 'Switch camera',
    zoomIn: 'Zoom in',
    zoomOut: 'Zoom out',
    recordAudio: 'Record a message',
  },
};

export const fr: Translated<typeof en> = {
  spoken: {
    back: 'Retour',
    menu: 'Menu',
    send: 'Envoyer',
    clear: 'Effacer',
    previousMonth: 'Mois précédent',
    nextMonth: 'Mois suivant',
    previousWeek: 'Semaine précédente',
    nextWeek: 'Semaine suivante',
    showMonth: 'Afficher le mois',
    showWeek: 'Afficher la semaine',
    minuteEarlier: 'Une minute plus tôt',
    minuteLater: 'Une minute plus tard',
    moreOptions: 'Plus d’options',
    add: 'Ajouter',
    takePicture: 'Prendre une photo',
    takeAnotherPicture: 'Prendre une autre photo',
    switchCamera: 'Changer de caméra',
    zoomIn: 'Agrandir',
    zoomOut: 'Réduire',
    recordAudio: 'Enregistrer un message',
  },
};
