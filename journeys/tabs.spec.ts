import { expect, test } from './fixtures';

test('the tabs count unread messages as they arrive', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  const messages = page.getByRole('tab', { name: 'Message' });
  for (const [chat, shown] of [
    [3, '3'],
    [12, '•'],
    [0, ''],
  ] as const) {
    const counts = { messaging: { chat: { total: chat }, communication: { total: 0 } } };
    // The application may still be on its way into the channel.
    await expect(async () => {
      await hospital.emit('presence-badges-101', 'badges', counts);
      await expect(messages).toHaveText(`${shown}Message`, { timeout: 500 });
    }).toPass();
  }
});

test('the more menu leads to the profile and to places without a tab', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('button', { name: 'More', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Dr Ada Moreau MD - Cardiology' })).toBeVisible();
  await page.getByRole('button', { name: 'Booking' }).click();
  await expect(page.getByRole('heading', { name: 'Booking' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'More', exact: true })).toHaveAttribute('aria-expanded', 'false');

  await page.getByRole('button', { name: 'More', exact: true }).click();
  await page.getByRole('button', { name: 'Dr Ada Moreau' }).click();
  await expect(page.getByRole('heading', { name: 'My profile' })).toBeVisible();
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await expect(page.getByRole('tab', { name: 'Contacts' })).toHaveAttribute('aria-selected', 'true');
});

test('of two quick taps, one in the menu and one on a tab, the later one counts', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('button', { name: 'More', exact: true }).click();
  await page.clock.runFor(1000);
  await page.getByRole('button', { name: 'Documents' }).click();
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await page.clock.runFor(1000);
  await expect(page.getByRole('tab', { name: 'Contacts' })).toHaveAttribute('aria-selected', 'true');
});

for (const [state, fault] of [
  ['up', {}],
  ['down', { lose: 'request' }],
  ['slow', { delay: 15_000 }],
] as const) {
  test(`after signing out a restart asks for a login: the service is ${state}`, async ({ signIn, hospital }) => {
    const page = await signIn('ada.moreau');
    await page.getByRole('button', { name: 'More', exact: true }).click();
    await page.getByRole('button', { name: 'Dr Ada Moreau' }).click();
    if (state !== 'up')
      for (const path of ['api/v1/session', 'api/v2/account/logout']) await hospital.fault({ path, ...fault });
    await page.getByRole('button', { name: 'Logout' }).click();

    const login = page.frameLocator('iframe').getByRole('heading', { name: 'Log in' });
    await expect(login).toBeVisible();
    await page.reload();
    await expect(login).toBeVisible();
  });
}

test("the phone's back button closes the menu, then leads back to the landing screen", async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await page.getByRole('button', { name: 'More', exact: true }).click();
  await page.goBack();
  await expect(page.getByRole('tab', { name: 'Contacts' })).toHaveAttribute('aria-selected', 'true');
  await page.goBack();
  await expect(page.getByRole('tab', { name: 'Agenda' })).toHaveAttribute('aria-selected', 'true');
});
