import { SocketService } from '../main/sockets/SocketService';
import type { Account } from '../models/account';
import type { Json } from '../models/record';

export const CONTEXT = 'LICENSE_VALIDATION_CONTEXT';

const channelOf = ({ id }: Account) => `presence-account-${id}`;

/** Tells what becomes of a licence that the service was asked to validate. */
export const LicenseValidationSocket = {
  joinChannelLicenseValidation: (account: Account) => SocketService.joinChannel(channelOf(account), CONTEXT),
  leaveChannelLicenseValidation: (account: Account) => SocketService.leaveChannel(channelOf(account)),

  /** Gives the removal of the callback. */
  connectLicenseValidationStateUpdate: (callback: (state: string, date: string) => void) =>
    SocketService.onEvent('license-state', ({ state, date }: Json) => callback(state, date), CONTEXT),
};
