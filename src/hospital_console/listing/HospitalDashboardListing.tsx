import moment, { type Moment } from 'moment-timezone';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { t, toDayString } from '../../i18n';
import { Images } from '../../main/assets/images';
import { useNow } from '../../main/components/dates/clock';
import { PagedList } from '../../main/components/lists/PagedList';
import { MessagingListBlankSlate } from '../../main/components/notices/blankSlates';
import { openRoute } from '../../main/navigation/NavigationService';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors } from '../../main/theme';
import { fetchConsoleLayoutRows, fetchLayouts } from '../hospitalDashboardActions';
import {
  getHospitalDashboard,
  getHospitalDashboardSelectedGroup,
  getHospitalDashboardSortedListing,
} from '../hospitalDashboardState';
import { groupRequirementsByConsoleLayoutRows } from './groupRequirementsByConsoleLayoutRows';
import { HospitalDashboardRequirementListItem } from './HospitalDashboardRequirementListItem';
import { ListingPlaceholder } from './ListingPlaceholder';
import { findFirst, isLine, type ListedLine, listedItems } from './listedItems';
import { SectionHead } from './SectionHead';

/** So many lines before what a search has found stay in view, below the title that covers the first of them. */
const LINES_BEFORE = 3;

interface Props {
  selectedDate: Moment;
  searchInput: string;
}

/** The on-call list of the day. Nothing of another one is ever shown in its place. */
export function HospitalDashboardListing({ selectedDate, searchInput }: Props) {
  const dispatch = useDispatch();
  const slice = useSelector(getHospitalDashboard);
  const listing = useSelector(getHospitalDashboardSortedListing);
  const zone = useSelector(getHospitalDashboardSelectedGroup)?.timeZone?.tzInfo;
  const { layout, rowsLoad, totalPagesCount } = slice;
  const now = useNow();
  const { height } = useWindowDimensions();

  const day = toDayString(selectedDate);
  const isHeld = rowsLoad?.day === day;
  const loadOf = (isLoading: boolean, hasFailed: boolean) => (hasFailed ? 'failed' : isLoading ? 'loading' : 'loaded');
  const load = layout
    ? loadOf(slice.fetchingConsoleLayoutRows || !isHeld, slice.consoleLayoutRowsFailed)
    : loadOf(slice.fetchingLayouts, slice.layoutsFailed);
  // A list without rows would only hold up the tap that has chosen another day.
  if (!isHeld && load === 'loading') {
    return (
      <View style={styles.list}>
        <ListingPlaceholder />
      </View>
    );
  }

  const hospitalDay = zone ? moment.tz(day, zone) : selectedDate;
  const sections = isHeld ? groupRequirementsByConsoleLayoutRows(listing, hospitalDay) : [];
  const items = listedItems(sections, hospitalDay, now);
  const heads = items.flatMap((item, index) => (isLine(item) ? [] : [index]));
  const search = rowsLoad?.search ?? '';
  const found = search === '' ? undefined : findFirst(items, search);

  const open = ({ requirement, section }: ListedLine) => {
    if (!requirement) return;
    const [assignment] = requirement.assignments;
    const rowId = section.consoleLayoutRowId;
    const params = { requirement, rowId, title: section.title ?? '' };
    if (assignment && requirement.hasSingleAssignment())
      openRoute('hospitalDashboardAssignmentDetail', { ...params, assignment });
    else openRoute('hospitalDashboardRequirementDetail', params);
  };

  return (
    <View style={styles.list}>
      <PagedList
        // Another day or layout begins at its top, and each search at the first that it has found.
        key={`${day} ${layout?.id} ${search}`}
        initialScrollIndex={found && Math.max(heads.findLast((head) => head <= found) ?? 0, found - LINES_BEFORE)}
        // A section may be longer than the screen: its title still says what somebody is on duty for.
        stickyHeaderIndices={search === '' ? undefined : heads}
        // Room to lead there also at the end of the list.
        contentContainerStyle={search !== '' && { paddingBottom: height / 2 }}
        rows={items}
        load={load}
        hasMore={isHeld && rowsLoad.page < totalPagesCount}
        refreshable
        onReload={() => dispatch(layout ? fetchConsoleLayoutRows(selectedDate, 1, searchInput) : fetchLayouts())}
        onMore={() => dispatch(fetchConsoleLayoutRows(selectedDate, (rowsLoad?.page ?? 0) + 1, searchInput))}
        placeholder={<ListingPlaceholder />}
        empty={<HospitalDashboardBlankSlate isSearch={searchInput !== ''} />}
        keyExtractor={({ key }) => key}
        getItemType={(item) => (isLine(item) ? 'line' : 'head')}
        renderItem={({ item }) =>
          isLine(item) ? (
            <HospitalDashboardRequirementListItem key={item.key} line={item} searchInput={searchInput} onPress={open} />
          ) : (
            <SectionHead section={item.section} searchInput={searchInput} />
          )
        }
      />
    </View>
  );
}

const HospitalDashboardBlankSlate = ({ isSearch }: { isSearch: boolean }) => (
  <MessagingListBlankSlate
    small
    image={isSearch ? Images.search : Images.archivesTrashBlankState}
    title={t(isSearch ? 'hospitalDashboard.noResultsFound' : 'hospitalDashboard.noInformationsAvailable')}
  />
);

const styles = StyleSheet.create({ list: { flex: 1, backgroundColor: Colors.paleBlueBackground } });
