// The letters and signs from 160 on, in the order of their codes.
const latin =
  'nbsp iexcl cent pound curren yen brvbar sect uml copy ordf laquo not shy reg macr deg plusmn sup2 sup3 acute micro ' +
  'para middot cedil sup1 ordm raquo frac14 frac12 frac34 iquest Agrave Aacute Acirc Atilde Auml Aring AElig Ccedil ' +
  'Egrave Eacute Ecirc Euml Igrave Iacute Icirc Iuml ETH Ntilde Ograve Oacute Ocirc Otilde Ouml times Oslash Ugrave ' +
  'Uacute Ucirc Uuml Yacute THORN szlig agrave aacute acirc atilde auml aring aelig ccedil egrave eacute ecirc euml ' +
  'igrave iacute icirc iuml eth ntilde ograve oacute ocirc otilde ouml divide oslash ugrave uacute ucirc uuml yacute ' +
  'thorn yuml';

const others = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  OElig: 'Œ',
  oelig: 'œ',
  lsquo: '‘',
  rsquo: '’',
  ldquo: '“',
  rdquo: '”',
  ndash: '–',
  mdash: '—',
  hellip: '…',
  bull: '•',
  euro: '€',
  trade: '™',
  le: '≤',
  ge: '≥',
};

/**
 * A name's place in the list gives its code: "nbsp" is at 0 and becomes 160, "eacute" at 73
 * becomes 233. A name added or left out in the middle would shift all that follow. In a Map,
 * "constructor" finds nothing, whereas a plain object would answer with an inherited member.
 */
const signs = new Map([
  ...latin.split(' ').map((name, index): [string, string] => [name, String.fromCharCode(160 + index)]),
  ...Object.entries(others),
]);

/** The text of HTML: "&eacute;" and "&#233;" are "é". What isn't known stays as it is. */
export const decodeEntities = (text: string) =>
  text.replace(/&(?:#(\d{1,7})|#x([\da-f]{1,6})|([a-z]{2,8}\d{0,2}));/gi, (entity, decimal, hex, name) => {
    // The exact spelling goes first because "Eacute" and "eacute" are different letters; lower
    // case then catches "&AMP;".
    if (name) return signs.get(name) ?? signs.get(name.toLowerCase()) ?? entity;
    const code = decimal ? Number(decimal) : Number.parseInt(hex, 16);
    // Seven digits can reach 9999999, and fromCodePoint throws above 0x10ffff.
    return code <= 0x10ffff ? String.fromCodePoint(code) : entity;
  });
