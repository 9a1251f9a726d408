import { Text, type TextProps } from 'react-native';
import { Colors } from '../../theme';

interface Props extends TextProps {
  children: string;
  /** The words to mark, separated by blanks. */
  query?: string;
  /** Marks only beginnings of words. */
  beginWord?: boolean;
}

const escapeExpression = (text: string) => text.replace(/[.*+?^${}()|[\]\\/]/g, '\\$&');

/** Cuts a text before and after each word of the query: every second piece is one. */
export function splitByWords(text: string, query: string, beginWord = false) {
  const words = query.split(/\s+/).filter(Boolean).map(escapeExpression);
  if (words.length === 0) return [text];
  return text.split(new RegExp(`${beginWord ? '(?<![\\p{L}\\p{N}])' : ''}(${words.join('|')})`, 'giu'));
}

/** A text in which the words of a search are marked. */
export function HighlightedText({ children, query = '', beginWord, ...rest }: Props) {
  return (
    <Text {...rest}>
      {splitByWords(children, query, beginWord).map((piece, index) =>
        index % 2 === 0 ? (
          piece
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: the pieces have nothing else of their own
          <Text key={index} style={{ backgroundColor: Colors.paleTigerOrange }}>
            {piece}
          </Text>
        ),
      )}
    </Text>
  );
}
