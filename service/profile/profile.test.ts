/*
 * Tests the profile requests through a running service, the way a client uses them. One service is
 * shared by all tests, and its data is reset before each, so a test may change accounts without
 * affecting the next. Many checks read the result back through a different request, or as a
 * different user, to show that it was stored and not just echoed.
 */
import { drawPicture } from '../files/pictures';
import { type Colleague, startTestService, type TestService } from '../testing/client';

let service: TestService;
let ada: Colleague;
beforeAll(async () => {
  service = await startTestService();
});
beforeEach(async () => {
  // Has to come before the sign-in, so that `ada` belongs to the fresh data. Without it the first
  // test's new name would still be there in the later ones.
  await service.ask('POST test/reset', {});
  ada = await service.as('ada.moreau');
});
afterAll(() => service.close());

/**
 * Reads from the session instead of the answer to the save, so it shows what the account really
 * holds.
 */
const licensesOf = async (who: Colleague) => (await who.ask('GET api/v2.1/session')).body.account.licenses;

test('a save changes what it names, and colleagues see it', async () => {
  const { body } = await ada.ask('PUT api/v2/account', {
    firstName: 'Adah',
    profilePreferences: [{ key: 'mobileLandingPage', value: { payload: [null] } }],
  });
  // The last name and the zone weren't sent, so they must be as before.
  expect(body.account).toMatchObject({ firstName: 'Adah', lastName: 'Moreau', timezoneMnemonic: 'eastern' });
  expect(body.account.profile_preferences).toEqual([{ key: 'mobileLandingPage', value: { payload: [null] } }]);
  // A token comes only with a changed language.
  expect(body.token).toBeUndefined();
  // Another user's search has to find the new name at once.
  const { accounts } = (await (await service.as('luc.gagnon')).ask('GET api/v2/search?query=Adah')).body;
  expect(accounts).toEqual([expect.objectContaining({ fullName: 'Adah Moreau' })]);
});

test('a new language brings a renewed token, a kind without a specialty takes the specialty', async () => {
  const rosa = await service.as('rosa.nilsen');
  // A pharmacist requires neither a licence nor a specialty, so needsLicense turns false and the
  // specialty is cleared.
  const { body } = await rosa.ask('PUT api/v2/account', { language: 'fr_CA', kind: { mnemonic: 'pharmacist' } });
  expect(body).toMatchObject({ token: expect.any(String), account: { language: 'fr_CA', needsLicense: false } });
  expect(body.account.specialty).toBeUndefined();
});

test('a changed licence loses its validation, an unchanged one keeps it, a missing one goes', async () => {
  const [held] = await licensesOf(ada);
  const ontario = { number: '222', territory: { mnemonic: 'on' } };
  // The undefined validation disappears when the body becomes JSON, so the one found afterwards
  // must come from the licence that the service holds.
  await ada.ask('PUT api/v2/account', { licenses: [{ ...held, validation: undefined }, ontario] });
  expect(await licensesOf(ada)).toMatchObject([{ id: held.id, validation: { state: 'validated' } }, ontario]);
  // Only one licence is sent, with its id but another number: the Ontario one goes and this one
  // loses its validation.
  await ada.ask('PUT api/v2/account', { licenses: [{ ...held, number: '54321' }] });
  // The comparison is exact, so a leftover validation would fail it.
  expect(await licensesOf(ada)).toEqual([{ id: held.id, number: '54321', territory: { mnemonic: 'qc' } }]);
  expect((await ada.ask(`POST api/v2/account/license/validation?id=${held.id}`)).body.validation.state).toBe('pending');
  // Asked again while the first validation is still pending, which is refused.
  expect((await ada.ask(`POST api/v2/account/license/validation?id=${held.id}`)).status).toBe(422);
});

test('licences kept by an electronic record system can’t be changed, and a number has one holder', async () => {
  const managed = await service.as('records');
  // Other fields of such an account can still be saved; only the licences are closed.
  expect((await managed.ask('PUT api/v2/account', { firstName: 'Ella' })).status).toBe(200);
  // An empty list counts as a change too.
  expect((await managed.ask('PUT api/v2/account', { licenses: [] })).status).toBe(403);
  const holder = async (number: string) =>
    (await ada.ask(`GET api/v2/licenses/${number}?from=101&territory%5Bmnemonic%5D=qc`)).body;
  // The first number is held by an account other than the one asking, the second by no other
  // account in that territory.
  expect([await holder('11111'), await holder('12345')]).toEqual([{ number: '11111' }, {}]);
});

