import { type ReactElement, type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Images } from '../../../main/assets/images';
import { Button } from '../../../main/components/buttons/Button';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { SearchInput } from '../../../main/components/inputs/SearchInput';
import { usePages } from '../../../main/components/lists/usePages';
import { MessagingCurrentSelectionBanner } from '../../../main/components/notices/banners';
import { MessagingListBlankSlate } from '../../../main/components/notices/blankSlates';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import { SearchResults } from '../SearchResults';
import { useSearchField } from '../useSearchField';

// What the sheets for departments and for institutions have in common.

interface Filterable {
  id?: number;
  membersCount?: number;
}

interface SearchProps<Item> {
  fetch: Parameters<typeof usePages<Item>>[0];
  renderCard: (item: Item, query: string) => ReactElement;
  onChoose: (item: Item) => void;
  /** Where there are none at all. */
  emptyTitle?: string;
}

/** One is picked, then applied: by its button one sees how many people it leaves. */
export function FilterSearch<Item extends Filterable>({
  fetch,
  renderCard,
  onChoose,
  emptyTitle = t('messaging.blankState.noSearchResults'),
}: SearchProps<Item>) {
  const [picked, setPicked] = useState<Item>();
  const pages = usePages(fetch, ({ id }) => id);
  const { query, total = 0 } = pages;
  const field = useSearchField(pages);
  const type = (typed: string) => {
    setPicked(undefined);
    field.type(typed);
  };
  return (
    <>
      <SearchInput placeholder={t('search')} query={field.text} onTextChanged={type} onCancel={() => type('')} />
      <MessagingCurrentSelectionBanner
        text={query && total ? t('messaging.search.results', { count: total }) : t('messaging.addingMembers.recent')}
      />
      <SearchResults
        pages={pages}
        keyExtractor={({ id }) => `${id}`}
        extraData={picked}
        renderItem={({ item }) => {
          const isPicked = item.id === picked?.id;
          return (
            <Touchable
              role="radio"
              aria-checked={isPicked}
              onPress={() => setPicked(isPicked ? undefined : item)}
              style={styles.row}
            >
              {renderCard(item, query)}
              {isPicked && <IconTolvix name="check_circle_full" size={Metrics.icons.small} color={Colors.linkBlue} />}
            </Touchable>
          );
        }}
        empty={
          <MessagingListBlankSlate
            image={Images.messagingAddConversers}
            title={query ? t('messaging.blankState.noSearchResults') : emptyTitle}
            buttonTitle={query ? t('cancelSearch') : undefined}
            onPress={() => type('')}
          />
        }
      />
      {!!picked?.membersCount && (
        <View style={styles.foot}>
          <Button
            theme="blue"
            text={t('messaging.search.showResults', { count: picked.membersCount })}
            onPress={() => onChoose(picked)}
            style={styles.apply}
          />
        </View>
      )}
    </>
  );
}

interface ActiveProps {
  title: string;
  text: string;
  /** The card of what was chosen. */
  children: ReactNode;
  onRemove?: () => void;
  /** Takes away the other filter as well. */
  onReset?: () => void;
}

/** Stands in place of the search while there is a choice. */
export function ActiveFilter({ title, text, children, onRemove, onReset }: ActiveProps) {
  return (
    <>
      <View style={styles.warning}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.text}>{text}</Text>
      </View>
      <View style={styles.row}>
        {children}
        {onRemove && (
          <GlyphButton name="close_circle" label={t('actions.remove')} color={Colors.linkBlue} onPress={onRemove} />
        )}
      </View>
      {onReset && (
        <Button theme="light" text={t('messaging.search.resetFilters')} onPress={onReset} style={styles.reset} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.xregularMargin,
    minHeight: Metrics.icons.xl,
    paddingVertical: Metrics.smallMargin,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.primary,
  },
  foot: {
    ...ApplicationStyles.shadow.top,
    padding: Metrics.smallMargin,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.primary,
  },
  apply: { marginTop: 0 },
  warning: { ...ApplicationStyles.thickSeparator, gap: Metrics.smallerMargin, padding: Metrics.xregularMargin },
  title: { ...Fonts.sub('medium'), textAlign: 'center' },
  text: { ...Fonts.small(), lineHeight: 20, color: Colors.onSurface.secondary, textAlign: 'center' },
  reset: { marginHorizontal: Metrics.xregularMargin },
});
