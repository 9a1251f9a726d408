import type { Translated } from './table';

export const en = {
  sharedMessaging: {
    statusPreferences: 'Modify your status',
    editStatus: 'Edit status',
    textToShow: 'Text to show (50 carac. max)',
    singleUsedRecently: 'Used recently',
    multipleUsedRecently: 'Used recently',
    multiSelectionItems: { zero: '', one: '1 selection', other: '{{count}} selections' },
    multiSelectionNoOptionsAvailable: 'No action available with the selection',
    accountStatusType: { online: 'Online', offline: 'Offline', hidden: 'Offline', absent: 'Absent', busy: 'Busy' },
    audio: {
      startRecording: 'Press to start recording',
      listenToAudio: 'Listen to the audio file',
      sendingFile: 'Sending audio file...',
    },
    betaCard: {
      description:
        'Some participants of {{type}} no longer have access to the conversation, as they have switched to the new Secure Messaging (Beta).',
      groupType: 'this group',
      listType: 'this list',
      seeUsers: 'See participants',
    },
  },
};

export const fr: Translated<typeof en> = {
  sharedMessaging: {
    statusPreferences: 'Modifier votre statut',
    editStatus: 'Modifier le statut',
    textToShow: 'Texte à afficher (50 carac. max)',
    singleUsedRecently: 'Utilisé récemment',
    multipleUsedRecently: 'Utilisés récemment',
    multiSelectionItems: { zero: '', one: '1 sélection', other: '{{count}} sélections' },
    multiSelectionNoOptionsAvailable: 'Aucune action possible avec la sélection',
    accountStatusType: {
      online: 'En ligne',
      offline: 'Hors ligne',
      hidden: 'Hors ligne',
      absent: 'Absence',
      busy: 'Occupé',
    },
    audio: {
      startRecording: 'Appuyez pour commencer l’enregistrement',
      listenToAudio: 'Écouter le fichier audio',
      sendingFile: 'Envoi du fichier audio...',
    },
    betaCard: {
      description:
        'Certains participants de {{type}} n’ont plus accès à la conversation, car ils sont passés à la nouvelle Messagerie sécurisée (Beta).',
      groupType: 'ce groupe',
      listType: 'cette liste',
      seeUsers: 'Voir les participants',
    },
  },
};
