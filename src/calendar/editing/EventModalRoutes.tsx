import type { Moment } from 'moment-timezone';
import { peoplePickingScreens } from '../../contacts/peoplePickingScreens';
import { itemPickerScreen } from '../../main/components/pickers/itemPickerScreen';
import { ComingScreen, stack } from '../../main/navigation/navigators';
import type { Meeting } from '../../models/meeting';
import type { Schedule } from '../../models/trades/schedule';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    /** A meeting to change, or the wish for a new one. */
    MeetingModalNavigator: { meeting?: Meeting; initializeMeeting?: boolean; isConvocation?: boolean };
    AbsenceModalNavigator: { startDate: Moment; endDate: Moment };
    ScheduleModalNavigator: { event: Schedule; onUpdateSchedule?: () => void };
  }
  interface RouteAnswers {
    /** What was saved; of a series with the start of the occurrence nearest to the edited one, as the service wrote it. */
    MeetingModalNavigator: { meetingId: number; nearestOccurrence?: string };
  }
}

/** The forms of meetings, absences and tasks; each rises over the whole application. */
export const EventModalRoutes = {
  MeetingModalNavigator: stack({
    meetingEdit: ComingScreen,
    meetingGuests: ComingScreen,
    ...peoplePickingScreens,
    recurringEventsList: ComingScreen,
    recurringCustom: ComingScreen,
    recurringCustomList: ComingScreen,
    recurringCustomMonthsList: ComingScreen,
    recurringCustomEndList: ComingScreen,
  }),
  AbsenceModalNavigator: stack({
    addAbsence: ComingScreen,
    ...itemPickerScreen,
  }),
  ShiftModalNavigator: stack({
    assignableEvents: ComingScreen,
    scheduleModification: ComingScreen,
  }),
  ScheduleModalNavigator: stack({ scheduleModification: ComingScreen }),
};
