import AsyncStorage from '@react-native-async-storage/async-storage';
import { getSessionAccount } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import type { Json } from '../../models/record';
import { initializeSettings } from './calendarSettingsState';

/** What the calendar shows until the user has chosen. */
const shownAtFirst = ['schedule_event', 'meeting_event', 'absence_event'];

export const CalendarSettingsAPI = {
  assembleKey: (email?: string) => `${email}_CALENDAR_SETTINGS_INITIALIZED_ONCE`,
  haveCalendarSettingsBeenInitializedOnce: (email?: string) =>
    AsyncStorage.getItem(CalendarSettingsAPI.assembleKey(email)).then(Boolean, () => false),
};

/** Takes the shown kinds of events from the user's preferences. */
export const setVisibleEvents =
  (profilePreferences: Json[]): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const stored = profilePreferences.find(({ key }) => key === 'personalCalendarVisibleEventTypes');
    const kinds: string[] = stored?.value?.payload ?? [];
    // Nothing chosen may be a choice: then it was saved on this phone.
    const email = getSessionAccount(getState())?.email;
    const isChoice =
      kinds.length > 0 || (stored && (await CalendarSettingsAPI.haveCalendarSettingsBeenInitializedOnce(email)));
    dispatch(initializeSettings(isChoice ? kinds : shownAtFirst));
  };
