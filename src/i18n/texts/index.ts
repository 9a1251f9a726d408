import * as authentication from './authentication';
import * as calendar from './calendar';
import * as communications from './communications';
import * as community from './community';
import * as contact from './contact';
import * as date from './date';
import * as documents from './documents';
import * as event from './event';
import * as general from './general';
import * as hospitalConsole from './hospitalConsole';
import * as messaging from './messaging';
import * as notification from './notification';
import * as profile from './profile';
import * as promo from './promo';
import * as recurrences from './recurrences';
import * as sharedMessaging from './sharedMessaging';
import * as spoken from './spoken';
import * as support from './support';
import * as trades from './trades';

/** All texts, by language. The names of the specialties come from the service at login. */
export const tables = {
  en: {
    ...general.en,
    ...date.en,
    ...authentication.en,
    ...calendar.en,
    ...event.en,
    ...recurrences.en,
    ...communications.en,
    ...community.en,
    ...contact.en,
    ...spoken.en,
    ...support.en,
    ...documents.en,
    ...hospitalConsole.en,
    ...messaging.en,
    ...notification.en,
    ...profile.en,
    ...promo.en,
    ...sharedMessaging.en,
    ...trades.en,
    specialties: {} as Record<string, string>,
  },
  fr: {
    ...general.fr,
    ...date.fr,
    ...authentication.fr,
    ...calendar.fr,
    ...event.fr,
    ...recurrences.fr,
    ...communications.fr,
    ...community.fr,
    ...contact.fr,
    ...spoken.fr,
    ...support.fr,
    ...documents.fr,
    ...hospitalConsole.fr,
    ...messaging.fr,
    ...notification.fr,
    ...profile.fr,
    ...promo.fr,
    ...sharedMessaging.fr,
    ...trades.fr,
    specialties: {} as Record<string, string>,
  },
};
