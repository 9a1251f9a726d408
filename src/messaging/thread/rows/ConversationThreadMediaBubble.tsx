import { Image } from 'expo-image';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { t } from '../../../i18n';
import { AttachmentListItem } from '../../../main/components/attachments/AttachmentListItem';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { useThrottledTap } from '../../../main/components/buttons/useThrottledTap';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { open, unableToOpenFile } from '../../../main/documents/openAttachment';
import { useUpToDate } from '../../../main/navigation/useUpToDate';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { Attachment } from '../../../models/attachment';
import type { ConversationMessage } from '../../conversations/conversationMessage';
import { AudioBubble } from '../audio/AudioBubble';

interface Props {
  message: ConversationMessage;
  attachment: Attachment;
  /** While messages are being selected. */
  disabled?: boolean;
}

/** A file of a message: pictures are drawn, recordings played, and anything else is a row that opens it. */
export function ConversationThreadMediaBubble(props: Props) {
  const { attachment, disabled } = props;
  if (attachment.contentType?.startsWith('image/')) return <PictureBubble {...props} />;
  if (attachment.contentType === 'mp4') return <AudioBubble {...props} />;
  return (
    <View style={styles.file}>
      <AttachmentListItem
        attachment={attachment}
        disabled={disabled}
        borderRadius={{ borderRadius: Metrics.radius.mediaBubble }}
      />
    </View>
  );
}

interface Size {
  width: number;
  height: number;
}

/** At most six tenths of the window either way, in its own proportions. */
export function resizeImage({ width, height }: Size, window: Size): Size {
  const scale = Math.min(1, (0.6 * window.width) / width, (0.6 * window.height) / height);
  return { width: width * scale, height: height * scale };
}

const LARGE = 1_000_000;
const UNKNOWN = { width: 140, height: 140 };

/** What is drawn: the smaller picture first, the whole one only when the user asks for it. */
type Shown = 'preview' | 'nothing' | 'whole';

function PictureBubble({ message, attachment, disabled }: Props) {
  const { previewUrl, url, fileSize = 0, dimensions } = attachment;
  const [shown, setShown] = useState<Shown>(previewUrl ? 'preview' : 'nothing');
  const [load, setLoad] = useState<'loading' | 'loaded' | 'failed'>('loading');
  const [hasFailed, setFailed] = useState(false);
  const [drawn, setDrawn] = useState<Size>();
  const [isOpening, setOpening] = useState(false);
  const window = useWindowDimensions();
  const known = dimensions?.width && dimensions.height ? { width: dimensions.width, height: dimensions.height } : drawn;
  const hasRoom = known && shown !== 'nothing' && !hasFailed;
  const size = hasRoom ? resizeImage(known, window) : UNKNOWN;

  const openWhole = useThrottledTap(async () => {
    setOpening(true);
    await open(attachment).catch(unableToOpenFile);
    setOpening(false);
  });
  const showWhole = () => {
    setShown('whole');
    setLoad('loading');
  };
  const fail = () => {
    setFailed(true);
    if (shown === 'preview') setShown('nothing');
    else setLoad('failed');
  };
  useUpToDate(() => {
    if (!hasFailed) return;
    if (shown === 'nothing') setShown('preview');
    setLoad('loading');
  });

  return (
    <View
      style={[
        styles.frame,
        size,
        message.isOwner() && load !== 'loaded' && styles.ownLoading,
        message.isUrgent() && styles.urgent,
      ]}
    >
      {shown === 'nothing' && (
        <Touchable disabled={disabled} onPress={showWhole} style={styles.inside}>
          <NoPicture />
          {fileSize >= LARGE && (
            <Text numberOfLines={3} style={styles.explanation}>
              {t('messaging.information.fileNotDisplay')}
            </Text>
          )}
          <Text style={styles.link}>{t('messaging.actions.seeFile')}</Text>
        </Touchable>
      )}
      {shown !== 'nothing' && (
        <Touchable
          role="button"
          aria-label={attachment.name}
          disabled={disabled || load === 'failed'}
          onPress={openWhole}
          style={styles.inside}
        >
          {load === 'failed' ? (
            <NoPicture />
          ) : (
            <Image
              source={shown === 'preview' ? previewUrl : url}
              contentFit="cover"
              style={styles.picture}
              onLoad={({ source }) => {
                setDrawn(source);
                setFailed(false);
                setLoad('loaded');
              }}
              onError={fail}
            />
          )}
          {(load === 'loading' || isOpening) && <ActivityIndicator color={Colors.royalBlue} />}
          {shown === 'preview' && load === 'loaded' && fileSize >= LARGE && (
            <Text numberOfLines={1} style={styles.band}>
              {`${t('messaging.information.fileBig')} (${Attachment.getFileSize('mo', fileSize)} mo)`}
            </Text>
          )}
        </Touchable>
      )}
    </View>
  );
}

const NoPicture = () => <IconTolvix name="file_picture" size={Metrics.icons.medium} color={Colors.royalBlue} />;

const styles = StyleSheet.create({
  file: { width: 225 },
  frame: {
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: Colors.hexToRGBA(Colors.accent, 0.2),
    borderRadius: Metrics.radius.mediaBubble,
  },
  ownLoading: { borderColor: Colors.accent },
  urgent: { borderColor: Colors.redOrange },
  inside: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Metrics.tightMargin },
  picture: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  explanation: { ...Fonts.xsmall(), textAlign: 'center', paddingHorizontal: Metrics.smallerMargin },
  link: { ...Fonts.xsmall('medium'), color: Colors.accent },
  band: {
    ...Fonts.xsmall(),
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    paddingVertical: Metrics.tightMargin,
    textAlign: 'center',
    color: Colors.primary,
    backgroundColor: Colors.overlay,
  },
});
