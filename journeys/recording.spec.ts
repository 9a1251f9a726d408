/*
 * Records voice messages in the thread with Ann Lee and checks how they are played, sent, refused
 * and dropped. `openThread` comes first; `record` then returns while the recording still runs, so
 * a test has to stop or leave it itself. The uploads are steered by faults built on the shared
 * `upload` request, and the outcome is read from the players on the page and from the recorded
 * uploads. The last test taps for itself and wraps the browser's microphone call to see which
 * tracks are still live.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

test.use({ permissions: ['microphone'] });

async function openThread(page: Page) {
  await page.getByRole('tab', { name: 'Message' }).click();
  // A time or "yesterday" has to follow the name directly, so a conversation of several people,
  // whose names go on after a comma, doesn't match.
  await page.getByRole('button', { name: /^Ann Lee (\d|yesterday)/ }).click();
}

async function record(page: Page) {
  await page.getByRole('button', { name: 'Record a message' }).click();
  await expect(page.getByText('Press to start recording')).toBeVisible();
  await page.getByRole('button', { name: 'Start recording' }).click();
  // Two seconds on the counter prove that sound is being taken, and give the player something to
  // play.
  await expect(page.getByText('00:02 / 30:00')).toBeVisible();
}

const upload = { method: 'POST', path: 'api/v2/messaging/upload/audio' };

test('a recording is listened to and sent, and comes with its player', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openThread(page);
  await record(page);
  await page.getByRole('button', { name: 'Stop' }).click();
  // A busy machine stops it later.
  const times = page.getByText(/^00:0\d \/ 00:\d\d$/);
  // The length is read from the page and not assumed to be 2: "00:00 / 00:03" ends in "03", which
  // gives 3 and later a duration of "3000".
  const seconds = Number((await times.textContent())?.slice(-2));
  await page.getByRole('button', { name: 'Play' }).last().click();
  await expect(times).toHaveText(/^00:01/);

  await hospital.fault({ ...upload, status: 500 });
  await page.getByRole('button', { name: 'Send', exact: true }).last().click();
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();
  // The second upload is slowed down so that the notice about sending can be seen before it goes.
  await hospital.fault({ ...upload, delay: 1000 });
  // Whoever reads it takes longer than a second tap.
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeHidden();
  await page.getByRole('button', { name: 'Send', exact: true }).last().click();
  await expect(page.getByText('Sending audio file...')).toBeVisible();
  await expect(page.getByText('Sending audio file...')).toBeHidden();
  // Being in the page isn't enough: the thread has to stand where the new player can be seen.
  await expect(page.getByRole('button', { name: 'Play' }).last()).toBeInViewport();
  // The first upload is the refused one and is skipped. The duration travels as text in
  // milliseconds.
  const [, sent] = await hospital.requests('POST api/v2/messaging/upload/audio');
  expect(sent?.body).toMatchObject({ fields: { conversationId: '7005', duration: `${seconds}000` } });
});

test('a recording that is refused after one has left waits in its thread, and comes once', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openThread(page);
  await record(page);
  await page.getByRole('button', { name: 'Stop' }).click();
  // Three faults for three uploads. The delay on the first leaves time to go back, so the refusal
  // arrives when the thread is no longer open.
  await hospital.fault({ ...upload, status: 403, delay: 1000 });
  await hospital.fault({ ...upload, status: 403 });
  // With the answer lost, the page isn't told that the upload arrived. The recording must still
  // end as one delivered message, without a fourth upload.
  await hospital.fault({ ...upload, lose: 'answer' });
  await page.getByRole('button', { name: 'Send', exact: true }).last().click();
  await expect(page.getByText('Sending audio file...')).toBeVisible();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();

  await openThread(page);
  const players = page.getByRole('button', { name: 'Play' });
  const words = page.getByText('Not delivered. Tap to try again.');
  await expect(words).toBeVisible();
  // One player while it waits and one after it is delivered: the waiting recording must not stand
  // beside its delivered copy.
  await expect(players).toHaveCount(1);
  await words.click();
  await expect(words).toBeHidden();
  await expect(page.getByRole('button', { name: 'Not seen' })).toBeVisible();
  await expect(players).toHaveCount(1);
  expect(await hospital.requests('POST api/v2/messaging/upload/audio')).toHaveLength(3);
});

test('what is being recorded, or has been, isn’t left without a question', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openThread(page);
  await record(page);
  const question = page.getByText('Do you want to cancel all changes?');
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(question).toBeVisible();
  // Going on must leave the recording running, or there would be no Stop to tap next.
  await page.getByRole('button', { name: 'CONTINUE MODIF.' }).click();
  await page.getByRole('button', { name: 'Stop' }).click();
  await expect(page.getByRole('button', { name: 'Play' })).toBeVisible();
  // This leaves through the browser's history and not the page's own button, and now with a
  // finished recording. Both ways have to ask.
  await page.goBack();
  await expect(question).toBeVisible();
  await page.getByRole('button', { name: 'DELETE' }).click();
  await expect(page.getByRole('button', { name: 'Record a message' })).toBeHidden();
});

test('impatient taps record once, and leave no microphone on', async ({ signIn, page }) => {
  // A phone takes a while to prepare it.
  await page.addInitScript(() => {
    // Init scripts run before the page's own, so this has to be added before `signIn` opens it.
    // The array is put on `window` so that `microphones` can read it later.
    const tracks: MediaStreamTrack[] = [];
    Object.assign(window, { tracks });
    // `getUserMedia` throws when it is called without its `MediaDevices` object, hence the `bind`.
    const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
    navigator.mediaDevices.getUserMedia = async (wanted) => {
      await new Promise((resolve) => setTimeout(resolve, 2000));
      const stream = await open(wanted);
      tracks.push(...stream.getTracks());
      return stream;
    };
  });
  // Tracks can't be handed out of the page, so only their states are, in the order in which they
  // were opened.
  const microphones = () =>
    page.evaluate(() =>
      (window as unknown as { tracks: { readyState: string }[] }).tracks.map((one) => one.readyState),
    );
  await signIn('ada.moreau');
  await openThread(page);
  const start = page.getByRole('button', { name: 'Start recording' });
  const close = page.getByRole('button', { name: 'Close' });

  await page.getByRole('button', { name: 'Record a message' }).click();
  // With the pauses, the taps fall at about 0.5 and 1.3 seconds. Both come before the two seconds
  // of preparation are over, so the second meets a microphone that is still being opened.
  await page.waitForTimeout(500);
  await start.click();
  await page.waitForTimeout(800);
  await start.click();
  await expect(page.getByText('00:01 / 30:00')).toBeVisible();
  // Two taps, one track: a second request would add another entry.
  await expect.poll(microphones).toEqual(['live']);
  await close.click();
  await expect.poll(microphones).toEqual(['ended']);

  await page.waitForTimeout(500);
  await page.getByRole('button', { name: 'Record a message' }).click();
  await page.waitForTimeout(500);
  await start.click();
  // Closes while the microphone is still being prepared. The stream arrives when nobody wants it
  // any more and must be stopped then. Until it comes the list has one entry, so the poll below
  // waits for the second.
  await close.click();
  await expect.poll(microphones).toEqual(['ended', 'ended']);
});
