import { useIsFocused, useNavigation } from '@react-navigation/native';
import moment from 'moment-timezone';
import { useEffect, useEffectEvent, useReducer, useRef, useState } from 'react';
import { Calendar } from '../calendar/days/Calendar';
import { fetchContextualMenu } from '../calendar/personal/calendarMenuActions';
import { isCalendarMenuFetching, isCalendarsMenuLoaded } from '../calendar/personal/calendarMenuState';
import { t, toDayString } from '../i18n';
import { Images } from '../main/assets/images';
import { useToday } from '../main/components/dates/useToday';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { SearchableHeader } from '../main/components/headers/SearchableHeader';
import { useDebounced } from '../main/components/inputs/useDebounced';
import { LoadingFailed } from '../main/components/notices/blankSlates';
import { AppState } from '../main/platform/AppState';
import { useNetworkReturn } from '../main/platform/network';
import { PendoEvents, trackEvent } from '../main/reporting/analytics';
import { getBetaConsoleAvailable } from '../main/session/products';
import { useDispatch, useSelector } from '../main/store/hooks';
import { NotificationsIcon } from '../notifications/NotificationsIcon';
import { PromoBeta } from '../promo/PromoBeta';
import { PromoOnCall } from '../promo/pages';
import { HospitalDashboardLayoutSelect } from './HospitalDashboardLayoutSelect';
import type { HospitalDashboard } from './hospitalDashboard';
import { fetchConsoleLayoutRows, fetchLayouts, setLayout } from './hospitalDashboardActions';
import {
  getHospitalDashboard,
  getHospitalDashboardLayout,
  getHospitalDashboardSelectedGroup,
  getHospitalDashboards,
  getSelectedDate,
  setSelectedDate,
} from './hospitalDashboardState';
import { HospitalDashboardListing } from './listing/HospitalDashboardListing';
import { ListingPlaceholder } from './listing/ListingPlaceholder';

/** Who is on duty in a whole hospital. */
export default function HospitalDashboardScreen() {
  const hasMoved = useSelector((state) => getBetaConsoleAvailable(state));
  const consoles = useSelector(getHospitalDashboards);
  const { hospitalDashboard } = useSelector(getHospitalDashboard);
  if (hasMoved) {
    return (
      <PromoBeta
        image={Images.promoBetaConsole}
        title={t('promo.betaConsole.title')}
        subtitle={t('promo.betaConsole.subtitle')}
        buttonText={t('promo.betaConsole.button')}
        imageSize={350}
      />
    );
  }
  if (consoles.length === 0) return <WithoutConsoles />;
  // Another hospital begins afresh.
  return hospitalDashboard && <Console key={hospitalDashboard.id} hospitalDashboard={hospitalDashboard} />;
}

/** The user has none, or nobody knows yet. */
function WithoutConsoles() {
  const dispatch = useDispatch();
  const isLoaded = useSelector(isCalendarsMenuLoaded);
  const isFetching = useSelector(isCalendarMenuFetching);
  const retry = () => dispatch(fetchContextualMenu());
  return (
    <>
      <CustomizableSceneHeader
        centerSection={<HeaderTitle text={t('hospitalDashboard.defaultTitle')} />}
        rightSection={<NotificationsIcon />}
      />
      {isLoaded ? <PromoOnCall /> : isFetching ? <ListingPlaceholder /> : <LoadingFailed onRetry={retry} />}
    </>
  );
}

function Console({ hospitalDashboard }: { hospitalDashboard: HospitalDashboard }) {
  const dispatch = useDispatch();
  const layout = useSelector(getHospitalDashboardLayout);
  const zone = useSelector(getHospitalDashboardSelectedGroup)?.timeZone?.tzInfo;
  const today = useDayOf(zone);
  const chosenDate = useSelector(getSelectedDate);
  const selectedDate = chosenDate ?? today;
  const [search, setSearch] = useState('');
  const [searches, countSearch] = useReducer((count: number) => count + 1, 0);
  const [reloads, reload] = useReducer((count: number) => count + 1, 0);

  const load = useEffectEvent(() => {
    if (layout) dispatch(fetchConsoleLayoutRows(selectedDate, 1, search));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are what the list depends on
  useEffect(() => load(), [layout?.id, toDayString(selectedDate), search, reloads]);

  // Those known from before let the list be asked for at once.
  useEffect(() => {
    dispatch(fetchLayouts());
  }, [dispatch]);

  const refresh = () => {
    dispatch(fetchLayouts());
    reload();
  };
  useNetworkReturn(refresh);
  // A day that was chosen before it came is today now: the list moves on with it at midnight.
  const isToday = !!chosenDate?.isSame(today, 'day');
  useEffect(() => {
    if (isToday) dispatch(setSelectedDate());
  }, [dispatch, isToday]);
  const searchSoon = useDebounced((text: string) => {
    if (text !== '') trackEvent(PendoEvents.ACTION_HOSPITAL_SEARCH, { keyword: text });
    setSearch(text);
  }, 400);
  const showAll = () => {
    // What was typed last may still be waiting.
    searchSoon('');
    setSearch('');
  };
  const endSearch = () => {
    showAll();
    countSearch();
  };
  useReturn((from) => {
    if (from === 'hospitalDashboardLayoutListing' || from === 'hospitalDashboardAssignmentDetail') return;
    if (from === 'anotherTab') {
      dispatch(setSelectedDate());
      endSearch();
    }
    refresh();
  });

  return (
    <>
      <AppState onActive={refresh} />
      <SearchableHeader
        key={searches}
        testID="UIConsoleHeader"
        title={hospitalDashboard.label}
        placeholder={t('hospitalDashboard.search')}
        rightSection={<NotificationsIcon />}
        onType={searchSoon}
        onLeave={showAll}
      />
      <HospitalDashboardLayoutSelect
        onChoose={(chosen) => {
          if (chosen.isEqual(layout)) return;
          dispatch(setLayout(chosen));
          endSearch();
        }}
      />
      <Calendar
        showWeekInitially
        toggleDisabled
        today={today}
        selectedDate={selectedDate}
        onDateSelected={(date) => dispatch(setSelectedDate(date.isSame(today, 'day') ? undefined : date))}
      >
        <HospitalDashboardListing selectedDate={selectedDate} searchInput={search} />
      </Calendar>
    </>
  );
}

/** Today as a day of the calendar, as it is called in that zone. The same one until midnight: it needn't be drawn again. */
function useDayOf(zone?: string) {
  const today = useToday(zone);
  return moment(toDayString(today));
}

/** Tells, when the list is in front again, which screen lay over it, or that the user was in another tab meanwhile. */
function useReturn(onReturn: (from?: string) => void) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const away = useRef<{ from?: string }>(undefined);
  const change = useEffectEvent((isInFront: boolean) => {
    if (!isInFront) {
      if (!away.current) away.current = { from: navigation.getState()?.routes.at(-1)?.name };
      return;
    }
    if (away.current) onReturn(away.current.from);
    away.current = undefined;
  });
  useEffect(() => change(isFocused), [isFocused]);
  useEffect(() => {
    const tab = navigation.getParent()?.getParent();
    return tab?.addListener('blur', () => {
      const { routes, index } = tab.getState();
      if (routes[index]?.name !== 'HospitalDashboardNavigator') away.current = { from: 'anotherTab' };
    });
  }, [navigation]);
}
