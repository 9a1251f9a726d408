/*
 * Files two support tickets for account 101, one 40 days old without an answer and one three days
 * old with a picture and an agent's reply a day later. Times are passed along as `at`, so the
 * store's clock isn't set back.
 */
import { storeFile } from '../files/files';
import { drawPicture } from '../files/pictures';
import type { Store } from '../store';
import { addComment, addTicket } from '../support/tickets';

const hour = 3_600_000;
const day = 24 * hour;

export function addTickets(store: Store): void {
  const now = store.clock.now();
  const { email } = store.account(101);
  addTicket(store, email, '', { at: now - 40 * day, body: 'How do I change my first screen?', fileIds: [] });
  // An orange square of 79 by 79 pixels, as both bounds are left out: columns 201 to 279, rows 121
  // to 199.
  const bytes = () =>
    drawPicture(480, 320, (x, y) => (x > 200 && x < 280 && y > 120 && y < 200 ? [194, 65, 12] : [247, 249, 251]));
  const picture = storeFile(store, { name: 'Screen.png', contentType: 'image/png', width: 480, height: 320, bytes });
  const badge = addTicket(store, email, 'A number that never goes', {
    at: now - 3 * day,
    body: 'The chat has a 1 although I have read everything.',
    fileIds: [picture.id],
  });
  const answer = 'Thank you, we could see it too. It goes when you open the conversation "Parking".';
  addComment(store, badge, { at: now - 2 * day, body: answer, fileIds: [], agent: 'Maude Perrin' });
}
