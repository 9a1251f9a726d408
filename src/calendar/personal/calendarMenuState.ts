import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../../app/store';
import { action } from '../../main/store/action';
import type { GroupCalendarMenuItem } from '../groups/groupCalendarMenuItem';
import type { PersonalCalendarMenuItem } from './personalCalendarMenuItem';

type CalendarMenuEntry = GroupCalendarMenuItem | PersonalCalendarMenuItem | 'ShiftTradesNavigator';

export interface CalendarMenuState {
  /** The calendars of the menu are being loaded. */
  fetching: boolean;
  /** The entry that the drawer shows as chosen; absent until one was chosen. */
  selected?: CalendarMenuEntry;
  /** The tab on which the shift trades open: 0 for the user's requests, 1 for the marketplace. */
  initialTabIndex: number;
  /** The last load of the menu succeeded. */
  loaded: boolean;
}

export const defaultCalendarMenuState: CalendarMenuState = {
  fetching: false,
  selected: undefined,
  initialTabIndex: 0,
  loaded: false,
};

export const menuRequested = action('groupMenu/FETCH_MENU_REQUEST');
export const menuFetched = action('groupMenu/FETCH_MENU_SUCCESS');
export const menuFailed = action('groupMenu/FETCH_MENU_FAILURE');
export const setSelectedMenu = action('groupMenu/SET_SELECTED_MENU', (selected?: CalendarMenuEntry) => ({ selected }));
export const setTradesInitialTab = action('shiftTradesMenu/SET_TRADES_INITIAL_TAB', (tabIndex: number) => ({
  tabIndex,
}));

export const calendarMenuReducer = createReducer(defaultCalendarMenuState, (builder) => {
  builder
    .addCase(menuRequested, (state) => {
      state.fetching = true;
    })
    .addCase(menuFetched, (state) => {
      state.fetching = false;
      state.loaded = true;
    })
    .addCase(menuFailed, (state) => {
      state.fetching = false;
      state.loaded = false;
    })
    .addCase(setSelectedMenu, (state, { selected }) => {
      state.selected = selected;
    })
    .addCase(setTradesInitialTab, (state, { tabIndex }) => {
      state.initialTabIndex = tabIndex;
    });
});

export const isCalendarsMenuLoaded = (state: RootState) => state.calendarMenu.loaded;
export const isCalendarMenuFetching = (state: RootState) => state.calendarMenu.fetching;
export const getSelectedCalendar = (state: RootState) => state.calendarMenu.selected;
export const getCalendarInitialTabIndex = (state: RootState) => state.calendarMenu.initialTabIndex;
