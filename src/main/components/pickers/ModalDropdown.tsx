import { type ReactNode, useRef, useState } from 'react';
import { Animated, FlatList, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import { Colors, Fonts, Metrics } from '../../theme';
import { useScaledHeight } from '../../theme/useScaledHeight';
import { Touchable } from '../buttons/Touchable';
import { Modal, ModalLayer } from '../overlays/Modal';
import { type Frame, measureForOverlay, useAppearance } from '../overlays/OverlayHost';
import { Spinner } from '../overlays/Spinner';

interface Props<Option> {
  /** Absent while they are being loaded. */
  options?: readonly Option[];
  /** The option that is tinted: what was chosen before. */
  value?: Option;
  /** What the row of an option shows in place of its text. */
  renderRow?: (option: Option) => ReactNode;
  onSelect: (index: number, option: Option) => void;
  /** Loads the options, where they aren't there when the list opens. May fail. */
  onLoad?: () => Promise<unknown>;
  onOpen?: () => void;
  disabled?: boolean;
  /** What is chosen here, for screen readers. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  /** What opens the list. */
  children: ReactNode;
}

const ROW = 50;
const LONGEST_LIST = Metrics.regularDropdownHeight;
const NARROWEST_LIST = 160;
const DISTANCE = Metrics.tightMargin;

interface Place {
  height: number;
  top?: number;
  bottom?: number;
  left?: number;
  right?: number;
  minWidth: number;
}

/** The list opens below its button, or above it where there is more room, and to the side that has more. */
export function placeList(listHeight: number, button: Frame, room: Frame): Place {
  const below = room.height - button.y - button.height;
  // A row that is cut in half says that there are more.
  const wanted = listHeight > LONGEST_LIST ? LONGEST_LIST - ROW / 2 : listHeight;
  const opensBelow = below - DISTANCE >= wanted || below >= button.y;
  const height = Math.min(wanted, (opensBelow ? below : button.y) - 2 * DISTANCE);
  const toTheRight = room.width - button.x >= button.x;
  return {
    height,
    minWidth: Math.max(button.width, NARROWEST_LIST),
    ...(opensBelow ? { top: button.y + button.height + DISTANCE } : { bottom: room.height - button.y + DISTANCE }),
    ...(toTheRight ? { left: button.x } : { right: room.width - button.x - button.width }),
  };
}

/** A list that drops down from its button. */
export function ModalDropdown<Option>({
  disabled,
  label,
  style,
  children,
  onSelect,
  onLoad,
  onOpen,
  ...list
}: Props<Option>) {
  const { options, value } = list;
  const button = useRef<View>(null);
  const [measured, setMeasured] = useState<{ frame: Frame; room: Frame }>();
  const rowHeight = useScaledHeight(ROW);
  const [hasFailed, setFailed] = useState(false);
  const load = () => {
    setFailed(false);
    onLoad?.().catch(() => setFailed(true));
  };
  const open = () => {
    onOpen?.();
    if (!options) load();
    measureForOverlay(button.current, (frame, room) => setMeasured({ frame, room }));
  };
  const close = () => setMeasured(undefined);

  return (
    <View ref={button} collapsable={false} style={style}>
      <Touchable
        aria-label={label && typeof value === 'string' ? `${label}, ${value}` : label}
        aria-expanded={!!measured}
        disabled={disabled}
        onPress={open}
        style={styles.button}
      >
        {children}
      </Touchable>
      <Modal visible={!!measured}>
        <ModalLayer isMenu label={label} onClose={close} dim={Colors.transparent}>
          <List
            place={measured && placeList(rowHeight * (options?.length ?? 1), measured.frame, measured.room)}
            rowHeight={rowHeight}
            {...list}
            onRetry={hasFailed ? load : undefined}
            onSelect={(index, option) => {
              close();
              onSelect(index, option);
            }}
          />
        </ModalLayer>
      </Modal>
    </View>
  );
}

type ListProps<Option> = Pick<Props<Option>, 'options' | 'value' | 'renderRow' | 'onSelect'> & {
  place?: Place;
  rowHeight: number;
  /** Where the options couldn't be loaded. */
  onRetry?: () => void;
};

const renderText = (option: unknown) => (
  <Text numberOfLines={2} style={Fonts.sub()}>
    {`${option}`}
  </Text>
);

function List<Option>({
  options,
  value,
  renderRow = renderText,
  onSelect,
  place,
  rowHeight,
  onRetry,
}: ListProps<Option>) {
  const { progress } = useAppearance();
  const chosen = value === undefined ? -1 : (options?.indexOf(value) ?? -1);
  return (
    <Animated.View style={[styles.list, place, { opacity: progress }]}>
      {!options && !onRetry && <Spinner size="small" />}
      {!options && onRetry && (
        <Touchable onPress={onRetry} style={[styles.failure, { height: rowHeight }]} pressedStyle={styles.pressed}>
          <Text style={Fonts.sub()}>{t('error.simpleError')}</Text>
          <Text style={styles.retry}>{t('retry')}</Text>
        </Touchable>
      )}
      {options && (
        <FlatList
          role="radiogroup"
          data={options}
          keyExtractor={(_, index) => `item_${index}`}
          getItemLayout={(_, index) => ({ index, length: rowHeight, offset: rowHeight * index })}
          initialScrollIndex={Math.max(chosen - 1, 0)}
          renderItem={({ item, index }) => (
            <Touchable
              role="radio"
              aria-checked={index === chosen}
              onPress={() => onSelect(index, item)}
              style={[styles.row, { height: rowHeight }, index === chosen && styles.chosen]}
              pressedStyle={styles.pressed}
            >
              {renderRow(item)}
            </Touchable>
          )}
        />
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: Metrics.button, justifyContent: 'center' },
  list: {
    position: 'absolute',
    maxWidth: '90%',
    overflow: 'hidden',
    borderRadius: Metrics.radius.bubble,
    backgroundColor: Colors.primary,
    boxShadow: '0 6px 24px rgba(24, 33, 48, 0.28)',
  },
  row: { justifyContent: 'center', paddingHorizontal: Metrics.xregularMargin },
  failure: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.smallMargin,
    paddingHorizontal: Metrics.xregularMargin,
  },
  retry: { ...Fonts.sub('medium'), color: Colors.linkBlue },
  chosen: { backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.1) },
  pressed: { backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.16) },
});
