import { fetchContextualMenu } from '../../calendar/personal/calendarMenuActions';
import { setVisibleEvents } from '../../calendar/personal/calendarSettingsActions';
import { setLanguage, setSpecialties, setStartBySunday, setTimezone } from '../../i18n';
import { ZendeskAPI } from '../../main/platform/support';
import { startPendoSession } from '../../main/reporting/analytics';
import { setMoreInfo } from '../../main/reporting/errorReporter';
import { addOrUpdateAccountsStatusToStatusList } from '../../main/session/accountsStatus';
import { dateTimezoneChanged, validSession } from '../../main/session/authenticationState';
import { parsePreferences, readOwnAccount } from '../../main/session/ownAccount';
import {
  setAccount,
  setAccountProducts,
  setConsoleGroups,
  setGroupProducts,
  setGroups,
  setLandingPage,
  setRemoteToken,
  setUnpaidGroups,
} from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import { Group } from '../../models/group';
import { type Json, parseList } from '../../models/record';
import { fetchBadges, fetchNotifications } from '../../notifications/notificationsActions';

/**
 * Fills the store from the answer about the session, and sets language and time for the whole application. All in one
 * go: whatever is drawn in between would show the wrong language, zone or start of the week.
 */
export const handleAuthenticationResponse =
  (token: string, answer: Json, domainType: string): AsyncAction =>
  (dispatch) => {
    const preferences = parsePreferences(answer.profilePreferences);
    const groups = parseList(answer.groups, Group.parse);
    const accountProducts: string[] = [...(answer.commonProducts ?? []), ...(answer.accountProducts ?? [])];
    const groupProducts = Object.fromEntries(groups.map(({ id, products = [] }) => [`${id}`, products]));
    const allProducts = [...accountProducts, ...Object.values(groupProducts).flat()];
    const account = readOwnAccount(answer.account, preferences, allProducts);

    dispatch(setAccount(account));
    dispatch(addOrUpdateAccountsStatusToStatusList([account.status ? account : account.setStatus({ type: 'online' })]));
    dispatch(setGroups(groups));
    dispatch(setConsoleGroups(parseList(answer.consoleGroups, Group.parse)));
    dispatch(setUnpaidGroups(groups.filter((group) => group.unpaid)));
    dispatch(setRemoteToken(answer.remoteToken));
    dispatch(setAccountProducts(accountProducts));
    dispatch(setGroupProducts(groupProducts));
    dispatch(validSession(token));
    dispatch(setVisibleEvents(preferences));
    dispatch(fetchContextualMenu());
    dispatch(setLandingPage(account.landingPage));
    setSpecialties(parseList(answer.specialties, (row) => (row.code && row.descriptions ? row : undefined)));
    setMoreInfo(account.id, domainType);
    dispatch(fetchBadges());
    dispatch(fetchNotifications());
    setLanguage(account.language);
    setTimezone(account.timezone?.tzInfo);
    setStartBySunday(!!account.startBySunday);
    dispatch(dateTimezoneChanged());
    ZendeskAPI.authentifyUser(account.email, account.displayName());
    startPendoSession(account, groups);
  };
