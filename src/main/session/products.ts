import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '../../app/store';
import type { Group } from '../../models/group';
import { getSessionAccount, getSessionGroups } from './sessionState';

/**
 * Whether a product is there: for a group only when that group has it, without a group when the account or any of its
 * groups does.
 */
const available =
  (code: string) =>
  (state: RootState, group?: { id?: number }): boolean => {
    const { accountProducts, groupProducts } = state.session;
    if (group) return groupProducts[`${group.id}`]?.includes(code) ?? false;
    return accountProducts.includes(code) || Object.values(groupProducts).some((codes) => codes.includes(code));
  };

export const getChatAudioRecorder = available('CHAT_AUDIO_RECORD');
export const getChatExportPDF = available('CHAT_EXPORT_PDF');
export const getManageAbsencesAvailable = available('SCHEDULE_MANAGE_ABSENCES');
export const getRemoteTaskAvailable = available('HOSPITAL_REMOTE_TASK');
export const getMDAvailabilityFormAvailable = available('HOSPITAL_MDAVAILABILITY');
export const getPhoneRegistry = available('HOSPITAL_CONTACT_PHONE_REGISTRY');
export const getMassShiftsAvailable = available('MASS_SHIFTS');
export const getMessagingCommunicationsAvailable = available('MESSAGING_HOSPITAL');
export const getMessagingChatAvailable = available('MESSAGING_CHAT');
export const getBetaMessagingChatAvailable = available('MESSAGING_CHAT_V2');
export const getLegacyMobileMigrationAvailable = available('LEGACY_MOBILE_MIGRATION');
export const getBetaConsoleAvailable = available('CONSOLE_MOBILE_MIGRATION');
export const getMessagingAvailable = available('MESSAGING');
export const getMyRequestsAvailable = available('CALENDAR_MY_REQUESTS');
export const getShiftTradeAvailable = available('SHIFT_TRADE');
export const getMarketPlaceAvailable = available('MARKETPLACE');
export const getSyncCalendarAvailable = available('SYNC_EXTERNAL_CALENDAR');
export const getUnrestrictedPropositionAvailable = available('UNRESTRICTED_PROPOSITIONS');
export const getOwnershipTransferAvailable = available('CALENDAR_CHANGE_OWNER');
export const getCalendarRecurringEventsAvailable = available('CALENDAR_RECURRING_EVENTS');
export const getCalendarRecurringEventsRelease2Available = available('CALENDAR_RECURRING_EVENTS_RELEASE2');
export const getHospitalReorderAssignmentAvailable = available('HOSPITAL_REORDER_ASSIGNMENT');

const getConvocationProduct = available('CALENDAR_INITIATE_CONVOCATION');
const getLicenseValidationProduct = available('PROFILE_LICENSE_VALIDATION');
/** The licence validation belongs to the account: no group is asked. */
export const getLicenseValidationAvailable = (state: RootState) => getLicenseValidationProduct(state);

const permitted = (permission: string) => (state: RootState) =>
  getSessionGroups(state).some((group) => group.hasPermission(permission));

export const getCanWrite = permitted('post_as_group');
export const getCanAccessPhoneRegistry = permitted('access_phone_registry');
export const getCanManagePhoneRegistry = permitted('manage_phone_registry');
export const getMessagingCanPostGroups = createSelector(getSessionGroups, (groups) =>
  groups.filter((group) => group.hasPermission('post_as_group')),
);

const getMayInitiateConvocations = permitted('initiate_convocations');
export const getInitiateConvocationAvailable = (state: RootState, group?: Group) =>
  getMayInitiateConvocations(state) && getConvocationProduct(state, group);

export const getShouldFillAvailabiltyForm = (state: RootState) => {
  const account = getSessionAccount(state);
  return getMDAvailabilityFormAvailable(state) && !!account?.isDoctor() && !!account.needFillCrisisForm;
};
