import { StyleSheet, View } from 'react-native';
import { PagedList } from '../../main/components/lists/PagedList';
import { LoadingFailed } from '../../main/components/notices/blankSlates';
import { openRoute } from '../../main/navigation/NavigationService';
import { getRemoteTaskAvailable } from '../../main/session/products';
import { useSelector } from '../../main/store/hooks';
import { ApplicationStyles, Colors, Metrics } from '../../main/theme';
import type { Requirement } from '../../models/requirement';
import { EventListingBlankSlate, EventListingPlaceholder } from '../days/listNotices';
import { getFavoriteNames } from './favorites/groupCalendarFavoritesState';
import { RequirementListItem } from './RequirementListItem';

/** The favourites in their order, each with all of its name, then the others. */
function favoritesFirst(requirements: readonly Requirement[], names: readonly string[]) {
  const favorites = names.flatMap((favorite) => requirements.filter(({ name }) => name === favorite));
  return { favorites, others: requirements.filter(({ name }) => !names.includes(name ?? '')) };
}

interface Props {
  /** Such as "2026-12-21". */
  day: string;
  onReload: () => unknown;
}

/** The people of that day; those of another one never stand below it. */
export function RequirementListing({ day, onReload }: Props) {
  const { requirements, requirementsDay, requirementsFailed, fetchingRequirements } = useSelector(
    (state) => state.group,
  );
  const names = useSelector(getFavoriteNames);
  const remoteTaskAvailable = useSelector((state) => getRemoteTaskAvailable(state));
  const isHeld = requirementsDay === day;
  const { favorites, others } = favoritesFirst(isHeld ? requirements : [], names);
  const lastFavorite = favorites.at(-1);
  if (requirementsFailed && !isHeld) {
    // Below a month a short phone has room for little more than the button.
    return (
      <View style={styles.list}>
        <LoadingFailed small onRetry={onReload} />
      </View>
    );
  }
  return (
    <View style={styles.list}>
      <PagedList
        key={day}
        refreshable
        // A new favourite is seen to rise.
        maintainVisibleContentPosition={{ disabled: true }}
        rows={[...favorites, ...others]}
        load={requirementsFailed ? 'failed' : fetchingRequirements ? 'loading' : 'loaded'}
        onReload={onReload}
        placeholder={<EventListingPlaceholder />}
        // Nothing is asked for an unpaid group until the user turns to it.
        empty={isHeld ? <EventListingBlankSlate /> : null}
        keyExtractor={({ id }, index) => `${id ?? index}`}
        renderItem={({ item }) => (
          <View key={item.id}>
            <RequirementListItem
              requirement={item}
              day={day}
              remoteTaskAvailable={remoteTaskAvailable}
              onPress={() => openRequirement(item, day)}
            />
            <View style={item === lastFavorite ? styles.end : ApplicationStyles.separator} />
          </View>
        )}
      />
    </View>
  );
}

function openRequirement(requirement: Requirement, day: string) {
  const [assignment] = requirement.assignments;
  if (assignment && requirement.hasSingleAssignment())
    openRoute('assignmentDetail', { assignment, requirement, day, favoritable: true });
  else openRoute('requirementDetail', { requirement, day, favoritable: false });
}

const styles = StyleSheet.create({
  list: { flex: 1, borderTopWidth: 1, borderColor: Colors.divider },
  end: { height: Metrics.border.small, backgroundColor: Colors.divider },
});
