/*
 * Shows the attachment rows and the controls that add attachments, fed with fixed sample files.
 * Nothing is removed for real: the callbacks given here only report in a snack bar that they were
 * called.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '../i18n';
import { AddAttachmentsOptionsMenu } from '../main/components/attachments/AddAttachmentsOptionsMenu';
import { AttachmentListItem } from '../main/components/attachments/AttachmentListItem';
import { SnackBar } from '../main/components/overlays/SnackBar';
import { AttachmentPickerButton } from '../main/components/SharedComponents';
import { Colors, Fonts, Metrics } from '../main/theme';
import { Attachment } from '../models/attachment';
import { GalleryPage, Specimen } from './GalleryPage';

/**
 * The samples differ where a row can differ: a size in the hundreds of thousands of bytes, one in
 * the millions, and a file with no size whose name is long enough to test wrapping or truncation.
 */
const files = [
  new Attachment({ id: 1, name: 'Protocole.pdf', contentType: 'application/pdf', fileSize: 482_133 }),
  new Attachment({ id: 2, name: 'ECG 03h12.jpg', contentType: 'image/jpeg', fileSize: 5_500_000 }),
  new Attachment({
    id: 3,
    name: 'Ordonnance collective – soins intensifs pédiatriques, révision de janvier.docx',
    contentType: 'application/msword',
  }),
];

export function AttachmentsPage() {
  // Shared by the remove buttons and the photo picker, so each tap has a visible effect without
  // any state in the page.
  const say = (text: string) => SnackBar.show({ text, hasButton: false });
  // The meetingAttachment variant is shown with the first file alone, and without onRemove. The
  // photo button hands over a promise: it is awaited before the name is read, and if it yields no
  // picture the text is empty.
  return (
    <GalleryPage title="Attachments">
      <Specimen name="Rows">
        <View style={styles.list}>
          {files.map((file) => (
            <AttachmentListItem key={file.id} attachment={file} onRemove={() => say(t('actions.remove'))} />
          ))}
          {files.slice(0, 1).map((file) => (
            <AttachmentListItem key={file.id} attachment={file} variant="meetingAttachment" />
          ))}
        </View>
      </Specimen>
      <Specimen name="Adding some">
        <View style={[styles.list, { flexDirection: 'row', alignItems: 'center' }]}>
          <AddAttachmentsOptionsMenu iconColor={Colors.linkBlue} />
          <AddAttachmentsOptionsMenu iconColor={Colors.linkBlue} openingType="gallery" iconName="square_picture" />
          <AddAttachmentsOptionsMenu disabled />
          <AddAttachmentsOptionsMenu displayLabel displayLabelStyle={{ ...Fonts.sub(), color: Colors.linkBlue }} />
        </View>
        <View style={[styles.list, { alignItems: 'flex-start' }]}>
          <AttachmentPickerButton
            icon="camera"
            iconColor={Colors.linkBlue}
            text={t('importAPhoto')}
            addAttachment={async (picture) => say((await picture)?.fileName ?? '')}
          />
        </View>
      </Specimen>
    </GalleryPage>
  );
}

const styles = StyleSheet.create({ list: { gap: Metrics.smallMargin, paddingHorizontal: Metrics.xregularMargin } });
