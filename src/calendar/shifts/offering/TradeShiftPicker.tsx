import { useNavigation, useRoute } from '@react-navigation/native';
import type { Moment } from 'moment-timezone';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { nowWithTimezone, t } from '../../../i18n';
import { CloseButton } from '../../../main/components/headers/headerButtons';
import { ToastMessage } from '../../../main/components/overlays/ToastMessage';
import { openRoute } from '../../../main/navigation/NavigationService';
import { useLoaded } from '../../../main/navigation/useLoaded';
import { getUserToken } from '../../../main/session/authenticationState';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { Event } from '../../../models/event';
import type { Schedule } from '../../../models/trades/schedule';
import { EventsCalendar } from '../../days/EventsCalendar';
import { fetchSchedules } from '../../personal/eventActions';
import { Events } from '../../personal/events';
import { ShiftAPI } from '../ShiftAPI';
import { ShiftNavBar } from '../ShiftNavBar';
import { useTradeForm } from './TradeForm';
import { TradeFormNavBar } from './TradeFormNavBar';

/** Where the shift in return is chosen: by its holder, one of a colleague's; by whoever was asked, one of their own. */
export default function TradeShiftPicker() {
  const { tradeRequest, initialDate } = useTradeForm();
  const { tradedShift, participants } = tradeRequest;
  const me = useSelector(getSessionAccount);
  const isOffering = tradedShift?.isAssignedTo(me);
  const isFirst = useIsFirst();

  const [selectedDate, setSelectedDate] = useState(() =>
    ((isFirst && initialDate) || nowWithTimezone()).clone().startOf('day'),
  );
  const { events, isLoaded, onRetry } = useSchedules(selectedDate, isOffering ? participants[0] : me);
  const choose = useChoose();

  return (
    <>
      {isFirst ? (
        <TradeFormNavBar title={t('trades.proposeShift')} leftSection={<CloseButton />} />
      ) : (
        <ShiftNavBar title={t('trades.selectShift')} group={tradedShift?.group} />
      )}
      <View style={styles.band}>
        <Text style={styles.text}>
          {t(`trades.shiftPicker.selectShiftTo${isOffering ? 'Exchange' : 'Propose'}InReturn`)}
        </Text>
      </View>
      <EventsCalendar
        ignorePendingEvents
        pickingShift
        showWeekInitially
        selectedDate={selectedDate}
        onDateSelected={setSelectedDate}
        calendarEvents={events}
        eventsListing={events}
        initialEventsLoaded={isLoaded}
        onRetry={onRetry}
        checkEventDisabled={isUnavailable}
        onEventPress={(event) =>
          choose(event as Schedule, isOffering ? 'shiftTradeForm' : 'recipientExchangeProposalPreview')
        }
      />
    </>
  );
}

const isUnavailable = (event: Event) => !(event as Schedule).isAvailableForExchange();

/** Whether the form has opened with this screen. */
function useIsFirst() {
  const { key } = useRoute();
  return useNavigation().getState()?.routes[0]?.key === key;
}

/** The shifts that can be given in return, around the month that is looked at. */
function useSchedules(date: Moment, from?: { id?: number }) {
  const { tradedShift } = useTradeForm().tradeRequest;
  const dispatch = useDispatch();
  const fetch = async () => ({
    month: date,
    schedules: await dispatch(fetchSchedules(date, tradedShift?.group, tradedShift?.account, from)),
  });
  const { value, hasFailed, load } = useLoaded(fetch, +date.clone().startOf('month'));
  return {
    events: new Events({ schedules: value?.schedules ?? [] }),
    isLoaded: !!value?.month.isSame(date, 'month'),
    onRetry: hasFailed ? load : undefined,
  };
}

/** Takes a shift into the form and leads back to it. What the calendar doesn't tell of the shift follows. */
function useChoose() {
  const { change } = useTradeForm();
  const token = useSelector(getUserToken);
  return async (shift: Schedule, next: 'shiftTradeForm' | 'recipientExchangeProposalPreview') => {
    change((request) => request.updateShiftInExchange(shift));
    openRoute(next);
    try {
      const whole = await ShiftAPI.fetchShiftDetail(token, shift.id);
      change((request) => (shift.is(request.shiftInExchange) ? request.updateShiftInExchange(whole) : request));
    } catch {
      ToastMessage({ text: t('networkError') });
    }
  };
}

const styles = StyleSheet.create({
  band: {
    justifyContent: 'center',
    minHeight: Metrics.icons.xmedium,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.tertiaryBackground,
  },
  text: { ...Fonts.small(), lineHeight: 20, textAlign: 'center' },
});
