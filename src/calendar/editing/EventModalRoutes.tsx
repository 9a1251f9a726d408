import type { Moment } from 'moment-timezone';
import type { ItemPickerParams } from '../../main/components/pickers/ItemPickerScene';
import { lazyScreen, stack } from '../../main/navigation/navigators';
import type { Meeting } from '../../models/meeting';
import type { Schedule } from '../../models/trades/schedule';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    /** Opens the form that the store holds: of this meeting, or without one of a new one. */
    MeetingModalNavigator: { meeting: Meeting | undefined; isConvocation: boolean | undefined };
    recurringEventsList: ItemPickerParams;
    recurringCustomList: ItemPickerParams;
    recurringCustomMonthsList: ItemPickerParams;
    recurringCustomEndList: ItemPickerParams;
    AbsenceModalNavigator: { startDate: Moment; endDate: Moment };
    /** Opens the form that the store holds, of this shift. */
    ScheduleModalNavigator: { event: Schedule };
  }
  interface RouteAnswers {
    /**
     * The meeting that was changed; of a series with the start of the occurrence nearest to the edited one, as the service
     * wrote it. Empty when a new one was created.
     */
    MeetingModalNavigator: { meetingId?: number; nearestOccurrence?: string };
    /** The place of the chosen item. */
    recurringEventsList: number;
    recurringCustomList: number;
    recurringCustomMonthsList: number;
    recurringCustomEndList: number;
    /** The task was changed. */
    ScheduleModalNavigator: true;
  }
}

const itemPicker = lazyScreen(() => import('../../main/components/pickers/ItemPickerScene'));

/** The forms of meetings, absences and tasks; each rises over the whole application. */
export const EventModalRoutes = {
  MeetingModalNavigator: stack({
    meetingEdit: lazyScreen(() => import('../screens'), 'MeetingEdit'),
    meetingGuests: lazyScreen(() => import('../screens'), 'MeetingGuests'),
    recurringEventsList: itemPicker,
    recurringCustom: lazyScreen(() => import('../screens'), 'RecurringCustom'),
    recurringCustomList: itemPicker,
    recurringCustomMonthsList: itemPicker,
    recurringCustomEndList: itemPicker,
  }),
  AbsenceModalNavigator: stack({
    addAbsence: lazyScreen(() => import('../screens'), 'AddAbsence'),
  }),
  ShiftModalNavigator: stack({
    assignableEvents: lazyScreen(() => import('../screens'), 'AssignableEvents'),
    scheduleModification: lazyScreen(() => import('../screens'), 'AssignableModification'),
  }),
  ScheduleModalNavigator: stack({
    scheduleModification: lazyScreen(() => import('../screens'), 'ScheduleModification'),
  }),
};
