import { createReducer } from '@reduxjs/toolkit';
import type { Account } from '../models/account';
import type { AccountKind } from '../models/accountKind';
import type { License } from '../models/license';
import type { Timezone } from '../models/timezone';
import { CrisisAvailability } from './crisisAvailability';
import type { Specialty } from './specialty';
import type { Territory } from './territory';

export interface ProfileState {
  /** What the user may choose from. Each list is empty until a screen needed it. */
  timezones: Timezone[];
  kinds: AccountKind[];
  /** All specialties, or those of one kind of account. */
  specialties: Specialty[];
  territories: Territory[];
  /** One of these lists is being loaded. */
  fetching: boolean;
  /** The profile, its address or its picture is being saved. */
  updating: boolean;
  /** The user's account as edited; absent until the profile was opened. */
  accountToUpdate?: Account;
  /** The licence being edited, and its place among those of the account; a new one comes after the last. */
  licenseToUpdate?: License;
  licenseToUpdateIndex?: number;
  licenseToUpdateFormatValid: boolean;
  /** The last change of the licences concerned the one of "qc", which then has to be validated anew. */
  licenseUpdated: boolean;
  /** The city chosen in the search, until it is saved. */
  newLocation?: { formatted_address: string };
  crisisAvailabilityForm: CrisisAvailability;
}

export const defaultProfileState = (): ProfileState => ({
  timezones: [],
  kinds: [],
  specialties: [],
  territories: [],
  fetching: false,
  updating: false,
  accountToUpdate: undefined,
  licenseToUpdate: undefined,
  licenseToUpdateIndex: undefined,
  licenseToUpdateFormatValid: false,
  licenseUpdated: false,
  newLocation: undefined,
  crisisAvailabilityForm: CrisisAvailability.parse({}),
});

export const profileReducer = createReducer(defaultProfileState, () => {});
