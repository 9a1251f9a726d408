import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Colors, Fonts, Metrics } from '../../theme';
import { IconTolvix, type TolvixGlyph } from '../icons/glyphs';

/** The grounds that a state may have, with the colour in which words can be read on them. */
const words = {
  paleTigerOrange: Colors.blackNight,
  brightGreen: Colors.blackNight,
  brightRed: Colors.primary,
  paleGreen: Colors.primaryText,
} as const;

interface Props {
  color: keyof typeof words;
  text: string;
  icon?: TolvixGlyph;
  /** A button at the end of the band. */
  children?: ReactNode;
}

/** Says from edge to edge how things stand: what is waited for, accepted or refused. */
export function StateBand({ color, text, icon, children }: Props) {
  return (
    <View style={[styles.band, { backgroundColor: Colors[color] }]}>
      {icon && <IconTolvix name={icon} size={Metrics.icons.tiny} color={Colors.brightGreen} />}
      <Text role="status" style={[styles.text, { color: words[color] }]}>
        {text}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.smallerMargin,
    minHeight: Metrics.icons.xmedium,
    paddingHorizontal: Metrics.xregularMargin,
  },
  text: { ...Fonts.small('medium'), flexShrink: 1, lineHeight: 20, paddingVertical: 6, textAlign: 'center' },
});
