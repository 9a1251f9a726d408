import * as authentication from './authentication';
import * as date from './date';
import * as general from './general';

const specialties: Record<string, string> = {};

/** All texts, by language. The specialties' names come from the service at login. */
export const tables = {
  en: { ...general.en, ...date.en, ...authentication.en, specialties: { ...specialties } },
  fr: { ...general.fr, ...date.fr, ...authentication.fr, specialties: { ...specialties } },
};
