/*
 * Renders HTML through HtmlView and looks at what a reader gets: the drawn text, the time it takes
 * and the address that a pressed link opens. Parsing, decoding of entities and drawing are
 * therefore tested together, while only Linking is replaced.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { HtmlView } from './HtmlView';

test.each([
  ['<div>One<br>line</div>', 'One\nline'],
  ['<p>First</p>\n  <p>Second</p>', 'First\n\nSecond'],
  ['<ul><li>One</li><li>Two</li></ul>After', '• One\n• Two\nAfter'],
  ['<table><tr><th>Dose</th><th>Time</th></tr><tr><td>5</td><td>0:30</td></tr></table>', 'Dose\u2003Time\n5\u20030:30'],
  ['Typed\nas it is', 'Typed\nas it is'],
  ['2 &lt; 3 &amp;&amp; &#233;t&eacute; &#xe9;', '2 < 3 && été é'],
  [
    '&Eacute;t&eacute; &agrave; 37&deg;, &frac12; &laquo;&nbsp;c&oelig;ur&nbsp;&raquo;',
    'Été à 37°, ½ «\u00a0cœur\u00a0»',
  ],
  ['&constructor; &unknown; R&D;', '&constructor; &unknown; R&D;'],
  ['<script>steal("</b>")</script><style>p {}</style>Safe<!-- <b> no -->', 'Safe'],
  ['<!-- Never ended <script> nor this', '<!-- Never ended  nor this'],
  ['<b>Not <i>closed', 'Not closed'],
  ['1 < 2', '1 < 2'],
])('%s reads "%s"', (html, text) => {
  render(<HtmlView html={html} />);
  // The default normalizer trims and collapses blanks, which would hide wrong line breaks and the
  // wide space between cells.
  expect(screen.root).toHaveTextContent(text, { normalizer: (shown) => shown });
});

// Each piece begins something that never ends, so a search for its end that started anew at every
// piece would take quadratic time.
test.each(['<b>', '<a ', '<a "', '<!--', '<script>'])(
  '160,000 characters of %s are read and drawn at once',
  (piece) => {
    const started = performance.now();
    render(<HtmlView html={`${piece.repeat(160_000 / piece.length)}Read me`} />);
    expect(screen.root).toHaveTextContent(/Read me$/);
    expect(performance.now() - started).toBeLessThan(2000);
  },
);

test.each([
  ['https://example.org/?a=1&amp;b=2', 'https://example.org/?a=1&b=2'],
  ['tel:5145550123', 'tel:5145550123'],
  ['java&#115;cript:steal()', undefined],
  ['file:///etc/passwd', undefined],
])('a link to %s opens %s', async (href, opened) => {
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true);
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  // The spy may still hold the calls of the row before.
  openURL.mockClear();
  render(<HtmlView html={`See <a href="${href}">this</a>`} />);
  fireEvent.press(screen.getByText('this'));
  await Promise.resolve();
  // An undefined address expects no call at all. "java&#115;cript:" only shows its scheme once
  // decoded, so this row fails if the scheme is checked before decoding.
  expect(openURL.mock.calls).toEqual(opened ? [[opened]] : []);
});
