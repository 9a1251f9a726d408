import { Fragment, type ReactElement, type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedRef } from 'react-native-reanimated';
import { t } from '../../../i18n';
import { Colors, Metrics } from '../../theme';
import { IconTolvix } from '../icons/glyphs';

export interface SortableProps<Row> {
  data: readonly Row[];
  keyOf: (row: Row) => string;
  renderRow: (row: Row) => ReactElement;
  /** A row has been moved. */
  onChangeOrder: (data: Row[]) => void;
}

interface Props<Row> extends SortableProps<Row> {
  /** Scroll with the rows, above and below them. */
  header?: ReactNode;
  footer?: ReactNode;
}

let SortableRows: typeof import('./SortableRows').default | undefined;

async function loadSortableRows() {
  SortableRows ??= (await import('./SortableRows')).default;
}

/** Much code for few screens: until it has come, the rows stand there already. Without a network the next list tries again. */
function useSortableRows() {
  const [Rows, setRows] = useState(() => SortableRows);
  useEffect(() => {
    loadSortableRows().then(
      () => setRows(() => SortableRows),
      () => {},
    );
  }, []);
  return Rows;
}

/** Rows that the user puts in order: pressed for a moment, one follows the hand. */
export function SortableList<Row>({ header, footer, ...sortable }: Props<Row>) {
  const scroll = useAnimatedRef<Animated.ScrollView>();
  const { data, keyOf, renderRow } = sortable;
  const Rows = useSortableRows();
  return (
    <Animated.ScrollView ref={scroll}>
      {header}
      {Rows ? (
        <Rows {...sortable} scrollableRef={scroll} />
      ) : (
        data.map((row) => <Fragment key={keyOf(row)}>{renderRow(row)}</Fragment>)
      )}
      {footer}
    </Animated.ScrollView>
  );
}

interface HandleProps {
  /** What is moved. */
  name: string;
  onMove: (by: 1 | -1) => void;
}

/** Marks a row that can be moved. Keyboards and screen readers move it here by steps. */
export function SortHandle({ name, onMove }: HandleProps) {
  const keys = {
    onKeyDown: (event: { key: string; preventDefault: () => void }) => {
      const by = event.key === 'ArrowUp' ? -1 : event.key === 'ArrowDown' ? 1 : undefined;
      if (!by) return;
      event.preventDefault();
      onMove(by);
    },
  } as object;
  return (
    <View
      accessible
      tabIndex={0}
      role="slider"
      aria-label={t('spoken.moveRow', { name })}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => onMove(nativeEvent.actionName === 'increment' ? -1 : 1)}
      style={styles.handle}
      {...keys}
    >
      <IconTolvix name="drag" size={Metrics.icons.small} color={Colors.accent} />
    </View>
  );
}

/** The rows with one of them moved by a place, as far as there is one. */
export function moved<Row>(data: readonly Row[], row: Row, by: 1 | -1): Row[] {
  const others = data.filter((other) => other !== row);
  const place = Math.max(0, data.indexOf(row) + by);
  return [...others.slice(0, place), row, ...others.slice(place)];
}

const styles = StyleSheet.create({
  handle: { width: Metrics.button, height: Metrics.button, alignItems: 'center', justifyContent: 'center' },
});
