import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useReducer, useState } from 'react';
import { Calendar } from '../calendar/days/Calendar';
import { fetchContextualMenu } from '../calendar/personal/calendarMenuActions';
import { isCalendarMenuFetching, isCalendarsMenuLoaded } from '../calendar/personal/calendarMenuState';
import { t, toDayString } from '../i18n';
import { Images } from '../main/assets/images';
import { useToday } from '../main/components/dates/clock';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { SearchableHeader } from '../main/components/headers/SearchableHeader';
import { useDebounced } from '../main/components/inputs/useDebounced';
import { LoadingFailed } from '../main/components/notices/blankSlates';
import { useUpToDate } from '../main/navigation/useUpToDate';
import { PendoEvents, trackEvent } from '../main/reporting/analytics';
import { getBetaConsoleAvailable } from '../main/session/products';
import { useDispatch, useSelector } from '../main/store/hooks';
import { NotificationsIcon } from '../notifications/NotificationsIcon';
import { PromoBeta } from '../promo/PromoBeta';
import { PromoOnCall } from '../promo/pages';
import { HospitalDashboardLayoutSelect } from './HospitalDashboardLayoutSelect';
import type { HospitalDashboard } from './hospitalDashboard';
import { fetchLayouts, refreshConsoleLayoutRows, setLayout } from './hospitalDashboardActions';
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
  const today = useToday(zone);
  const chosenDate = useSelector(getSelectedDate);
  const selectedDate = chosenDate ?? today;
  const [search, setSearch] = useState('');
  const [searches, countSearch] = useReducer((count: number) => count + 1, 0);

  // Those known from before let the list be asked for at once.
  useUpToDate((occasion) => dispatch(fetchLayouts(occasion !== 'opened')));
  useUpToDate(
    async (occasion) => {
      if (layout) await dispatch(refreshConsoleLayoutRows(selectedDate, search, occasion !== 'opened'));
    },
    layout?.id,
    toDayString(selectedDate),
    search,
  );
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
  useOtherTab(() => {
    dispatch(setSelectedDate());
    endSearch();
  });

  return (
    <>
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

/** Tells when the user has turned to another tab. */
function useOtherTab(onLeave: () => void) {
  const navigation = useNavigation();
  const leave = useEffectEvent(onLeave);
  useEffect(() => {
    const tab = navigation.getParent()?.getParent();
    return tab?.addListener('blur', () => {
      const { routes, index } = tab.getState();
      if (routes[index]?.name !== 'HospitalDashboardNavigator') leave();
    });
  }, [navigation]);
}
