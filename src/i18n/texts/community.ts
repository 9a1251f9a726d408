/*
 * Supplies the English and French wording of the `community` group, from greetings and invitations
 * to the labels of notifications. `tables` spreads each object into its language, and `t` reaches
 * a text by its path, such as `community.invite.title`. The French object takes its type from the
 * English one, so a key is added to both together.
 */
import type { Translated } from './table';

/**
 * The greetings need a `name`: with "Ana" the morning one reads "Good morning Ana", and without a
 * value it reads "Good morning [name]". The groups under `notifications` are chosen by `count`,
 * but their texts do not contain the number: 1 gives "new message", 5 gives "new messages". Their
 * `zero` is empty on purpose of the look-up: without that form, 0 would fall to `other` and read
 * "new messages".
 */
export const en = {
  community: {
    suggestedBy: 'Suggested by',
    like: 'Like',
    cancel: 'Cancel',
    send: 'Send',
    email: 'Email',
    welcomeToTheCommunity: 'Welcome to the community',
    summaryActivities: 'Summary of your activities',
    beInformed: 'Stay informed',
    shareContentAndUrlHere: 'Share your content and its link here',
    suggestAPost: 'Suggest a post',
    ifPostedNameFeatured: 'If your suggestion is posted, your name will appear with it.',
    sendMySuggestion: 'Send my suggestion',
    completeYourProfile: 'Complete your profile',
    emptyFirstNameError: 'Please enter your first name.',
    emptyLastNameError: 'Please enter your last name.',
    emptyOccupationError: 'Please provide your occupation.',
    suggestionSent: 'Your suggestion has been sent.',
    invitationsSent: 'Your invitations have been sent.',
    invite: {
      title: 'Invite your colleagues',
      mainMessage: 'Enter the email addresses of the colleagues you want to invite.',
      addAnAddress: 'Add an address',
    },
    invalidMessage: {
      email: 'The email address is invalid',
      minimumAddress: 'You must enter at least one email address.',
    },
    welcome: {
      morning: 'Good morning {{name}}',
      afternoon: 'Good afternoon {{name}}',
      evening: 'Good evening {{name}}',
    },
    notifications: {
      unreadMessages: {
        zero: '',
        one: 'new message',
        other: 'new messages',
      },
      marketplaceRequests: {
        zero: '',
        one: 'marketplace shift',
        other: 'marketplace shifts',
      },
      pendingRequests: {
        zero: '',
        one: 'pending request',
        other: 'pending requests',
      },
    },
  },
};

/**
 * Placeholders keep their English spelling here, because `{{name}}` is the key under which the
 * value is looked up. The empty `zero` forms count as found, so a count of 0 stays blank in French
 * and does not fall back to English. A count of 2 gives "demandes en attente".
 */
export const fr: Translated<typeof en> = {
  community: {
    suggestedBy: 'Suggéré par',
    like: 'J’aime',
    cancel: 'Annuler',
    send: 'Envoyer',
    email: 'Courriel',
    welcomeToTheCommunity: 'Bienvenue dans la communauté',
    summaryActivities: 'Résumé de vos activités',
    beInformed: 'Restez au courant',
    shareContentAndUrlHere: 'Partagez votre contenu et son lien ici',
    suggestAPost: 'Suggérer une publication',
    ifPostedNameFeatured: 'Si votre suggestion est publiée, votre nom y figurera.',
    sendMySuggestion: 'Envoyer ma suggestion',
    completeYourProfile: 'Complétez votre profil',
    emptyFirstNameError: 'Veuillez entrer votre prénom.',
    emptyLastNameError: 'Veuillez entrer votre nom.',
    emptyOccupationError: 'Veuillez entrer votre profession.',
    suggestionSent: 'Votre suggestion a été envoyée.',
    invitationsSent: 'Vos invitations ont été envoyées.',
    invite: {
      title: 'Invitez vos collègues',
      mainMessage: 'Entrez les adresses courriel des collègues que vous voulez inviter.',
      addAnAddress: 'Ajouter une adresse',
    },
    invalidMessage: {
      email: "L'adresse courriel est invalide",
      minimumAddress: 'Vous devez entrer au moins une adresse courriel.',
    },
    welcome: {
      morning: 'Bon matin {{name}}',
      afternoon: 'Bonjour {{name}}',
      evening: 'Bonsoir {{name}}',
    },
    notifications: {
      unreadMessages: {
        zero: '',
        one: 'nouveau message',
        other: 'nouveaux messages',
      },
      marketplaceRequests: {
        zero: '',
        one: 'tâche sur le babillard',
        other: 'tâches sur le babillard',
      },
      pendingRequests: {
        zero: '',
        one: 'demande en attente',
        other: 'demandes en attente',
      },
    },
  },
};
