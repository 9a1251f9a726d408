import { Text } from 'react-native';
import { Colors } from '../../../main/theme';
import { piecesOf, type Written } from './mentions';

/** What stands in the field, with those who are mentioned in colour. */
export const WrittenText = ({ written }: { written: Written }) => (
  <Text>
    {piecesOf(written).map(({ text, isMention }, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the pieces have nothing else of their own
      <Text key={index} style={isMention && { color: Colors.linkBlue }}>
        {text}
      </Text>
    ))}
  </Text>
);
