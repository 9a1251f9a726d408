import { Text, type TextProps } from 'react-native';
import { Fonts } from '../../theme';

interface Props extends TextProps {
  children: string;
  /** A regular expression for what stands out. */
  pattern: string;
}

/** A text in which a part is written stronger. */
export function PatternText({ children, pattern, ...rest }: Props) {
  return (
    <Text {...rest}>
      {/* The capturing group keeps the matches among the parts: they are the odd ones. */}
      {children.split(new RegExp(`(${pattern})`)).map((part, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of one text never change places
        <Text key={index} style={index % 2 === 1 && { fontFamily: Fonts.type.medium }}>
          {part}
        </Text>
      ))}
    </Text>
  );
}
