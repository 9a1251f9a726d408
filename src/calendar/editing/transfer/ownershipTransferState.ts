import { createReducer } from '@reduxjs/toolkit';
import { action } from '../../../main/store/action';
import { Account } from '../../../models/account';

export enum OwnerAttendeeStatus {
  REMAIN = 'Remain',
  CEASE = 'Cease',
}

interface Person {
  id?: number;
  fullName?: string;
}

/** How the meeting shown is handed to another owner. */
export interface OwnershipTransferState {
  /** The new owner whom the user has chosen; without an id until then. */
  possibleOwner: Account;
  /** What the user writes to the new owner. */
  message: string;
  /** The new owner hasn't answered yet. */
  pendingOwnershipTransfer: boolean;
  /** Both sides of the pending transfer; without ids when there is none. */
  ownershipTransferReceiver: Person;
  ownershipTransferSender: Person;
  /** The old owner is notified of what happens to the meeting. */
  notifyOwner: boolean;
  /** Whether the old owner still attends the meeting. */
  ownerAsAttendeeResponse: OwnerAttendeeStatus;
}

export const defaultOwnershipTransferState: OwnershipTransferState = {
  possibleOwner: new Account(),
  message: '',
  pendingOwnershipTransfer: false,
  ownershipTransferReceiver: { id: undefined, fullName: '' },
  ownershipTransferSender: { id: undefined, fullName: '' },
  notifyOwner: true,
  ownerAsAttendeeResponse: OwnerAttendeeStatus.REMAIN,
};

export const refreshOwnershipTransfer = action(
  'ownershipTransfer/REFRESH_OWNERSHIP_TRANSFER',
  (pendingOwnershipTransfer: boolean, ownershipTransferReceiver: Person, ownershipTransferSender: Person) => ({
    pendingOwnershipTransfer,
    ownershipTransferReceiver,
    ownershipTransferSender,
  }),
);
export const clearOwnershipTransfer = action('ownershipTransfer/CLEAR_OWNERSHIP_TRANSFER');

export const saveOwnerToTransfer = action('ownershipTransfer/SAVE_OWNER_TO_TRANSFER', (possibleOwner: Account) => ({
  possibleOwner,
}));
export const saveMessageToNewOwner = action('ownershipTransfer/SAVE_MESSAGE_TO_NEW_OWNER', (message: string) => ({
  message,
}));
export const setNotifyOwner = action('ownershipTransfer/SET_NOTIFY_OWNER', (notifyOwner: boolean) => ({ notifyOwner }));
export const setOwnerAttendeeStatus = action(
  'ownershipTransfer/SET_OWNER_ATTENDEE_STATUS',
  (ownerAsAttendeeResponse: OwnerAttendeeStatus) => ({ ownerAsAttendeeResponse }),
);

export const ownershipTransferReducer = createReducer(defaultOwnershipTransferState, (builder) => {
  builder
    .addCase(refreshOwnershipTransfer, (state, { type, ...transfer }) => {
      Object.assign(state, transfer);
    })
    .addCase(clearOwnershipTransfer, (state) => {
      const { pendingOwnershipTransfer, ownershipTransferReceiver, ownershipTransferSender } =
        defaultOwnershipTransferState;
      Object.assign(state, { pendingOwnershipTransfer, ownershipTransferReceiver, ownershipTransferSender });
    })
    .addCase(saveOwnerToTransfer, (state, { possibleOwner }) => {
      state.possibleOwner = possibleOwner;
    })
    .addCase(saveMessageToNewOwner, (state, { message }) => {
      state.message = message;
    })
    .addCase(setNotifyOwner, (state, { notifyOwner }) => {
      state.notifyOwner = notifyOwner;
    })
    .addCase(setOwnerAttendeeStatus, (state, { ownerAsAttendeeResponse }) => {
      state.ownerAsAttendeeResponse = ownerAsAttendeeResponse;
    });
});
