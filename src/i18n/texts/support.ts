import type { Translated } from './table';

export const en = {
  customerSupport: {
    answer: 'Answer...',
    createATicket: 'Create a ticket',
    description: 'Description',
    noTickets: "You don't have any tickets.",
    send: 'Send',
    subject: 'Subject',
  },
};

export const fr: Translated<typeof en> = {
  customerSupport: {
    answer: 'Répondre…',
    createATicket: 'Créer une demande',
    description: 'Description',
    noTickets: 'Vous n’avez aucune demande.',
    send: 'Envoyer',
    subject: 'Sujet',
  },
};
