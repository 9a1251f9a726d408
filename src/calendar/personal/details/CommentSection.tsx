import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import type { TolvixGlyph } from '../../../main/components/icons/glyphs';
import { Colors, Fonts } from '../../../main/theme';
import { EventDetailRow } from './EventDetailRow';

interface Props {
  comment: string;
  title?: string;
  icon?: TolvixGlyph;
  iconSize?: number;
  /** Without the word on who can read it. */
  hideSubTitle?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function CommentSection({
  comment,
  title = t('calendar.event.lastComment'),
  icon = 'comment',
  iconSize,
  hideSubTitle = false,
  style,
}: Props) {
  return (
    <View style={[styles.section, style]}>
      <EventDetailRow icon={icon} iconSize={iconSize}>
        <Text style={styles.title}>{title}</Text>
        {!hideSubTitle && (
          <Text style={styles.readers}>{t('calendar.event.onlyPeopleWithPermissionWillSeeComment')}</Text>
        )}
        <Text selectable style={styles.comment}>
          {comment}
        </Text>
      </EventDetailRow>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { borderBottomWidth: 1, borderColor: Colors.divider, backgroundColor: Colors.primary },
  title: { ...Fonts.small('medium'), color: Colors.onSurface.secondary, lineHeight: 24 },
  readers: { ...Fonts.xsmall(), color: Colors.onSurface.secondary, lineHeight: 18 },
  comment: { ...Fonts.sub(), lineHeight: 24, marginTop: 4 },
});
