import type { ReactNode } from 'react';
import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { Autolink } from '../../../main/components/text/Autolink';
import type { Query } from '../../../main/components/text/HighlightedText';
import { openRoute } from '../../../main/navigation/NavigationService';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { Account } from '../../../models/account';
import type { ConversationMessage } from '../../conversations/conversationMessage';

interface BubbleProps {
  isOwn: boolean;
  isUrgent?: boolean;
  /** It continues the message above it, or is continued below: the corner between them is small. */
  isJoinedAbove?: boolean;
  isJoinedBelow?: boolean;
  selected?: boolean;
  children: ReactNode;
}

/** What somebody has said: the user on the right, everybody else on the left. */
export function ConversationThreadTextBubble({
  isOwn,
  isUrgent = false,
  isJoinedAbove = false,
  isJoinedBelow = false,
  selected = false,
  children,
}: BubbleProps) {
  const above = isOwn ? 'borderTopRightRadius' : 'borderTopLeftRadius';
  const below = isOwn ? 'borderBottomRightRadius' : 'borderBottomLeftRadius';
  return (
    <View
      style={[
        styles.bubble,
        isOwn ? styles.own : styles.others,
        selected && (isOwn ? styles.ownSelected : styles.othersSelected),
        isUrgent && (selected ? styles.urgentSelected : styles.urgent),
        isJoinedAbove && { [above]: SMALL_CORNER },
        isJoinedBelow && { [below]: SMALL_CORNER },
      ]}
    >
      {children}
    </View>
  );
}

interface ContentProps {
  message: ConversationMessage;
  /** What a search has found, which is marked. */
  query?: Query;
  /** On a strong ground. */
  isLight?: boolean;
  /** See `Autolink`; people are links, too. */
  onLongPress?: () => void;
  disabled?: boolean;
}

/** The words of a message, in which people and addresses can be tapped. */
export function ConversationThreadTextContent({ message, query, onLongPress, disabled, ...ground }: ContentProps) {
  const isUrgent = message.isUrgent();
  const isLight = ground.isLight ?? isUrgent;
  const color = isLight ? Colors.primary : Colors.primaryText;
  const linkStyle = { color: isLight ? Colors.primary : Colors.accent, textDecorationLine: 'underline' } as const;
  return (
    <Text style={[styles.text, isUrgent && styles.urgentText, { color }]}>
      {isUrgent && <IconTolvix name="error_full" size={Metrics.icons.tiny} color={color} />}
      {isUrgent && '  '}
      {splitByMentions(message).map(({ text, account }, index) => {
        const key = `${index}`;
        const touch = { onLongPress, disabled };
        if (account) return <Mention key={key} text={text} account={account} linkStyle={linkStyle} {...touch} />;
        return (
          <Autolink
            key={key}
            text={text}
            query={query}
            beginWord
            stripPrefix={false}
            truncate={0}
            linkStyle={linkStyle}
            {...touch}
          />
        );
      })}
    </Text>
  );
}

interface MentionProps extends Pick<ContentProps, 'onLongPress' | 'disabled'> {
  text: string;
  account: Account;
  linkStyle: TextStyle;
}

function Mention({ text, account, linkStyle, onLongPress, disabled }: MentionProps) {
  const open = () => openRoute('messagingProfile', { account });
  return (
    <Text role="link" {...(!disabled && { onPress: open, onLongPress })} style={{ color: linkStyle.color }}>
      {text.slice(0, 1)}
      <Text style={linkStyle}>{text.slice(1)}</Text>
    </Text>
  );
}

/** The text in pieces. The service says who a mention is; one that is being sent doesn't lead there yet. */
export function splitByMentions({ text = '', messageMentions }: ConversationMessage) {
  const pieces: { text: string; account?: Account }[] = [];
  let end = 0;
  for (const mention of messageMentions) {
    const { firstIndex, lastIndex, account } = mention;
    if (!account || !(firstIndex >= end && lastIndex > firstIndex)) continue;
    pieces.push({ text: text.slice(end, firstIndex) });
    pieces.push({ text: text.slice(firstIndex, lastIndex), account: Account.parse({ ...mention, ...account }) });
    end = lastIndex;
  }
  return [...pieces, { text: text.slice(end) }].filter((piece) => piece.text !== '');
}

const SMALL_CORNER = Metrics.radius.buttonCorners;
const pale = Colors.hexToRGBA(Colors.accent, 0.2);

const styles = StyleSheet.create({
  bubble: {
    paddingVertical: 7,
    paddingHorizontal: Metrics.littleMargin,
    borderWidth: 1,
    borderColor: Colors.transparent,
    borderRadius: Metrics.radius.bubble,
  },
  own: { backgroundColor: pale },
  others: { backgroundColor: Colors.primary, borderColor: pale },
  ownSelected: { backgroundColor: Colors.accent },
  othersSelected: { backgroundColor: pale, borderColor: Colors.accent },
  urgent: { backgroundColor: Colors.redOrange, borderColor: Colors.redOrange },
  urgentSelected: { backgroundColor: Colors.kiss, borderColor: Colors.kiss },
  text: { ...Fonts.sub(), lineHeight: 22 },
  urgentText: { fontFamily: Fonts.type.medium },
});
