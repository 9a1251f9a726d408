import { useState } from 'react';
import { FlatList, StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n';
import { useAnswer } from '../../navigation/ask';
import { useParams } from '../../navigation/useParams';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { BackButton } from '../headers/BackButton';
import { CustomizableSceneHeader } from '../headers/CustomizableSceneHeader';
import { HeaderTitle } from '../headers/HeaderTitle';
import { TextButton } from '../headers/headerButtons';
import { IconTolvix } from '../icons/glyphs';

export interface ItemPickerParams {
  title: string;
  items: readonly string[];
  /** The place of the item that is chosen already. */
  selected: number | undefined;
  /** The choice waits for a save button. */
  confirmSelection: boolean;
  /** Of the header. */
  color?: string;
}

declare module '../../navigation/routes' {
  interface RouteParams {
    itemPicker: ItemPickerParams;
  }
  interface RouteAnswers {
    /** The place of the chosen item. */
    itemPicker: number;
  }
}

/** A screen to choose one item of a list. */
export default function ItemPickerScene() {
  const { title, items, selected: selectedBefore = -1, confirmSelection, color } = useParams<'itemPicker'>();
  const [selected, setSelected] = useState(selectedBefore);
  const answer = useAnswer<'itemPicker'>();

  return (
    <>
      <CustomizableSceneHeader
        color={color}
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text={title} />}
        rightSection={
          confirmSelection && (
            <TextButton text={t('messaging.actions.save')} disabled={selected < 0} onPress={() => answer(selected)} />
          )
        }
      />
      <FlatList
        role="radiogroup"
        style={styles.screen}
        contentContainerStyle={styles.list}
        data={items}
        extraData={selected}
        keyExtractor={(_, index) => `${index}`}
        renderItem={({ item, index }) => (
          <Touchable
            role="radio"
            aria-checked={index === selected}
            onPress={() => (confirmSelection ? setSelected(index) : answer(index))}
            style={[styles.row, index > 0 && styles.separated]}
            pressedStyle={{ backgroundColor: Colors.surface.highlighted }}
          >
            <Text numberOfLines={2} style={[Fonts.sub(), styles.text]}>
              {item}
            </Text>
            {index === selected && (
              <IconTolvix name="check_circle_full" size={Metrics.icons.regular} color={Colors.royalBlue} />
            )}
          </Touchable>
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  list: { backgroundColor: Colors.primary, ...ApplicationStyles.shadow.basic },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Metrics.tabBarHeight,
    paddingVertical: Metrics.smallMargin,
    paddingHorizontal: Metrics.regularMargin,
  },
  separated: { borderTopWidth: 1, borderColor: Colors.divider },
  text: { flex: 1 },
});
