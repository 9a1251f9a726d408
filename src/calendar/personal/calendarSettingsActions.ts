import AsyncStorage from '@react-native-async-storage/async-storage';
import { sendChange } from '../../main/rest/changes';
import { RequestAPI } from '../../main/rest/requestApi';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import { UserAPI } from '../../main/session/UserAPI';
import type { AsyncAction } from '../../main/store/action';
import type { Json } from '../../models/record';
import { type DisplaySetting, initializeSettings, settingsSaved } from './calendarSettingsState';

const PREFERENCE = 'personalCalendarVisibleEventTypes';

/** What the calendar shows until the user has chosen. */
const shownAtFirst = ['schedule_event', 'meeting_event', 'absence_event'];

export const CalendarSettingsAPI = {
  saveSettings: (token: string, kinds: string[]) => {
    const body = { key: PREFERENCE, value: { payload: kinds } };
    return RequestAPI.patch('api/v2/account/profile_preferences', {}, { Authorization: `Bearer ${token}` }, body);
  },

  // Whether this phone has saved a choice: only then an empty one means that the user wants to see nothing.
  assembleKey: (email?: string) => `${email}_CALENDAR_SETTINGS_INITIALIZED_ONCE`,
  confirmInitializationOfCalendarSettings: (email?: string) =>
    AsyncStorage.setItem(CalendarSettingsAPI.assembleKey(email), 'true').catch(() => {}),
  haveCalendarSettingsBeenInitializedOnce: (email?: string) =>
    AsyncStorage.getItem(CalendarSettingsAPI.assembleKey(email)).then(Boolean, () => false),
};

const kindsIn = (preferences: Json[]): unknown => preferences.find(({ key }) => key === PREFERENCE)?.value?.payload;

/** Takes the shown kinds of events from the user's preferences. */
export const setVisibleEvents =
  (profilePreferences: Json[]): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const kinds = kindsIn(profilePreferences);
    const email = getSessionAccount(getState())?.email;
    const isChoice =
      Array.isArray(kinds) &&
      (kinds.length > 0 || (await CalendarSettingsAPI.haveCalendarSettingsBeenInitializedOnce(email)));
    dispatch(initializeSettings(isChoice ? kinds : shownAtFirst));
  };

/** Fails when the service refuses them; the calendar then goes on as before. */
export const saveSettings =
  (settings: DisplaySetting[]): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const email = getSessionAccount(getState())?.email;
    const token = getUserToken(getState());
    const kinds = settings.filter(({ value }) => value).map(({ key }) => key);
    await sendChange(
      `preference calendar: ${kinds}`,
      () => CalendarSettingsAPI.saveSettings(token, kinds),
      async () => String(kindsIn((await UserAPI.authenticate(token)).profilePreferences)) === String(kinds),
    );
    await CalendarSettingsAPI.confirmInitializationOfCalendarSettings(email);
    dispatch(settingsSaved(settings));
  };
