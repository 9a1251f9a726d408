import { StyleSheet, Text } from 'react-native';
import type { TolvixGlyph } from '../../../main/components/icons/glyphs';
import { Autolink } from '../../../main/components/text/Autolink';
import { Colors, Fonts } from '../../../main/theme';
import { EventDetailRow } from './EventDetailRow';

interface Props {
  icon: TolvixGlyph;
  iconSize?: number;
  fieldTitle?: string;
  fieldText?: string;
}

/** A text that somebody wrote, with its addresses and numbers to tap. */
export function EventTextField({ fieldTitle, fieldText, ...icon }: Props) {
  return (
    <EventDetailRow {...icon}>
      {!!fieldTitle && <Text style={styles.title}>{fieldTitle}</Text>}
      <Autolink text={fieldText} truncate={0} selectable style={styles.text} />
    </EventDetailRow>
  );
}

const styles = StyleSheet.create({
  title: { ...Fonts.small('medium'), color: Colors.onSurface.secondary, lineHeight: 24 },
  text: { ...Fonts.sub(), lineHeight: 24 },
});
