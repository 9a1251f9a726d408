import { randomUUID } from 'expo-crypto';
import { t } from '../../i18n';
import { ToastMessage } from '../../main/components/overlays/ToastMessage';
import { openAddress } from '../../main/platform/openAddress';
import { warnMessage } from '../../main/reporting/errorReporter';
import { Client } from '../../main/rest/client';
import { getUserToken } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import type { Account } from '../../models/account';
import type { ContactMethod } from '../../models/contactMethod';

/** What the service keeps of a tap on somebody's number. */
interface CallLog {
  recipientAccountId?: number;
  /** As it is stored. */
  recipientPhoneNumber: string;
  recipientPhoneKind?: string;
  communicationDate: string;
  /** Where the number was shown: "contact", "conversation", "schedule" or "console". */
  actionSource?: string;
  groupId?: number;
  recipientRequirementName?: string;
  recipientRequirementId?: number;
}

export const TrackingAPI = {
  logTapOnPhoneNumber: (token: string, log: CallLog & { guid: string }) =>
    new Client({ endpoint: 'api/v2/tracking/communication', token, body: log }).post(),
};

/** The user only wants to call: nobody waits for the log, and its failure isn't shown. */
export const logTapOnPhoneNumber =
  (log: CallLog): AsyncAction =>
  (_dispatch, getState) => {
    try {
      TrackingAPI.logTapOnPhoneNumber(getUserToken(getState()), { guid: randomUUID(), ...log }).catch(() => {});
    } catch (failure) {
      warnMessage(`Couldn't log tap on phone number because of ${failure}`);
    }
  };

/** Opens the phone's dialler on the number. */
export function onCall(logCall: () => void, account: Account, contactMethod: ContactMethod) {
  logCall();
  openAddress(contactMethod.getAddress(account), () =>
    ToastMessage({ text: t('error.unknownError'), position: 'center', duration: 'long' }),
  );
}
