import { Linking } from 'react-native';
import { warnMessage } from '../reporting/errorReporter';

/** Opens a page, a mail, a call or a text message. Every other kind of address could do harm, and does nothing. */
export function openAddress(address: string, onFailure: (failure: unknown) => void = warnMessage) {
  if (/^(https?|mailto|tel|sms):/i.test(address)) Linking.openURL(address).catch(onFailure);
}
