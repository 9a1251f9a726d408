/*
 * Renders a found message for the rows of both word searches: its text with the query highlighted
 * and a mark when it is urgent, and its date. They are separate components because a row puts the
 * date beside its title and the text below.
 */
import { StyleSheet, Text } from 'react-native';
import { displayDate, t } from '../../../i18n';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { HighlightedText } from '../../../main/components/text/HighlightedText';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { ConversationMessage } from '../../conversations/conversationMessage';

/** The words of a message that was found. */
export function FoundMessageText({ message, query }: { message: ConversationMessage; query: string }) {
  // A message without text gives the highlighter an empty string. The spaces are a child of their
  // own, to keep the icon off the last word.
  return (
    <Text style={styles.text}>
      <HighlightedText query={[query]} beginWord>
        {message.text ?? ''}
      </HighlightedText>
      {message.isUrgent() && '  '}
      {message.isUrgent() && (
        <IconTolvix
          name="error_full"
          accessibilityLabel={t('messaging.thread.urgent')}
          size={Metrics.icons.smaller}
          color={Colors.kiss}
        />
      )}
    </Text>
  );
}

export const FoundMessageDate = ({ message: { createdAt } }: { message: ConversationMessage }) =>
  createdAt && <Text style={styles.date}>{displayDate('short_date_month_year', createdAt)}</Text>;

const styles = StyleSheet.create({
  text: { ...Fonts.small(), lineHeight: 20 },
  date: {
    ...Fonts.xsmall(),
    flexShrink: 0,
    color: Colors.onSurface.secondary,
    marginLeft: 'auto',
    paddingLeft: Metrics.smallerMargin,
  },
});
