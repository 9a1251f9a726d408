/*
 * Checks how plain text is cut up: into links by findLinks, into HTML by buildHtmlLink, and into
 * marked and unmarked pieces by splitByWords. The functions are called directly and nothing is
 * rendered.
 */
import { splitByWords } from './HighlightedText';
import { buildHtmlLink, findLinks, shorten, withoutPrefix } from './links';

// Each link is listed as its text and its address. In "soins_(adultes))" two brackets close and
// one opens, so just the last is dropped; in "a).))" none opens, so all three go, with the point
// between them.
test.each([
  ['Write to ada.moreau@hopital.example.', [['ada.moreau@hopital.example', 'mailto:ada.moreau@hopital.example']]],
  [
    'Call (514) 555-0199 or +33 1 23 45 67 89.',
    [
      ['(514) 555-0199', 'tel:5145550199'],
      ['+33 1 23 45 67 89', 'tel:+33123456789'],
    ],
  ],
  [
    'See www.example.org/plan?a=1&b=2, then http://example.net/',
    [
      ['www.example.org/plan?a=1&b=2', 'https://www.example.org/plan?a=1&b=2'],
      ['http://example.net/', 'http://example.net/'],
    ],
  ],
  [
    '(https://example.org/soins_(adultes))',
    [['https://example.org/soins_(adultes)', 'https://example.org/soins_(adultes)']],
  ],
  ['Read https://example.org/a).))', [['https://example.org/a', 'https://example.org/a']]],
  ['hopital.ca vs rapport.pdf, e.g. 2.5mg', [['hopital.ca', 'https://hopital.ca']]],
  ['javascript:alert(1) file:///etc/passwd ftp://x.example/a', []],
  ['On 2026-01-05 from 07:30 to 15:30, file 1234567', []],
])('%s', (text, links) => {
  const pieces = findLinks(text);
  expect(pieces.flatMap((piece) => (typeof piece === 'string' ? [] : [[piece.text, piece.address]]))).toEqual(links);
  // Joined again, the pieces must give the whole text, including punctuation that was cut from an
  // address.
  expect(pieces.map((piece) => (typeof piece === 'string' ? piece : piece.text)).join('')).toBe(text);
});

test('a long text is read at once, whatever stands in it', () => {
  const started = performance.now();
  // Two pieces are the address and the whole run of points after it, which withoutPunctuation
  // takes off one by one.
  expect(findLinks(`https://example.org${'.'.repeat(20_000)}`)).toHaveLength(2);
  expect(findLinks(`https://example.org${')'.repeat(100_000)}`)).toHaveLength(2);
  expect(findLinks('a.'.repeat(50_000))).toHaveLength(1);
  expect(findLinks('1 '.repeat(50_000))).toHaveLength(1);
  expect(performance.now() - started).toBeLessThan(1000);
});

test('what is typed cannot become HTML of its own, and an address keeps the scheme it was typed with', () => {
  expect(buildHtmlLink('<b>2 < 3</b> & http://example.org/?a=1&b="x')).toBe(
    '&lt;b&gt;2 &lt; 3&lt;/b&gt; &amp; <a href="http://example.org/?a=1&amp;b=">example.org/?a=1&amp;b=</a>&quot;x',
  );
  expect(buildHtmlLink('www.example.org/')).toBe('<a href="https://www.example.org/">example.org</a>');
  expect(buildHtmlLink()).toBe('');
});

test('a long address shows its beginning and its end', () => {
  const address = withoutPrefix('https://www.hopital.example/documents/2026/protocole-hypothermie.pdf');
  // Two of the 32 characters are the points; the other 30 are split into 15 from the beginning and
  // 15 from the end.
  expect(shorten(address, 32)).toBe('hopital.example..hypothermie.pdf');
  expect(shorten(address, 0)).toBe(address);
});

// Matches must stand at odd places, because HighlightedText marks by index. That is why an empty
// piece stays before a match that begins the text and after one that ends it. With beginWord, the
// "bloc" inside "débloquer" is passed over.
test.each([
  ['Réunion du bloc', 'bloc', false, ['Réunion du ', 'bloc', '']],
  ['débloquer le Bloc', 'bloc', true, ['débloquer le ', 'Bloc', '']],
  ['100% (a+b)', '(a+b)  100%', false, ['', '100%', ' ', '(a+b)', '']],
  ['as it is', '  ', false, ['as it is']],
])('in "%s" the search for "%s" marks', (text, query, beginWord, pieces) => {
  expect(splitByWords(text, query, beginWord)).toEqual(pieces);
});
