import { Account } from '../../../models/account';
import { ana } from '../../../models/examples';
import { Comment } from '../comment';
import { Message } from '../message';
import { concatenateComments, enclosedHtml, recipientLabel } from './forwardQuote';

test.each([
  ['<b>falling</b>', '<b>falling</b>'],
  ['Over</blockquote>mine', 'Overmine'],
  ['<blockquote>open', '<blockquote>open</blockquote>'],
  ['<b><i>x</b></i>', '<b><i>x</i></b>'],
  ['a<br>b', 'a<br>b'],
  ['<a href="', '&lt;a href="'],
  ['<!-- hides', '&lt;!-- hides'],
])('%s can’t reach beyond its quote', (html, enclosed) => {
  expect(enclosedHtml(html)).toBe(enclosed);
});

test('a forward tells whose words they are, to people who don’t know "you"', () => {
  const message = Message.parse({
    topic: 'BP < 90 & falling',
    participants_count: 2,
    receiver: { id: 102, firstName: 'Luc', lastName: 'Gagnon' },
    discussion: { account: { id: ana.id } },
  });
  const label = recipientLabel(message, ana);
  expect(label).toBe(`${ana.firstName} ${ana.lastName} and Luc Gagnon`);

  const author = new Account({ id: 7, firstName: 'Alma', lastName: '<i>Rivard' });
  const comments = ['First', 'Second'].map((text) => new Comment({ text, account: author }));
  const [, first = '', second = ''] = concatenateComments(message, comments, ana, label).split('From: ');
  expect(first).toContain('&lt;i&gt;Rivard<br>Date: ');
  expect(first).toContain(`<br>Subject: BP &lt; 90 &amp; falling<br>To: ${label}<br><br>First<br><br>`);
  expect(second).not.toContain('Subject');
});