test('numbers come back in their new order, with those of the administrators untouched', async () => {
  const { contactMethods } = (await ada.ask('GET api/v2/account/contact_methods')).body;
  const [mobile, work, pager, kept] = contactMethods;
  const added = { number: '(514) 555-0199', kind: { mnemonic: 'mobile' } };
  // Leaves out the work number, puts the pager before the mobile and adds one without an id.
  const answer = await ada.ask('PUT api/v2/account/contact_methods', { contactMethods: [pager, mobile, added] });
  // The places are counted anew from 1, the added number gets an id, and the administrators'
  // number stays last and unchanged.
  expect(answer.body.contactMethods).toEqual([
    { ...pager, displaySequence: 1 },
    { ...mobile, displaySequence: 2 },
    expect.objectContaining({ ...added, id: expect.any(Number), displaySequence: 3 }),
    kept,
  ]);
  // Shows that there was a work number to leave out, so its absence above means something.
  expect(work).toBeDefined();
});

test('a password is new, strong and confirmed, and holds for the next login', async () => {
  const change = (current: string, chosen: string) =>
    ada.ask('PATCH api/v2.1/account/password', { current, new: chosen, confirmation: chosen });
  // With a wrong current password the error is an object with a msg, unlike the plain text of the
  // next check.
  expect((await change('wrong', 'Northern#1')).body.error.msg).toEqual(expect.any(String));
  // This password is strong and confirmed, so only the check against former ones can refuse it,
  // and the start of the message shows that it did.
  expect((await change('Quillmere#1', 'Quillmere#7')).body.error).toMatch(/^Pass/);
  // Has no capital letter, so it fails the strength rule.
  expect((await change('Quillmere#1', 'northern#1')).status).toBe(400);
  expect((await change('Quillmere#1', 'Northern#1')).status).toBe(204);
  const login = (password: string) => service.ask('POST login', { email: 'ada.moreau@example.org', password });
  // The old password must stop working as well as the new one start.
  expect([(await login('Quillmere#1')).status, (await login('Northern#1')).status]).toEqual([401, 200]);
});

test('a new address waits for its owner', async () => {
  // An address that is already in use is refused.
  expect((await ada.ask('PATCH api/v2/account', { email: 'taken@example.org' })).status).toBe(400);
  await ada.ask('PATCH api/v2/account', { email: 'ada@example.org' });
  const address = async () => (await ada.ask('GET api/v2.1/session')).body.account;
  // Until it is confirmed the new address only stands beside the old one.
  expect(await address()).toMatchObject({ email: 'ada.moreau@example.org', unconfirmedEmail: 'ada@example.org' });
  // Plays the part of the owner confirming: the new address takes the place of the old and nothing
  // is left waiting.
  await service.ask('PATCH test/accounts/101', { confirmEmail: true });
  expect(await address()).toMatchObject({ email: 'ada@example.org', unconfirmedEmail: null });
});

test('a portrait is a picture', async () => {
  const send = (bytes: Buffer) =>
    ada.ask('PATCH api/v2/accounts/picture', { picture: { dataUrl: bytes.toString('base64') } });
  // Both are plain text. The second begins with the letters GIF, so those alone must not pass for
  // a picture.
  for (const word of ['What', 'GIFTS that']) {
    expect((await send(Buffer.from(`${word} the patient brought, in more than thirty letters`))).status).toBe(400);
  }
  // A real picture of 4 by 4 points in a single colour is accepted, and the account then has a URL
  // for it.
  const { body } = await send(drawPicture(4, 4, () => [0, 0, 0]));
  expect(body.account.profilePictureUrl).toMatch(/^http/);
});

test('cities are found in the language asked for', async () => {
  const find = async (input: string) =>
    (await service.ask(`GET maps/api/place/autocomplete/json?key=any&language=fr&input=${input}`)).body;
  const { predictions } = await find('montreal');
  // Typed without accent or capital, the city is still found, and is described in French.
  expect(predictions).toEqual([{ place_id: expect.any(String), description: 'Montréal, QC, Canada' }]);
  expect(await find('nowhere')).toEqual({ status: 'ZERO_RESULTS', predictions: [] });
  const details = `GET maps/api/place/details/json?key=any&placeid=${predictions[0].place_id}`;
  // The same id without a language gives the English name.
  expect((await service.ask(details)).body.result.formatted_address).toBe('Montreal, QC, Canada');
});
