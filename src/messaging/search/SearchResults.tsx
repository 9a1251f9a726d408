import type { ComponentProps } from 'react';
import { PagedList } from '../../main/components/lists/PagedList';
import type { usePages } from '../../main/components/lists/usePages';
import { RowLine } from '../../main/components/rows/RowLine';

type Props<Row> = { pages: ReturnType<typeof usePages<Row>> } & Pick<
  ComponentProps<typeof PagedList<Row>>,
  'keyExtractor' | 'renderItem' | 'extraData' | 'empty'
>;

/** What a search has found. Each search begins at the top, whatever was in view before. */
export function SearchResults<Row>({ pages, ...list }: Props<Row>) {
  return (
    <PagedList
      listKey={pages.query}
      {...pages}
      {...list}
      maintainVisibleContentPosition={{ disabled: true }}
      ItemSeparatorComponent={RowLine}
      onEndReachedThreshold={0.5}
    />
  );
}
