import { createReducer, createSelector } from '@reduxjs/toolkit';
import type { RootState } from '../../app/store';
import { action } from '../../main/store/action';

const displayKeys = [
  'meeting_event',
  'declined_meeting_event',
  'schedule_event',
  'marketplace_event',
  'absence_event',
] as const;

export interface DisplaySetting {
  /** A kind of event. */
  key: (typeof displayKeys)[number];
  /** The personal calendar shows it. */
  value: boolean;
}

export interface CalendarSettingsState {
  /** All kinds of events, in the order in which the settings list them. */
  displaySettings: DisplaySetting[];
}

export const defaultSettingState: CalendarSettingsState = {
  displaySettings: displayKeys.map((key) => ({ key, value: true })),
};

/** Shows the events of these kinds only. The service may name kinds that the calendar doesn't know. */
export const initializeSettings = action('calendarSettings/INITIALIZE_SETTINGS', (settings: string[]) => ({
  settings,
}));

export const settingsSaved = action('calendarSettings/SAVE_SETTINGS_SUCCESS', (settings: DisplaySetting[]) => ({
  settings,
}));

export const calendarSettingsReducer = createReducer(defaultSettingState, (builder) => {
  builder
    .addCase(initializeSettings, (state, { settings }) => {
      state.displaySettings = displayKeys.map((key) => ({ key, value: settings.includes(key) }));
    })
    .addCase(settingsSaved, (state, { settings }) => {
      state.displaySettings = settings;
    });
});

export const getCalendarDisplaySettings = (state: RootState) => state.calendarSettings.displaySettings;
/** The kinds of events that the personal calendar shows. */
export const getActivatedDisplaySettings = createSelector(getCalendarDisplaySettings, (settings) =>
  settings.filter(({ value }) => value).map(({ key }) => key),
);
