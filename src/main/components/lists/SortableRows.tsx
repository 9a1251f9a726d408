import type { AnimatedRef } from 'react-native-reanimated';
import Sortable from 'react-native-sortables';
import { ignoreClickAfterDrag } from '../../platform/dragEnd';
import type { SortableProps } from './SortableList';

interface Props<Row> extends SortableProps<Row> {
  // biome-ignore lint/suspicious/noExplicitAny: the library asks for it
  scrollableRef: AnimatedRef<any>;
}

/** The rows, once they can be moved. */
export default function SortableRows<Row>({ data, keyOf, renderRow, onChangeOrder, scrollableRef }: Props<Row>) {
  return (
    <Sortable.Grid
      columns={1}
      data={[...data]}
      keyExtractor={keyOf}
      renderItem={({ item }) => renderRow(item)}
      scrollableRef={scrollableRef}
      overDrag="vertical"
      dragActivationDelay={200}
      activeItemScale={1.02}
      inactiveItemOpacity={1}
      onDragStart={ignoreClickAfterDrag}
      onDragEnd={({ data: moved }) => onChangeOrder(moved)}
    />
  );
}
