/*
 * Serves the terms of use and the privacy policy as small HTML pages in English or French. The
 * texts stand in one table, by document and language, and the route picks an entry by the words of
 * the address. The login page takes its link titles from the same table.
 */
import { notFound } from '../frame/failure';
import { Content, type Requests } from '../frame/request';

/** Each with its title and its text. */
export const documents = {
  terms: {
    en: [
      'Terms of use',
      'Quillmere Hospital and everyone in it are invented. Use them to try Tolvix, and nothing else.',
    ],
    fr: [
      "Conditions d'utilisation",
      "L'hôpital Quillmere et tous ses gens sont inventés. Ils servent à essayer Tolvix, et à rien d'autre.",
    ],
  },
  privacy: {
    en: ['Privacy policy', 'What you enter here stays on this machine and is forgotten when the program ends.'],
    fr: [
      'Politique de confidentialité',
      "Ce que vous saisissez ici reste sur cette machine et s'efface quand le programme se termine.",
    ],
  },
} as const;

export const legalRequests: Requests = {
  'GET legal/{document}/{language}': (request): Content => {
    const name = request.word('document');
    // Anything but "fr" falls back to English: "de" gives "en". That leaves only keys which the
    // table has.
    const language = request.word('language') === 'fr' ? 'fr' : 'en';
    // An inherited name such as "__proto__" has to end here as not found, because the cast below
    // checks nothing at run time.
    if (!Object.hasOwn(documents, name)) throw notFound();
    const [title, text] = documents[name as keyof typeof documents][language];
    // Title and text go into the markup unescaped, so entries of the table have to be written as
    // valid HTML.
    const page = `<!doctype html><html lang="${language}"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>${title} – Tolvix</title>
<style>@font-face{font-family:Roboto;src:url(/fonts/regular)}@font-face{font-family:Roboto;font-weight:500;src:url(/fonts/medium)}
body{max-width:36em;margin:2em auto;padding:0 1.5em;font:16px/1.5 Roboto,sans-serif;color:#434c5c}
h1{font-size:22px;font-weight:500;color:#224b96}</style>
<h1>${title}</h1><p>${text}</p></html>`;
    return new Content('text/html; charset=utf-8', page);
  },
};
