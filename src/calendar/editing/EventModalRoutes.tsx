import { peoplePickingScreens } from '../../contacts/peoplePickingScreens';
import { itemPickerScreen } from '../../main/components/pickers/itemPickerScreen';
import { ComingScreen, stack } from '../../main/navigation/navigators';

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
