import { sendChange } from '../../main/rest/changes';
import { latest } from '../../main/rest/latest';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import { Account } from '../../models/account';
import type { ContactMethod, ContactMethodFields } from '../../models/contactMethod';
import { ProfileAPI } from '../ProfileAPI';
import { choices } from '../profileActions';
import { contactMethodKindsFetched, coordinatesFetched, getCoordinates, isOwn } from './profileCoordinatesState';

const newLoad = latest();

/** Whether they could be had. */
export const fetchCoordinates = (): AsyncAction<Promise<boolean>> => async (dispatch, getState) => {
  const token = getUserToken(getState());
  const isLatest = newLoad();
  try {
    const numbers = await ProfileAPI.fetchCoordinates(token);
    if (isLatest() && token === getUserToken(getState())) dispatch(coordinatesFetched(numbers));
    return true;
  } catch {
    return false;
  }
};

export const fetchContactMethodKinds = choices(ProfileAPI.fetchContactMethodKinds, contactMethodKindsFetched);

/**
 * The service takes the whole list, and deletes what is missing. So each change is made in its turn, to the list as the
 * service has it by then: nothing else of it may change. Fails when the service refuses.
 */
const changeCoordinates =
  (change: (numbers: ContactMethod[]) => ContactMethod[]): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const token = getUserToken(getState());
    const accept = (numbers: ContactMethod[]) => {
      // What was asked for before is older.
      newLoad();
      if (token === getUserToken(getState())) dispatch(coordinatesFetched(numbers));
    };
    const changeOwn = (numbers: readonly ContactMethod[] = []) => change(numbers.filter(isOwn));
    let changed: ContactMethod[] = [];
    const saved = await sendChange(
      `account numbers: ${JSON.stringify(changeOwn(getCoordinates(getState())))}`,
      () => ProfileAPI.updateCoordinates(token, getSessionAccount(getState()) ?? new Account(), changed),
      async () => {
        const now = await ProfileAPI.fetchCoordinates(token);
        // Nothing is left to change.
        return JSON.stringify(changeOwn(now)) === JSON.stringify(now.filter(isOwn)) && now;
      },
      async () => {
        // One that is missing here would be deleted.
        const numbers = await ProfileAPI.fetchCoordinates(token, true);
        accept(numbers);
        changed = changeOwn(numbers);
      },
    );
    accept(saved);
  };

/** The fields of a number that its owner has changed. */
export interface CoordinateChanges extends Partial<ContactMethodFields> {
  /** The number as it stood before a kind was chosen that only has digits. */
  telephone?: string;
}

/** What a form has tried to add so far, and the numbers that there were before. */
export interface Tries {
  known?: (number | undefined)[];
  numbers: (string | undefined)[];
}

/** Adds a new number, and one that was deleted elsewhere while it was edited. */
export const saveCoordinate =
  (coordinate: ContactMethod, changes: CoordinateChanges, tries: Tries = { numbers: [] }): AsyncAction<Promise<void>> =>
  (dispatch, getState) => {
    tries.known ??= getCoordinates(getState())?.map(({ id }) => id);
    tries.numbers.push(changes.number);
    // An earlier try may have added the number already, perhaps a wrong one, and only its answer was lost.
    const isIt = ({ id, number }: ContactMethod) =>
      coordinate.id ? id === coordinate.id : tries.numbers.includes(number) && !tries.known?.includes(id);
    return dispatch(
      changeCoordinates((numbers) =>
        numbers.some(isIt)
          ? numbers.map((number) => (isIt(number) ? number.merge(changes) : number))
          : [...numbers, coordinate.merge({ ...changes, id: undefined })],
      ),
    );
  };

export const deleteCoordinate = ({ id }: ContactMethod) =>
  changeCoordinates((numbers) => numbers.filter((number) => number.id !== id));

/** Puts these numbers in this order; any other keeps its place. */
export const orderCoordinates = (ordered: readonly ContactMethod[]) =>
  changeCoordinates((numbers) => {
    const ids = ordered.map(({ id }) => id);
    const places = numbers.filter(({ id }) => ids.includes(id));
    const sorted = [...places].sort((a, b) => ids.indexOf(a.id) - ids.indexOf(b.id));
    return numbers.map((number) => sorted[places.indexOf(number)] ?? number);
  });
