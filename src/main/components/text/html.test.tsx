import { fireEvent, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { HtmlView } from './HtmlView';

test.each([
  ['<div>One<br>line</div>', 'One\nline'],
  ['<p>First</p>\n  <p>Second</p>', 'First\n\nSecond'],
  ['<ul><li>One</li><li>Two</li></ul>After', '• One\n• Two\nAfter'],
  ['Typed\nas it is', 'Typed\nas it is'],
  ['2 &lt; 3 &amp;&amp; &#233;t&eacute; &#xe9;', '2 < 3 && ét&eacute; é'],
  ['<script>steal()</script><style>p {}</style>Safe<!-- no -->', 'Safe'],
  ['<b>Not <i>closed', 'Not closed'],
  ['1 < 2', '1 < 2'],
])('%s reads "%s"', (html, text) => {
  render(<HtmlView html={html} />);
  expect(screen.root).toHaveTextContent(text, { normalizer: (shown) => shown });
});

test.each([
  ['https://example.org/?a=1&amp;b=2', 'https://example.org/?a=1&b=2'],
  ['tel:5145550123', 'tel:5145550123'],
  ['java&#115;cript:steal()', undefined],
  ['file:///etc/passwd', undefined],
])('a link to %s opens %s', async (href, opened) => {
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true);
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  openURL.mockClear();
  render(<HtmlView html={`See <a href="${href}">this</a>`} />);
  fireEvent.press(screen.getByText('this'));
  await Promise.resolve();
  expect(openURL.mock.calls).toEqual(opened ? [[opened]] : []);
});
