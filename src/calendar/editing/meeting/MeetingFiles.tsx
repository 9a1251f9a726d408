import { StyleSheet, View } from 'react-native';
import { AddAttachmentsOptionsMenu } from '../../../main/components/attachments/AddAttachmentsOptionsMenu';
import { AttachmentListItem } from '../../../main/components/attachments/AttachmentListItem';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { addMeetingAttachments, getNewAttachments, removeMeetingAttachment } from './meetingState';

/** The files of the meeting that is being written. The service has them already; saving the meeting attaches them. */
export function MeetingFiles() {
  const dispatch = useDispatch();
  const attachments = useSelector(getNewAttachments);
  return (
    <View style={styles.row}>
      <View style={styles.icon}>
        <IconTolvix name="paperclip" size={Metrics.icons.small} color={Colors.wood} />
      </View>
      <View style={styles.column}>
        {attachments.map((attachment) => (
          <AttachmentListItem
            key={attachment.id}
            attachment={attachment}
            onRemove={() => dispatch(removeMeetingAttachment(attachment))}
          />
        ))}
        <AddAttachmentsOptionsMenu
          displayLabel
          displayLabelStyle={styles.add}
          addAttachments={(added) => dispatch(addMeetingAttachments(added))}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: Metrics.xregularMargin,
    paddingVertical: Metrics.tinyMargin,
    paddingHorizontal: Metrics.xregularMargin,
  },
  icon: { height: Metrics.button, justifyContent: 'center' },
  column: { flex: 1, gap: Metrics.smallerMargin },
  add: { ...Fonts.sub(), color: Colors.linkBlue },
});
