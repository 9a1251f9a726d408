import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });

test('starts again without the login page, and asks for everything once', async ({ page, signIn, hospital, now }) => {
  // On a line as slow as a busy machine the counts are asked for again when the sockets stand.
  await page.clock.setFixedTime(now);
  await signIn('ada.moreau');
  await expect(tab(page, 'Agenda')).toHaveAttribute('aria-selected', 'true');
  await expect(page.frameLocator('iframe').getByLabel('Password')).toHaveCount(0);

  const asked = (await hospital.requests()).map(
    ({ method, path, query }) => `${method} ${path} ${JSON.stringify(query)}`,
  );
  expect(asked.filter((request, index) => asked.indexOf(request) !== index)).toEqual([]);
});

for (const [name, landing] of [
  ['ada.moreau', 'Agenda'],
  ['mia.tremblay', 'Message'],
  ['rosa.nilsen', 'Message'],
  ['luc.gagnon', 'Hôpital'],
  ['ines.caron', 'Message'],
  ['tobias.varga', 'Agenda'],
] as const) {
  test(`${name} lands on ${landing}`, async ({ signIn }) => {
    await expect(tab(await signIn(name), landing)).toHaveAttribute('aria-selected', 'true');
  });
}

test('a start without a network waits for it, and goes on by itself', async ({ page, signIn }) => {
  let reachable = false;
  await page.route('**', (route) => {
    const isAsked = route.request().method() === 'HEAD' || route.request().url().includes('/api/');
    return reachable || !isAsked ? route.fallback() : route.abort();
  });
  await signIn('ada.moreau');
  await expect(page.getByText('No connection')).toBeVisible();

  reachable = true;
  await page.clock.fastForward('00:10');
  await expect(tab(page, 'Agenda')).toBeVisible();
});

test('who has moved to the next application sees nothing else of this one', async ({ signIn }) => {
  const page = await signIn('moved.all');
  await expect(page.getByText('This version of the app is no longer available.')).toBeVisible();
  await expect(page.getByRole('tab')).toHaveCount(0);
});

for (const [name, message] of [
  ['unpaid.one', 'Your group CLIN1 has an unpaid balance owing'],
  ['unpaid.two', 'One or more members of the group CLIN2 have an unpaid balance owing'],
] as const) {
  test(`${name} is told of the first unpaid group`, async ({ signIn }) => {
    const page = await signIn(name);
    await expect(page.getByText(message)).toBeVisible();
    await page.getByRole('button', { name: 'Ok' }).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });
}
