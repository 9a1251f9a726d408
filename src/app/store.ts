import {
  combineReducers,
  configureStore as createStore,
  type Middleware,
  Tuple,
  type UnknownAction,
} from '@reduxjs/toolkit';
import { meetingReducer } from '../calendar/editing/meeting/meetingState';
import { recurringEventsReducer } from '../calendar/editing/recurrence/recurringEventsState';
import { scheduleReducer } from '../calendar/editing/shifts/scheduleState';
import { groupCalendarFavoritesReducer } from '../calendar/groups/favorites/groupCalendarFavoritesState';
import { groupReducer } from '../calendar/groups/groupState';
import { calendarMenuReducer } from '../calendar/personal/calendarMenuState';
import { calendarSettingsReducer } from '../calendar/personal/calendarSettingsState';
import { errorReducer } from '../calendar/personal/errorState';
import { eventReducer } from '../calendar/personal/eventState';
import { personalCalendarReducer } from '../calendar/personal/personalCalendarState';
import { shiftReducer } from '../calendar/shifts/shiftState';
import { shiftTradesReducer } from '../calendar/shifts/shiftTradesState';
import { communityReducer } from '../community/communityState';
import { contactsReducer } from '../contacts/contactsState';
import { documentsMenuReducer } from '../documents/documentsMenuState';
import { hospitalDashboardMenuReducer } from '../hospital_console/hospitalDashboardMenuState';
import { hospitalDashboardReducer } from '../hospital_console/hospitalDashboardState';
import { navigationReducer } from '../main/navigation/navigationState';
import { networkReducer } from '../main/rest/networkState';
import { authenticationReducer, loggedOut, storeCleared } from '../main/session/authenticationState';
import { sessionReducer } from '../main/session/sessionState';
import type { AsyncAction } from '../main/store/action';
import { communicationsReducer } from '../messaging/communications/communicationsState';
import { messagingReducer } from '../messaging/conversations/messagingState';
import { sharedMessagingReducer } from '../messaging/sharedMessagingState';
import { keepUnsentMessages } from '../messaging/thread/outbox';
import { badgesReducer } from '../notifications/badgesState';
import { notificationActionsReducer } from '../notifications/notificationActionsState';
import { notificationActivitiesReducer } from '../notifications/notificationActivitiesState';
import { profileCoordinatesReducer } from '../profile/numbers/profileCoordinatesState';
import { profileReducer } from '../profile/profileState';

const reduceSlices = combineReducers({
  authentication: authenticationReducer,
  calendarMenu: calendarMenuReducer,
  community: communityReducer,
  contacts: contactsReducer,
  documentsMenu: documentsMenuReducer,
  error: errorReducer,
  event: eventReducer,
  calendarSettings: calendarSettingsReducer,
  meeting: meetingReducer,
  group: groupReducer,
  groupCalendarFavorites: groupCalendarFavoritesReducer,
  hospitalDashboard: hospitalDashboardReducer,
  hospitalDashboardMenu: hospitalDashboardMenuReducer,
  communications: communicationsReducer,
  messaging: messagingReducer,
  sharedMessaging: sharedMessagingReducer,
  navigation: navigationReducer,
  network: networkReducer,
  badges: badgesReducer,
  notificationActions: notificationActionsReducer,
  notificationActivities: notificationActivitiesReducer,
  personalCalendar: personalCalendarReducer,
  profile: profileReducer,
  profileCoordinates: profileCoordinatesReducer,
  recurringEvents: recurringEventsReducer,
  schedule: scheduleReducer,
  session: sessionReducer,
  shift: shiftReducer,
  shiftTrades: shiftTradesReducer,
});

export type RootState = ReturnType<typeof reduceSlices>;

export interface AppDispatch {
  <Result>(action: AsyncAction<Result>): Result;
  <Action extends UnknownAction>(action: Action): Action;
  (action: UnknownAction | AsyncAction): unknown;
}

export const rootReducer: typeof reduceSlices = (state, action) =>
  reduceSlices(storeCleared.type === action.type ? undefined : state, action);

/**
 * Runs asynchronous actions. One that was started before the store was cleared belongs to the session before: what it
 * still dispatches is dropped, or its late answer would land in the next user's store; and it reads what that session
 * has left, signed out, or it would go on asking the service in the next user's name.
 */
const asyncActions: Middleware<AppDispatch, RootState, AppDispatch> = (store) => {
  let session: { left?: RootState } = {};
  return (next) => (action) => {
    if (typeof action === 'function') {
      const own = session;
      const dispatch = (later: UnknownAction) => (own.left ? later : store.dispatch(later));
      return action(dispatch, () => own.left ?? store.getState());
    }
    if ((action as UnknownAction).type === storeCleared.type) {
      session.left = rootReducer(store.getState(), loggedOut());
      session = {};
    }
    return next(action);
  };
};

export const configureStore = () =>
  createStore({
    reducer: rootReducer,
    middleware: () => new Tuple(asyncActions, keepUnsentMessages),
    devTools: __DEV__,
  });
