import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { SendButton } from '../../../main/components/headers/headerButtons';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Metrics } from '../../../main/theme';
import type { Account } from '../../../models/account';
import {
  accountLinkedToMention,
  closeListMemberPanel,
  filterMentionsList,
  getIsMentionning,
  getSelectedAccountFromMentionsList,
  openListMemberPanel,
} from '../conversationThreadState';
import { MentionField, type MentionFieldHandle } from './MentionField';
import { findMentionQuery, mention, type Written, write } from './mentions';

export const MOST_CHARACTERS = 500;

interface Props {
  written: Written;
  onWrite: (change: (before: Written) => Written) => void;
  /** Who can be mentioned. */
  members: Account[];
  /** A name that was picked doesn't fit any more. */
  onFull: () => void;
  urgent: boolean;
  onToggleUrgent: () => void;
  /** While the message is on its way. */
  locked: boolean;
  canSend: boolean;
  onSend: () => void;
  onFocus: () => void;
  onBlur: () => void;
}

/** The field of a thread: words, people and urgency. */
export function ConversationThreadComposer({
  written,
  onWrite,
  members,
  onFull,
  urgent,
  onToggleUrgent,
  locked,
  canSend,
  onSend,
  onFocus,
  onBlur,
}: Props) {
  const field = useRef<MentionFieldHandle>(null);
  useMentionPanel(written, members, (account, start) => {
    const mentioned = mention(written, start, account);
    if (mentioned.text.length > MOST_CHARACTERS) return onFull();
    onWrite(() => mentioned);
    field.current?.focus();
  });
  return (
    <View style={[styles.box, urgent && styles.urgent]}>
      <GlyphButton
        testID="urgentIcon"
        name={urgent ? 'error_full' : 'error'}
        label={t('messaging.thread.urgent')}
        aria-pressed={urgent}
        size={Metrics.icons.little}
        color={urgent ? Colors.redOrange : Colors.linkBlue}
        disabled={locked}
        onPress={onToggleUrgent}
      />
      <View style={styles.field}>
        <MentionField
          ref={field}
          written={written}
          aria-label={t('messaging.blankState.colleaguesButtonTitle')}
          placeholder={t('messaging.thread.placeholder')}
          maxLength={MOST_CHARACTERS}
          maxHeight={6 * 22}
          disabled={locked}
          onWrite={(text, caret) => {
            // The tools may have been opened while the field has the focus.
            onFocus();
            onWrite((before) => write(before, text, caret));
          }}
          onCaret={(caret) => onWrite((before) => (before.caret === caret ? before : { ...before, caret }))}
          onFocus={onFocus}
          onBlur={onBlur}
        />
      </View>
      <SendButton
        color={Colors.linkBlue}
        disabledColor={Colors.hexToRGBA(Colors.primaryText, 0.5)}
        disabled={locked || !canSend}
        onPress={onSend}
      />
    </View>
  );
}

/** Shows the members while a name is being typed, and hands over the one who is picked. */
function useMentionPanel(written: Written, members: Account[], pick: (account: Account, start: number) => void) {
  const dispatch = useDispatch();
  const isOpen = useSelector(getIsMentionning);
  const picked = useSelector(getSelectedAccountFromMentionsList);
  const { start, word } = findMentionQuery(written, members) ?? {};

  const follow = useEffectEvent(() => {
    if (word === undefined) {
      if (isOpen) dispatch(closeListMemberPanel());
      return;
    }
    if (!isOpen) dispatch(openListMemberPanel(written.mentions));
    dispatch(filterMentionsList(word, written.mentions));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are what the panel follows
  useEffect(() => follow(), [word, start]);
  useEffect(() => () => void dispatch(closeListMemberPanel()), [dispatch]);

  const take = useEffectEvent((account: Account) => {
    dispatch(accountLinkedToMention());
    if (start !== undefined) pick(account, start);
  });
  useEffect(() => {
    if (picked) take(picked);
  }, [picked]);
}

const styles = StyleSheet.create({
  box: {
    flex: 1,
    flexDirection: 'row',
    // Both buttons stay at the foot while the text grows.
    alignItems: 'flex-end',
    borderWidth: 1,
    borderColor: Colors.divider,
    borderRadius: Metrics.button / 2,
    backgroundColor: Colors.primary,
  },
  urgent: { borderColor: Colors.redOrange },
  field: { flex: 1, flexDirection: 'row', paddingVertical: Metrics.smallMargin },
});
