import { useRef, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../i18n';
import { GlyphButton } from '../main/components/buttons/GlyphButton';
import { IconTolvix } from '../main/components/icons/glyphs';
import { useIsOpen } from '../main/components/lifecycle/useIsOpen';
import type { PickedPicture } from '../main/platform/photos';
import { ZendeskAPI } from '../main/platform/support';
import { warnMessage } from '../main/reporting/errorReporter';
import { Colors, Fonts, Metrics } from '../main/theme';
import { CustomerSupportAttachment } from './customerSupportAttachment';
import type { CustomerSupportComment } from './customerSupportComment';
import { tellingFailure } from './tellingFailure';

/** The kind of the picture, from its name when the phone doesn't tell it. */
export function getFileExtension({ type, fileName }: Pick<PickedPicture, 'type' | 'fileName'>) {
  if (type) return type;
  const extension = /\.([a-z0-9]+)$/i.exec(fileName)?.[1]?.toLowerCase() ?? 'jpg';
  return `image/${extension === 'jpg' ? 'jpeg' : extension}`;
}

async function upload(picture: PickedPicture) {
  const { fileName, uri } = picture;
  const answer = await tellingFailure(ZendeskAPI.uploadAttachment(fileName, uri, getFileExtension(picture)));
  return CustomerSupportAttachment.parse(picture, answer);
}

/** The pictures that go with the message being written. They are uploaded as soon as they are picked. */
export function useAttachments() {
  const [attachments, setAttachments] = useState<CustomerSupportAttachment[]>([]);
  /** The same, also for what has begun before they changed. */
  const latest = useRef(attachments);
  const [uploads, setUploads] = useState(0);
  /** The last upload. They go one after the other, as long as the form is there. */
  const last = useRef<Promise<unknown>>(undefined);
  const isOpen = useIsOpen();
  const keep = (list: CustomerSupportAttachment[]) => {
    latest.current = list;
    setAttachments(list);
  };

  const add = async (picked: Promise<PickedPicture | undefined>) => {
    setUploads((count) => count + 1);
    const before = last.current;
    const send = async () => {
      const picture = await picked;
      await before;
      return picture && isOpen() ? upload(picture) : undefined;
    };
    const sent = send().catch(() => undefined);
    last.current = sent;
    const added = await sent;
    if (added) keep([...latest.current, added]);
    setUploads((count) => count - 1);
  };
  const remove = (attachment: CustomerSupportAttachment) => {
    // It doesn't go with the message whatever the service says.
    keep(latest.current.filter((other) => other !== attachment));
    ZendeskAPI.deleteAttachment(attachment.attachmentToken ?? '').catch(warnMessage);
  };
  return {
    attachments,
    isUploading: uploads > 0,
    add,
    remove,
    clear: () => keep([]),
    /** As a message takes them along. */
    join: () =>
      latest.current.map(({ attachmentToken: uploadToken, rawAttachment: attachment }) => ({
        uploadToken,
        attachment,
      })),
    /**
     * Removes those that have arrived with these messages, and leaves the others for a message of their own. Gives whether
     * none is left.
     */
    removeSent(messages: CustomerSupportComment[]) {
      const names = messages.flatMap((message) => message.attachments.map(({ name }) => name));
      keep(latest.current.filter(({ name }) => !names.includes(name)));
      return latest.current.length === 0;
    },
  };
}

interface PreviewsProps {
  attachments: CustomerSupportAttachment[];
  /** Another one is on its way. */
  isUploading: boolean;
  /** Absent while they are on their way. */
  onRemove?: (attachment: CustomerSupportAttachment) => void;
}

/** The pictures as tiles in a row; nothing without any. */
export function AttachmentPreviews({ attachments, isUploading, onRemove }: PreviewsProps) {
  if (attachments.length === 0 && !isUploading) return null;
  return (
    <ScrollView horizontal style={styles.row} contentContainerStyle={styles.tiles}>
      {attachments.map((attachment) => (
        <View key={attachment.attachmentToken} style={styles.tile}>
          <View style={styles.head}>
            <IconTolvix
              name={/image/i.test(attachment.contentType ?? '') ? 'file_picture' : 'file'}
              size={25}
              color={Colors.wood}
            />
            {onRemove && (
              <GlyphButton
                name="close_circle"
                label={t('actions.remove')}
                color={Colors.primaryText}
                onPress={() => onRemove(attachment)}
              />
            )}
          </View>
          <Text numberOfLines={1} ellipsizeMode="middle" style={styles.name}>
            {attachment.name}
            {attachment.fileSize !== undefined && ` (${attachment.fileSize})`}
          </Text>
        </View>
      ))}
      {isUploading && (
        <View style={[styles.tile, styles.coming]}>
          <ActivityIndicator color={Colors.wood} />
        </View>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 0, flexShrink: 0 },
  tiles: { gap: Metrics.smallMargin, padding: Metrics.smallMargin, paddingHorizontal: Metrics.xregularMargin },
  tile: { width: 150, height: 75, paddingLeft: Metrics.smallMargin, backgroundColor: Colors.bone },
  coming: { paddingLeft: 0, justifyContent: 'center' },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: { ...Fonts.small(), color: Colors.linkBlue, marginRight: Metrics.smallMargin },
});
