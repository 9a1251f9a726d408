import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { AttachmentListItem } from '../../../main/components/attachments/AttachmentListItem';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { Attachment } from '../../../models/attachment';
import { EventDetailRow } from '../details/EventDetailRow';

export function MeetingAttachments({ attachments }: { attachments: Attachment[] }) {
  return (
    <EventDetailRow icon="paperclip">
      <Text style={styles.title}>{t('event.attachments')}</Text>
      <View style={styles.files}>
        {attachments.map((attachment) => (
          <AttachmentListItem key={attachment.id} attachment={attachment} variant="meetingAttachment" />
        ))}
      </View>
    </EventDetailRow>
  );
}

const styles = StyleSheet.create({
  title: { ...Fonts.small('medium'), color: Colors.onSurface.secondary, lineHeight: 24 },
  files: { gap: Metrics.smallerMargin, marginTop: Metrics.tightMargin },
});
