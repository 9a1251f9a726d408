import { createReducer } from '@reduxjs/toolkit';
import type { ContactMethod, ContactMethodKind } from '../models/contactMethod';

export interface ProfileCoordinatesState {
  /** The kinds of numbers that the service knows, by their label. */
  kinds: ContactMethodKind[];
  /** The user's own numbers. One that was added and isn't saved yet stands last, without an id. */
  coordinates: ContactMethod[];
  /** The numbers that hospitals keep for the user, by the name of the hospital. */
  coordinatesManagedByAdmin: Record<string, ContactMethod[]>;
  /** The numbers or their kinds are being loaded. */
  fetching: boolean;
  /** The numbers are being saved. */
  updating: boolean;
}

export const defaultProfileCoordinateState: ProfileCoordinatesState = {
  kinds: [],
  coordinates: [],
  coordinatesManagedByAdmin: {},
  fetching: false,
  updating: false,
};

export const profileCoordinatesReducer = createReducer(defaultProfileCoordinateState, () => {});
