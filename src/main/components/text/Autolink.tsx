import { type StyleProp, Text, type TextProps, type TextStyle } from 'react-native';
import { openAddress } from '../../platform/openAddress';
import { Colors } from '../../theme';
import { HighlightedText, type Query } from './HighlightedText';
import { findLinks, shorten, withoutPrefix } from './links';

interface Props extends Omit<TextProps, 'children'> {
  text?: string;
  linkStyle?: StyleProp<TextStyle>;
  /** Shows web addresses without "https://", "www." and a slash at the end. */
  stripPrefix?: boolean;
  /** The longest shown length of a link; 0 shows links whole. */
  truncate?: number;
  /** What a search has found, which is marked. */
  query?: Query;
  beginWord?: boolean;
  /** For the links: on a phone, a finger on one reaches nothing around it. */
  onLongPress?: () => void;
  /** Links leave every touch to what lies around them. */
  disabled?: boolean;
}

/** A text whose mail addresses, telephone numbers and web addresses can be tapped. */
export function Autolink({
  text = '',
  linkStyle = { color: Colors.linkBlue },
  stripPrefix = true,
  truncate = 32,
  query,
  beginWord,
  onLongPress,
  disabled,
  ...rest
}: Props) {
  return (
    <Text {...rest}>
      {findLinks(text).map((piece, index) => {
        const key = `${index}`;
        if (typeof piece === 'string') {
          return (
            <HighlightedText key={key} query={query} beginWord={beginWord}>
              {piece}
            </HighlightedText>
          );
        }
        const shown = piece.kind === 'url' && stripPrefix ? withoutPrefix(piece.text) : piece.text;
        return (
          <HighlightedText
            key={key}
            role="link"
            query={query}
            beginWord={beginWord}
            {...(!disabled && { onPress: () => openAddress(piece.address), onLongPress })}
            style={linkStyle}
          >
            {shorten(shown, truncate)}
          </HighlightedText>
        );
      })}
    </Text>
  );
}
