import { Account } from '../../models/account';
import { type Json, parseList } from '../../models/record';

export const parsePreferences = (json: Json): Json[] => parseList(json, (preference) => preference);

/** The user's own account out of an answer, with what stands beside it there: the preferences and the products paid for. */
export function readOwnAccount(json: Json, preferences: Json, products: string[]) {
  const landingPage = parsePreferences(preferences).find(({ key }) => key === 'mobileLandingPage')?.value?.payload?.[0];
  return Account.parse(json).setLandingPage(landingPage).parseLoggedAccountsByProducts(products);
}
