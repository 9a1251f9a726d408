/*
 * Times a folder of documents, a support ticket and the keys of a new ticket's description on one
 * page, letting the loading settle before each timed tap.
 */
import { measureKeys, note, open, startToEnd, tap } from './tools.mts';

export async function measureMore() {
  const page = await open();
  // It is called again while the folder is still open, so the More button has to be within reach
  // from there too.
  const openEntry = async (name: string) => {
    await page.getByRole('button', { name: 'More', exact: true }).click();
    await page.waitForTimeout(1000);
    await page.getByRole('button', { name, exact: true }).click();
  };
  await startToEnd(page.getByRole('tablist'));
  await openEntry('Documents');
  const folder = page.getByRole('button', { name: /^protocols/ });
  await startToEnd(folder);
  note('A folder of documents', await tap(folder, '//*[@role="heading" and text()="protocols"]'), 'ms');

  await openEntry('Help');
  const ticket = page.getByRole('button', { name: /^A number that never goes/ });
  await startToEnd(ticket);
  const title = '//*[@role="heading" and text()="A number that never goes"]';
  note('A support ticket', await tap(ticket, title), 'ms');
  await page.getByRole('button', { name: 'Back' }).click();
  await page.waitForTimeout(1000);
  await page.getByRole('button', { name: 'Create a ticket' }).click();
  await page.getByRole('textbox', { name: 'Description' }).focus();
  await measureKeys(page, "A ticket's description: a key");
}
