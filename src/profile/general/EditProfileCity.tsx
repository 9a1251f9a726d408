import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { SearchBar } from '../../main/components/inputs/SearchBar';
import { PagedList } from '../../main/components/lists/PagedList';
import { usePages } from '../../main/components/lists/usePages';
import { BlankSlate } from '../../main/components/notices/blankSlates';
import { OverlaySpinner } from '../../main/components/overlays/Spinner';
import { NavigableListItem } from '../../main/components/rows/NavigableListItem';
import { PlaceholderRows } from '../../main/components/rows/PlaceholderRows';
import { useAnswer } from '../../main/navigation/ask';
import { useParams } from '../../main/navigation/useParams';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { ProfileHeader } from '../pages';
import { profileStyles } from '../styles';
import { sayFailure } from '../useSaving';
import { GooglePlaces, type Place } from './GooglePlaces';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    editProfileCity: { currentLocation: string };
  }
  interface RouteAnswers {
    editProfileCity: Place;
  }
}

/** Finds the user's city. */
export default function EditProfileCity() {
  const { currentLocation } = useParams<'editProfileCity'>();
  const answer = useAnswer<'editProfileCity'>();
  const [text, setText] = useState('');
  const [isChoosing, setIsChoosing] = useState(false);
  const {
    query,
    searchSoon,
    search: _,
    ...cities
  } = usePages(
    async (wanted) => {
      const rows = wanted ? await GooglePlaces.fetchPlaces(wanted) : [];
      return { rows, total: rows.length };
    },
    ({ id }) => id,
  );

  const choose = async (id: string) => {
    setIsChoosing(true);
    try {
      await answer(await GooglePlaces.findPlaceById(id));
    } catch (failure) {
      sayFailure(failure);
    }
    setIsChoosing(false);
  };

  return (
    <>
      <ProfileHeader title={t('profile.city')} />
      <SearchBar
        value={query}
        defaultValue={currentLocation}
        placeholder={t('profile.searchCity')}
        onQueryChange={(typed) => {
          setText(typed);
          searchSoon(typed, 200);
        }}
      />
      <PagedList
        {...cities}
        style={profileStyles.page}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <NavigableListItem key={item.id} hideArrow onPress={() => choose(item.id)} style={styles.row}>
            <Text style={styles.city}>{item.description}</Text>
          </NavigableListItem>
        )}
        placeholder={text ? <PlaceholderRows avatarSize={0} /> : <View />}
        empty={
          query ? (
            <View style={styles.empty}>
              <BlankSlate icon="deactivate" title={t('profile.noCityAvailable')} />
            </View>
          ) : null
        }
      />
      <OverlaySpinner visible={isChoosing} />
    </>
  );
}

const styles = StyleSheet.create({
  row: { borderBottomWidth: 1, borderColor: Colors.divider },
  city: { ...Fonts.sub(), flex: 1 },
  empty: { paddingTop: Metrics.xxxlargeMargin },
});
