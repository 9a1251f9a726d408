import type { Moment } from 'moment-timezone';
import { ComingScreen, stack } from '../../main/navigation/navigators';
import type { Meeting } from '../../models/meeting';
import type { Schedule } from '../../models/trades/schedule';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    /** A meeting to change, or the wish for a new one. */
    MeetingModalNavigator: {
      meeting: Meeting | undefined;
      initializeMeeting: boolean;
      isConvocation: boolean | undefined;
    };
    AbsenceModalNavigator: { startDate: Moment; endDate: Moment };
    ScheduleModalNavigator: { event: Schedule };
  }
  interface RouteAnswers {
    /** What was saved; of a series with the start of the occurrence nearest to the edited one, as the service wrote it. */
    MeetingModalNavigator: { meetingId: number; nearestOccurrence?: string };
    /** The task was changed. */
    ScheduleModalNavigator: true;
  }
}

/** The forms of meetings, absences and tasks; each rises over the whole application. */
export const EventModalRoutes = {
  MeetingModalNavigator: stack({
    meetingEdit: ComingScreen,
    meetingGuests: ComingScreen,
    recurringEventsList: ComingScreen,
    recurringCustom: ComingScreen,
    recurringCustomList: ComingScreen,
    recurringCustomMonthsList: ComingScreen,
    recurringCustomEndList: ComingScreen,
  }),
  AbsenceModalNavigator: stack({
    addAbsence: ComingScreen,
  }),
  ShiftModalNavigator: stack({
    assignableEvents: ComingScreen,
    scheduleModification: ComingScreen,
  }),
  ScheduleModalNavigator: stack({ scheduleModification: ComingScreen }),
};
