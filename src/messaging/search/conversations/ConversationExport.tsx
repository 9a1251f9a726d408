import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { useClose } from '../../../main/navigation/useClose';
import { useParams } from '../../../main/navigation/useParams';
import { useDispatch } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { Conversation } from '../../conversations/conversation';
import { MessagingSocket } from '../../conversations/MessagingSocket';
import { openConversation } from '../../conversations/openConversation';
import { exportToConversation, exportToNewConversation } from './exportActions';
import { FoundConversation, FoundConversations } from './FoundConversations';
import { useConversationSearch } from './useConversationSearch';

/** Chooses where messages are sent as a PDF file. */
export function ConversationExport() {
  const { showSelfConversation, ...messages } = useParams<'messagingSearchConversations'>();
  const dispatch = useDispatch();
  const close = useClose();
  const search = useConversationSearch(showSelfConversation);
  const { pages } = search;
  const { stateOf, setSending } = useExports(pages);

  const writeAnew = async () => {
    if (await dispatch(exportToNewConversation(messages))) close();
  };
  const hasNowhereElse = pages.load === 'loaded' && pages.total === 0 && !pages.query;
  const askAtOnce = useEffectEvent(writeAnew);
  useEffect(() => {
    if (hasNowhereElse) askAtOnce();
  }, [hasNowhereElse]);

  const send = async (conversation: Conversation) => {
    const { conversationId } = conversation;
    setSending(conversationId, true);
    if (!(await dispatch(exportToConversation(messages, conversation)))) setSending(conversationId, false);
  };
  return (
    <FoundConversations
      search={search}
      placeholder={t('messaging.search.conversationExport')}
      option={{
        iconName: 'pen_full',
        label: t('messaging.creation.conversation', { count: 1 }),
        onPress: writeAnew,
      }}
      extraData={stateOf}
      renderRow={(conversation) => {
        const { conversationId } = conversation;
        const state = stateOf(conversationId);
        return (
          <FoundConversation
            key={conversationId}
            conversation={conversation}
            query={pages.query}
            subtitle={conversation.textPreview}
            control={
              <ExportButton
                state={state}
                title={conversation.displayConversationTitle()}
                onPress={() => (state === 'completed' ? openConversation(conversationId) : send(conversation))}
              />
            }
          />
        );
      }}
    />
  );
}

type ExportState = 'unpress' | 'pressed' | 'completed';

/** How far the files have come on their way, by conversation. The service tells when one has arrived. */
function useExports({ rows, onReload }: ReturnType<typeof useConversationSearch>['pages']) {
  const [sending, setSending] = useState<number[]>([]);
  const [completed, setCompleted] = useState<number[]>([]);
  const arrive = useEffectEvent((arrivedAt: number) => {
    setCompleted([arrivedAt, ...completed]);
    // The conversation with oneself has its id only now, also when it was there before and had been deleted.
    if (rows.every(({ conversationId }) => conversationId !== arrivedAt)) onReload();
  });
  useEffect(
    () => MessagingSocket.connectConversationExportCompleted(({ conversationId }) => arrive(conversationId)),
    [],
  );
  return {
    stateOf: (id: number): ExportState =>
      (completed.includes(id) && 'completed') || (sending.includes(id) ? 'pressed' : 'unpress'),
    setSending: (id: number, isSending: boolean) =>
      setSending((ids) => (isSending ? [...ids, id] : ids.filter((other) => other !== id))),
  };
}

function ExportButton({ state, title, onPress }: { state: ExportState; title: string; onPress: () => void }) {
  const text = t(`messaging.search.conversation.export.${state}`);
  const isSending = state === 'pressed';
  return (
    <Touchable disabled={isSending} aria-label={`${text} ${title}`} onPress={onPress} style={styles.button}>
      <Text style={[styles.text, isSending && styles.sending]}>{text}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    minWidth: Metrics.button,
    minHeight: Metrics.button,
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingHorizontal: Metrics.littleMargin,
  },
  text: { ...Fonts.small('medium'), color: Colors.linkBlue },
  sending: { color: Colors.disabledText },
});
