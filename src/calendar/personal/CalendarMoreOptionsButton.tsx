import { t } from '../../i18n';
import { Images } from '../../main/assets/images';
import { MoreOptionsButton } from '../../main/components/overlays/MoreOptionsButton';
import { ask } from '../../main/navigation/ask';
import { openRoute } from '../../main/navigation/NavigationService';
import {
  getInitiateConvocationAvailable,
  getManageAbsencesAvailable,
  getMassShiftsAvailable,
} from '../../main/session/products';
import { getSessionGroups } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors } from '../../main/theme';
import { clearNewEventData } from '../editing/meeting/meetingState';
import { proposedStart } from '../editing/meeting/meetingTimes';
import { getSelectedDate } from './personalCalendarState';

/** On the day that is selected by then. */
const addAbsence = (): AsyncAction => (_, getState) => {
  const date = getSelectedDate(getState());
  openRoute('AbsenceModalNavigator', { startDate: date, endDate: date });
};

const addMeeting =
  (isConvocation: boolean): AsyncAction =>
  (dispatch, getState) => {
    dispatch(clearNewEventData(proposedStart(getSelectedDate(getState()))));
    ask('MeetingModalNavigator', { meeting: undefined, isConvocation });
  };

/** Adds something to the calendar. What the user's groups haven't paid for is promoted in its place. */
export function CalendarMoreOptionsButton({ away }: { away: boolean }) {
  const dispatch = useDispatch();
  const addsTasks = useSelector((state) => getMassShiftsAvailable(state));
  // Absences belong to a group: the account's own products don't count.
  const addsAbsences = useSelector((state) =>
    getSessionGroups(state).some((group) => getManageAbsencesAvailable(state, group)),
  );
  const convokes = useSelector((state) => getInitiateConvocationAvailable(state));

  return (
    <MoreOptionsButton
      away={away}
      circleButtonColor={Colors.brightGreen}
      circleButtonIcon="plus"
      moreOptionsItems={[
        {
          iconName: 'publish',
          name: t('event.addTask'),
          onPress: () =>
            addsTasks
              ? openRoute('ShiftModalNavigator')
              : openRoute('PromoProductModal', {
                  image: Images.promoAddTaskImage,
                  title: t('promo.product.addTask'),
                }),
        },
        {
          iconName: 'date',
          iconInnerText: 'x',
          name: t('event.addAbsence'),
          onPress: () =>
            addsAbsences
              ? dispatch(addAbsence())
              : openRoute('PromoProductModal', {
                  image: Images.promoAddAbsenceImage,
                  title: t('promo.product.addAbsence'),
                }),
        },
        {
          iconName: 'date',
          iconInnerText: '1',
          name: t('event.createEvent'),
          onPress: () => dispatch(addMeeting(false)),
        },
        ...(convokes
          ? [
              {
                iconName: 'date' as const,
                iconInnerText: '!',
                name: t('event.createConvocation'),
                onPress: () => dispatch(addMeeting(true)),
              },
            ]
          : []),
      ]}
    />
  );
}
