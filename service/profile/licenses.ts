/*
 * Updates an account's licences, looks up whether a number is taken, and runs validations that
 * settle later on the store's clock. Object identity links these steps: an unchanged licence stays
 * the same object, so a running validation still finds it in the account's list, while a changed
 * one is a new object that the timer ignores. Results go out on the account's presence channel.
 */
import type { AccountFacts } from '../contacts/people';
import type { License, LicenseValidation } from '../entities/people';
import { Failure, notFound } from '../frame/failure';
import type { Requests } from '../frame/request';
import { timeText } from '../frame/time';
import type { Store } from '../store';

export type SentLicense = Pick<License, 'number' | 'territory'> & { id?: number };

/** The whole list as sent: missing ones go, those without an id are new. Only an unchanged one keeps its validation. */
export function changedLicenses(store: Store, { licenses }: AccountFacts, sent: SentLicense[]): License[] {
  return sent.map(({ id, number, territory: { mnemonic } }) => {
    // An id that the account doesn't hold finds nothing and is treated like a missing one: the
    // licence gets a new id.
    const held = licenses.find((license) => license.id === id);
    // The sent number is turned into text first, so 12345 and '12345' count as equal. Returning
    // the held object itself is what keeps its validation.
    if (held && held.number === `${number}` && held.territory.mnemonic === mnemonic) return held;
    // A changed licence keeps its id but has no validation: number '12345' sent as '54321' has to
    // be validated again.
    return { id: held?.id ?? store.newId('license'), number: `${number}`, territory: { mnemonic } };
  });
}

/**
 * The last digit decides: '12349' is invalid, '12348' gives an api_error and '12345' is validated.
 */
function outcomeOf(number: string): LicenseValidation['state'] {
  if (number.endsWith('9')) return 'invalid';
  return number.endsWith('8') ? 'api_error' : 'validated';
}

export const licenseRequests: Requests = {
  'GET api/v2/licenses/{number}': (request): { number?: string } => {
    const number = request.word('number');
    const territory = request.text('territory[mnemonic]');
    // The user's own licences don't count, and the same number in another territory is free.
    const isTaken = [...request.store.accounts.values()].some(
      (account) =>
        account !== request.me &&
        account.licenses.some((license) => license.number === number && license.territory.mnemonic === territory),
    );
    return isTaken ? { number } : {};
  },

  'POST api/v2/account/license/validation': (request): License => {
    const { store, me } = request;
    const license = me.licenses.find(({ id }) => id === Number(request.text('id')));
    // Also covers an id that isn't found, since undefined differs from 'qc' too.
    if (license?.territory.mnemonic !== 'qc') throw notFound();
    // Only a running validation blocks a new one; a settled one, whatever its outcome, may be
    // started again.
    if (license.validation?.state === 'pending') throw new Failure(422, { code: 'unprocessable_entity' });
    const createdAt = timeText(store.clock.now());
    license.validation = { state: 'pending', createdAt };
    store.clock.after(3000, () => {
      // By then it may have been changed or deleted.
      if (license.validation?.state !== 'pending' || !me.licenses.includes(license)) return;
      const state = outcomeOf(license.number);
      const now = timeText(store.clock.now());
      license.validation = { state, createdAt, ...(state === 'validated' && { validatedAt: now }) };
      // A success is dated when it settles, any other outcome when it was asked for.
      const date = state === 'validated' ? now : createdAt;
      store.channels.send(`presence-account-${me.id}`, 'license-state', { state, date });
    });
    // Still pending at this point; the outcome follows over the channel.
    return license;
  },
};
