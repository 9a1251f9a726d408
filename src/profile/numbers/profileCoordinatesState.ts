import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../../app/store';
import { action } from '../../main/store/action';
import type { ContactMethod, ContactMethodKind } from '../../models/contactMethod';

export interface ProfileCoordinatesState {
  /** What a number can be, by its label. */
  kinds: ContactMethodKind[];
  /** The user's own numbers, in the order in which to call them. Absent until they have been loaded. */
  coordinates?: ContactMethod[];
  /** The numbers that hospitals keep for the user, by the name of the hospital. */
  coordinatesManagedByAdmin: Record<string, ContactMethod[]>;
}

export const defaultProfileCoordinateState: ProfileCoordinatesState = { kinds: [], coordinatesManagedByAdmin: {} };

export const coordinatesFetched = action(
  'profileCoordinates/FETCH_COORDINATES_SUCCESS',
  (coordinates: ContactMethod[]) => ({ coordinates }),
);
export const contactMethodKindsFetched = action(
  'profileCoordinates/FETCH_CONTACT_METHOD_KINDS_SUCCESS',
  (kinds: ContactMethodKind[]) => ({ kinds }),
);

export const profileCoordinatesReducer = createReducer(defaultProfileCoordinateState, (builder) => {
  builder
    .addCase(coordinatesFetched, (state, { coordinates }) => {
      state.coordinates = coordinates.filter(isOwn);
      const kept = coordinates.filter((number) => !isOwn(number));
      const keptBy = (hospital: string) => kept.filter(({ hospitalName }) => hospitalName === hospital);
      state.coordinatesManagedByAdmin = Object.fromEntries(
        kept.map(({ hospitalName }) => [hospitalName, keptBy(hospitalName)]),
      );
    })
    .addCase(contactMethodKindsFetched, (state, { kinds }) => {
      state.kinds = kinds.filter(({ mnemonic }) => mnemonic && mnemonic !== 'undefined');
    });
});

export const isOwn = ({ managedByAdmin }: ContactMethod) => !managedByAdmin;

export const getContactMethodKinds = (state: RootState) => state.profileCoordinates.kinds;
export const getCoordinates = (state: RootState) => state.profileCoordinates.coordinates;
export const getCoordinatesManagedByAdmin = (state: RootState) => state.profileCoordinates.coordinatesManagedByAdmin;
