import AsyncStorage from '@react-native-async-storage/async-storage';

const FAVORITE_NAMES = 'FAVORITE_NAMES';

/** The favourites lie on this phone, by the account's address and the group's label. */
export const GroupCalendarFavoritesService = {
  assembleFavoriteKey: (email: string, kind: string, label: string) => [email, kind, label].join('_'),

  async fetchFavoriteNames(email: string, label: string): Promise<string[]> {
    const stored = await AsyncStorage.getItem(
      GroupCalendarFavoritesService.assembleFavoriteKey(email, FAVORITE_NAMES, label),
    );
    try {
      const names = JSON.parse(stored ?? '[]');
      return Array.isArray(names) ? names : [];
    } catch {
      // Damaged, it would stand in the way of every change.
      return [];
    }
  },

  storeFavoriteNames: (email: string, names: string[], label: string) =>
    AsyncStorage.setItem(
      GroupCalendarFavoritesService.assembleFavoriteKey(email, FAVORITE_NAMES, label),
      JSON.stringify(names),
    ),
};
