import { t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors } from '../../../main/theme';
import type { Requirement } from '../../../models/requirement';
import { favoriteName, unfavoriteName } from './favoritesActions';
import { getFavoriteNames } from './groupCalendarFavoritesState';

/** The star of a requirement, which all of the same name share. */
export function GroupCalendarFavoriteButton({
  item: { name = '' },
  baseColor = Colors.disabledText,
}: {
  item: Requirement;
  baseColor?: string;
}) {
  const dispatch = useDispatch();
  const isFavorite = useSelector((state) => getFavoriteNames(state).includes(name));
  return (
    <GlyphButton
      name={isFavorite ? 'star_full' : 'star'}
      label={t('calendar.favorites.title')}
      aria-selected={isFavorite}
      color={isFavorite ? Colors.paleTigerOrange : baseColor}
      onPress={() => dispatch(isFavorite ? unfavoriteName(name) : favoriteName(name))}
    />
  );
}
