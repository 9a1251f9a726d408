import { measureDetail, measureKeys, note, open, startToEnd, tap } from './tools.mts';

async function measureSearch() {
  const page = await open();
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await page.getByRole('button', { name: 'Clara Ahmed' }).hover();
  while (!(await page.getByRole('button', { name: 'Oscar Walsh' }).isVisible())) {
    await page.mouse.wheel(0, 2000);
    await page.waitForTimeout(200);
  }
  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByRole('textbox', { name: 'Search' }).focus();
  await measureKeys(page, 'Search of 155 contacts: a key');
}

async function measurePicker() {
  const page = await open();
  await page.getByRole('tab', { name: 'Agenda' }).click();
  for (const name of ['Add', 'Create an event', 'Add guests']) {
    await page.getByRole('button', { name, exact: true }).click();
    await page.waitForTimeout(1000);
  }
  await startToEnd(page.getByRole('button', { name: /^Ann Lee/ }));
  for (const name of ['Ann Lee', 'Omar Diaz']) {
    const chip = await tap(
      page.getByRole('button', { name: new RegExp(`^${name}`) }),
      `//*[@aria-label="Remove ${name}"]`,
    );
    if (name === 'Omar Diaz') note('Guests: the chip of somebody picked', chip, 'ms');
    await page.waitForTimeout(1000);
  }
  await page.getByRole('searchbox').focus();
  await measureKeys(page, 'Guests: a key in the search');
}

export const contacts = [
  () => measureDetail('A colleague', 'Clara Ahmed', 'Clara Ahmed', 'Contacts'),
  measureSearch,
  measurePicker,
];
