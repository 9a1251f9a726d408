/*
 * Shows one page of a conversation around a search match and lets the reader step through the
 * other matches. The route params bring the matches and the starting index; the index is the only
 * local state, and from it follow the page to load and the message to mark, which PreviewedPage
 * receives. The conversation is read from the store, and PreviewedPage dispatches its loading when
 * it is absent. While rows are being selected, the header gives way to ConversationNavBar, and the
 * banner and the foot are hidden.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { BackButton } from '../../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { useParams } from '../../../main/navigation/useParams';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import { getConversationById, getPreviewConversation } from '../../conversations/conversationsState';
import { openConversation } from '../../conversations/openConversation';
import { ConversationNavBar } from '../../details/ConversationNavBar';
import { getRowsSelectionActivated } from '../../thread/conversationRowsState';
import { PreviewedPage } from './PreviewedPage';

/** An old place of a thread, where a search has found something. One can only look. */
export default function ConversationThreadPreview() {
  const params = useParams<'conversationThreadPreview'>();
  const { conversationId, query, resultId, page, occurrences = [], occurrencesCount = 0 } = params;
  // Stepping to a match on another page changes the key of PreviewedPage, which is then mounted
  // anew and loads that page. A match on the same page keeps the messages that are loaded.
  const [index, setIndex] = useState(params.occurrenceIndex ?? 0);
  // Without a list, as when a single match was opened, the lookup gives undefined and resultId and
  // page of the params stand in. With one, the params no longer count: at index 2, occurrences[2]
  // decides both page and message.
  const hit = occurrences[index] ?? { id: resultId, page };
  const held = useSelector((state) => getConversationById(state, conversationId));
  const loaded = useSelector(getPreviewConversation);
  // The preview conversation in the store may belong to another thread, so it counts only when its
  // id matches. Until either is there the title is empty.
  const conversation = held ?? (loaded?.conversationId === conversationId ? loaded : undefined);
  const isSelecting = useSelector(getRowsSelectionActivated);
  return (
    <>
      {isSelecting ? (
        <ConversationNavBar conversation={conversation} />
      ) : (
        <CustomizableSceneHeader
          leftSection={<BackButton />}
          centerSection={<HeaderTitle text={conversation?.displayConversationTitle() ?? ''} />}
        />
      )}
      {occurrencesCount > 1 && !isSelecting && (
        <ConversationThreadBannerOccurrences
          occurrencesCount={occurrencesCount}
          currentIndex={index}
          lastIndex={occurrences.length - 1}
          onStep={setIndex}
        />
      )}
      <PreviewedPage
        key={hit.page}
        conversationId={conversationId}
        conversation={conversation}
        page={hit.page ?? 1}
        hitId={hit.id}
        query={query}
      />
      {!isSelecting && (
        <View style={styles.foot}>
          <Text style={styles.mode}>{t('messaging.threadPreview.researchMode')}</Text>
          <Touchable role="link" onPress={() => openConversation(conversationId)} style={styles.link}>
            <Text style={styles.linkText}>{t('messaging.threadPreview.goToMainThread')}</Text>
          </Touchable>
        </View>
      )}
    </>
  );
}

interface BannerProps {
  occurrencesCount: number;
  currentIndex: number;
  /** Of those that are known: there may be more. */
  lastIndex: number;
  onStep: (index: number) => void;
}

/** Which of the matches is shown. Up lead the older ones, as in the thread. */
function ConversationThreadBannerOccurrences({ occurrencesCount, currentIndex, lastIndex, onStep }: BannerProps) {
  // The index is where the arrow leads, not where the reader is. One glyph serves both directions,
  // turned a quarter either way.
  const arrow = (label: string, index: number, turn: string) => {
    // The bound is the last match at hand, not the total: with 20 of 45 known, the arrow to older
    // ones stops at index 19, though the count says 45.
    const disabled = index < 0 || index > lastIndex;
    return (
      <GlyphButton
        name="arrow_toolbar"
        label={label}
        disabled={disabled}
        color={disabled ? Colors.disabled : Colors.accent}
        glyphStyle={{ transform: [{ rotate: turn }] }}
        onPress={() => onStep(index)}
      />
    );
  };
  // Older matches have the higher index, so the occurrences have to run from newest to oldest. The
  // index starts at 0 but is shown from 1.
  return (
    <View style={styles.occurrences}>
      <Text role="status" style={styles.count}>
        {`${currentIndex + 1}/${t('messaging.search.results', { count: occurrencesCount })}`}
      </Text>
      {arrow(t('spoken.olderResult'), currentIndex + 1, '-90deg')}
      {arrow(t('spoken.newerResult'), currentIndex - 1, '90deg')}
    </View>
  );
}

const styles = StyleSheet.create({
  occurrences: {
    ...ApplicationStyles.shadow.basic,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: Metrics.xregularMargin,
    paddingRight: Metrics.tightMargin,
    backgroundColor: Colors.primary,
  },
  count: { ...Fonts.small('medium'), flex: 1 },
  foot: {
    ...ApplicationStyles.shadow.top,
    alignItems: 'center',
    paddingTop: Metrics.smallerMargin,
    backgroundColor: Colors.primary,
  },
  mode: { ...Fonts.small(), color: Colors.onSurface.secondary },
  link: { minHeight: Metrics.button, justifyContent: 'center', paddingHorizontal: Metrics.xregularMargin },
  linkText: { ...Fonts.sub('medium'), color: Colors.linkBlue },
});
