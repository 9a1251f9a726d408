/*
 * Lists and replaces the contact numbers of an account. Numbers managed by administrators are kept
 * apart from the user's own: they come last and pass through a save unchanged. A save takes the
 * sent list as the complete set of own numbers, so those left out are dropped, and their order
 * becomes the display order.
 */
import type { ContactMethod } from '../entities/people';
import { invalid } from '../frame/failure';
import type { Requests, ServiceRequest } from '../frame/request';
import type { Store } from '../store';

type SentNumber = Partial<Omit<ContactMethod, 'kind'>> & Pick<ContactMethod, 'kind' | 'number'>;

/** Whatever the client says about who manages a number, it speaks of the user's own. */
function ownNumber(store: Store, held: ContactMethod | undefined, sent: SentNumber, place: number): ContactMethod {
  // Later spreads win: defaults, then what is held, then what is sent, then the fields that a
  // client can't set. A held extension that isn't sent stays, while a sent displaySequence of 7 on
  // the first number becomes 1.
  if (!sent.number || !sent.kind?.mnemonic) throw invalid();
  return {
    extension: null,
    extraInformation: null,
    countryCode: 'CA',
    communicationPreference: 'none',
    oncallListNumber: false,
    publicVisible: false,
    consoleEnabled: false,
    visibility: 'registry_only',
    ...held,
    ...sent,
    id: held?.id ?? store.newId('contactMethod'),
    displaySequence: place,
    managedByAdmin: false,
    hospitalId: null,
    hospitalName: null,
  };
}

function numbersOf({ me }: ServiceRequest): { contactMethods: ContactMethod[] } {
  // filter makes a new array, so the sort below doesn't reorder the account's own list.
  const own = me.contactMethods.filter(({ managedByAdmin }) => !managedByAdmin);
  const kept = me.contactMethods.filter(({ managedByAdmin }) => managedByAdmin);
  return { contactMethods: [...own.sort((a, b) => a.displaySequence - b.displaySequence), ...kept] };
}

export const numberRequests: Requests = {
  'GET api/v2/account/contact_methods': numbersOf,

  'PUT api/v2/account/contact_methods': (request): { contactMethods: ContactMethod[] } => {
    const { store, me } = request;
    const { contactMethods: sent } = request.body<{ contactMethods: SentNumber[] }>();
    if (!sent) throw invalid();
    const kept = me.contactMethods.filter(({ managedByAdmin }) => managedByAdmin);
    // Of an id that is sent twice the later one counts.
    const last = sent.filter(({ id }, at) => id === undefined || !sent.slice(at + 1).some((later) => later.id === id));
    // Places are counted after repeated ids are dropped: A, B, A again gives B place 1 and the
    // later A place 2.
    const own = last.map((number, index) => {
      // The id of an administrator's number finds nothing here, so the sent entry becomes a new
      // number of the user's and the managed one stays.
      const held = me.contactMethods.find(({ id, managedByAdmin }) => id === number.id && !managedByAdmin);
      return ownNumber(store, held, number, index + 1);
    });
    // Assigned only once every number has passed its check, so one bad entry leaves the old list
    // in place.
    me.contactMethods = [...own, ...kept];
    return numbersOf(request);
  },

  'GET api/v2/account/contact_methods/kinds': (): { kinds: ContactMethod['kind']['mnemonic'][] } => ({
    kinds: ['work', 'mobile', 'pager', 'home', 'codepager', 'fax', 'speed_dial', 'private_line', 'alphanumeric_pager'],
  }),
};
