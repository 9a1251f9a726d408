import { AsYouType, type CountryCode } from 'libphonenumber-js/min';

/** As a telephone number is written in its country, as far as it has been typed. */
export const formatNumber = (text: string, country?: string) => new AsYouType(country as CountryCode).input(text);

const digitsOf = (text: string) => text.replace(/[^\d+]/g, '');

/** For kinds that aren't telephone numbers: the digits alone, without the prefix of a country or of a long distance. */
export const plainNumber = (text: string) => text.replace(/\D/g, '').replace(/^[01]/, '');

/**
 * A formatted number after a change by hand. The caret stays behind the digit that it stood behind, whatever signs come
 * and go. Where only a sign was deleted, it would come back: the digit before it goes.
 */
export function retype(before: string, typed: string, caret: number, country?: string) {
  let head = digitsOf(typed.slice(0, caret));
  const tail = digitsOf(typed.slice(caret));
  if (typed.length < before.length && head + tail === digitsOf(before)) head = head.slice(0, -1);
  const text = formatNumber(head + tail, country);
  if (!tail) return { text, caret: text.length };
  let place = 0;
  for (let digits = 0; digits < head.length && place < text.length; place++)
    if (/[\d+]/.test(text[place] ?? '')) digits++;
  return { text, caret: place };
}
