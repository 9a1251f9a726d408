/** A part of a text that leads somewhere. */
export interface Link {
  kind: 'email' | 'phone' | 'url';
  /** As it stands in the text. */
  text: string;
  /** What is opened: its scheme is one that only leads to a page, a mail or a call. */
  address: string;
}

// Names of hosts without "www." or a scheme count only with an ending that no file name and no abbreviation has.
const endings = 'com|org|net|edu|gov|int|info|health|care|app|dev|io|ca|quebec|fr|be|ch|lu|uk|us|eu|example';
const beforeWord = '(?<![\\p{L}\\p{N}_@./-])';

const finder = new RegExp(
  [
    `(?<email>(?<![\\w.+%'-])[\\w.+%'-]{1,64}@(?:[a-z\\d-]{1,63}\\.){1,8}[a-z]{2,24})`,
    `(?<url>${beforeWord}(?:https?://[^\\s<>"]+|www\\.[^\\s<>"]+|(?:[a-z\\d-]{1,63}\\.){1,8}(?:${endings})(?![\\p{L}\\p{N}-])(?:[/?#][^\\s<>"]*)?))`,
    // Ten digits as they are written in North America or in France, or a number that starts with its country.
    `(?<phone>(?<![\\w+./-])(?:\\+\\d[\\d ().-]{7,18}\\d|(?:1[ .-]?)?(?:\\(\\d{3}\\)|\\d{3})[ .-]?\\d{3}[ .-]?\\d{4}|0\\d(?:[ .-]?\\d{2}){4})(?![\\w-]))`,
  ].join('|'),
  'giu',
);

/** Punctuation that ends the sentence, not the address; a closing bracket belongs to it when it was opened there. */
function withoutPunctuation(address: string): string {
  let unopened = address.split(')').length - address.split('(').length;
  let end = address.length;
  while (/[.,;:!?'”»)\]*_]/.test(address.charAt(end - 1))) {
    if (address.charAt(end - 1) === ')' && unopened-- <= 0) break;
    end--;
  }
  return address.slice(0, end);
}

const addressOf = {
  email: (text: string) => `mailto:${encodeURIComponent(text).replace('%40', '@')}`,
  phone: (text: string) => `tel:${text.replace(/[^\d+]/g, '')}`,
  url: (text: string) => (/^https?:/i.test(text) ? text : `https://${text}`),
};

/** Cuts a text into plain pieces and the mail addresses, telephone numbers and web addresses between them. */
export function findLinks(text: string): (string | Link)[] {
  const pieces: (string | Link)[] = [];
  let end = 0;
  for (const match of text.matchAll(finder)) {
    const { email, phone } = match.groups ?? {};
    const kind = email ? 'email' : phone ? 'phone' : 'url';
    const found = kind === 'url' ? withoutPunctuation(match[0]) : match[0];
    pieces.push(text.slice(end, match.index), { kind, text: found, address: addressOf[kind](found) });
    end = match.index + found.length;
  }
  return [...pieces, text.slice(end)].filter((piece) => piece !== '');
}

/** A web address without what it need not show: its scheme, "www." and the slash at its end. */
export const withoutPrefix = (address: string) => address.replace(/^(https?:\/\/)?(www\.)?/i, '').replace(/\/$/, '');

/** At most so many characters: the middle goes, since the host and the end tell most. 0 keeps it whole. */
export function shorten(text: string, length: number) {
  if (!length || text.length <= length) return text;
  const kept = length - 2;
  return `${text.slice(0, Math.ceil(kept / 2))}..${text.slice(-Math.floor(kept / 2))}`;
}

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };
export const escapeHtml = (text: string) => text.replace(/[&<>"]/g, (character) => entities[character] ?? '');

/** What somebody has typed, as HTML in which its web addresses are links. */
export const buildHtmlLink = (text = '') =>
  findLinks(text)
    .map((piece) => {
      if (typeof piece === 'string') return escapeHtml(piece);
      if (piece.kind !== 'url') return escapeHtml(piece.text);
      return `<a href="${escapeHtml(piece.address)}">${escapeHtml(shorten(withoutPrefix(piece.text), 32))}</a>`;
    })
    .join('');
