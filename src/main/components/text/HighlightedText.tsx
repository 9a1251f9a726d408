import { type StyleProp, Text, type TextProps, type TextStyle } from 'react-native';
import { Colors } from '../../theme';

interface Props extends TextProps {
  children: string;
  query?: Query;
  /** Marks only beginnings of words. */
  beginWord?: boolean;
  markStyle?: StyleProp<TextStyle>;
}

/** The words to mark, separated by blanks; or a list of what is marked as it stands, with its blanks. */
export type Query = string | readonly string[];

const escapeExpression = (text: string) => text.replace(/[.*+?^${}()|[\]\\/]/g, '\\$&');

/** Cuts a text before and after each word of the query: every second piece is one. */
export function splitByWords(text: string, query: Query, beginWord = false) {
  const searched = typeof query === 'string' ? query.split(/\s+/) : query;
  const words = searched.filter(Boolean).map(escapeExpression);
  if (words.length === 0) return [text];
  return text.split(new RegExp(`${beginWord ? '(?<![\\p{L}\\p{N}])' : ''}(${words.join('|')})`, 'giu'));
}

/** A text in which the words of a search are marked. */
export function HighlightedText({
  children,
  query = '',
  beginWord,
  markStyle = { backgroundColor: Colors.paleTigerOrange },
  ...rest
}: Props) {
  return (
    <Text {...rest}>
      {splitByWords(children, query, beginWord).map((piece, index) =>
        index % 2 === 0 ? (
          piece
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: the pieces have nothing else of their own
          <Text key={index} style={markStyle}>
            {piece}
          </Text>
        ),
      )}
    </Text>
  );
}
