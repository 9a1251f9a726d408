import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { CancelButton, TextButton } from '../../../main/components/headers/headerButtons';
import { moved, SortableList, SortHandle } from '../../../main/components/lists/SortableList';
import { SectionTitle } from '../../../main/components/rows/SectionTitle';
import { useClose } from '../../../main/navigation/useClose';
import { useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
import { bySystem, system } from '../../../main/platform/system';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { getCurrentGroupName, getRequirements } from '../groupState';
import { fetchFavorites, updateFavorites } from './favoritesActions';
import { getFavoriteNames } from './groupCalendarFavoritesState';

/** What the user wants to see first in a group, and in which order. */
export default function ManageGroupCalendarFavorites() {
  const dispatch = useDispatch();
  const close = useClose();
  /** Who stays here has perhaps chosen another one meanwhile. */
  const [group] = useState(useSelector(getCurrentGroupName));
  const stored = useSelector(getFavoriteNames);
  /** Absent until something has been changed. */
  const [changed, setChanged] = useState<string[]>();
  const names = changed ?? stored;
  const ofDay = useSelector(getRequirements).flatMap(({ name }) => name ?? []);
  const others = [...new Set(ofDay)].filter((name) => !names.includes(name));

  // A star may have been touched just before.
  useEffect(() => {
    dispatch(fetchFavorites());
  }, [dispatch]);
  useUnsavedForm(changed !== undefined);

  const save = () => {
    dispatch(updateFavorites(names, group));
    close();
  };
  const saveText = t('event.save');
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<CancelButton />}
        centerSection={system === 'android' && <HeaderTitle text={t('calendar.modify')} />}
        rightSection={<TextButton text={bySystem({ android: saveText.toUpperCase(), ios: saveText })} onPress={save} />}
      />
      <SortableList
        header={<SectionTitle text={t('calendar.favorites.title')} />}
        data={names}
        keyOf={(name) => name}
        onChangeOrder={setChanged}
        renderRow={(name) => (
          <FavoriteRow
            isFavorite
            taskName={name}
            onStarPress={() => setChanged(names.filter((other) => other !== name))}
            onMove={(by) => setChanged(moved(names, name, by))}
          />
        )}
        footer={
          <View style={styles.others}>
            {others.map((name) => (
              <FavoriteRow key={name} taskName={name} onStarPress={() => setChanged([...names, name])} />
            ))}
          </View>
        }
      />
    </>
  );
}

interface RowProps {
  taskName: string;
  isFavorite?: boolean;
  onStarPress: () => void;
  onMove?: (by: 1 | -1) => void;
}

function FavoriteRow({ taskName, isFavorite = false, onStarPress, onMove }: RowProps) {
  return (
    <View style={styles.row}>
      <GlyphButton
        name={isFavorite ? 'star_full' : 'star'}
        label={`${t('calendar.favorites.title')}: ${taskName}`}
        aria-selected={isFavorite}
        color={isFavorite ? Colors.paleTigerOrange : Colors.disabledText}
        onPress={onStarPress}
      />
      <Text numberOfLines={2} style={styles.name}>
        {taskName}
      </Text>
      {onMove && <SortHandle name={taskName} onMove={onMove} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Metrics.listItem.normal,
    paddingHorizontal: Metrics.tightMargin,
    borderBottomWidth: 1,
    borderColor: Colors.divider,
    backgroundColor: Colors.primary,
  },
  name: { ...Fonts.sub(), flex: 1 },
  others: { borderTopWidth: Metrics.border.xsmall, borderColor: Colors.divider },
});
