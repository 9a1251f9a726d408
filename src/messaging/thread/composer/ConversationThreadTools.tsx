import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { t } from '../../../i18n';
import { AddAttachmentsOptionsMenu } from '../../../main/components/attachments/AddAttachmentsOptionsMenu';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { useNetworkInfo } from '../../../main/platform/network';
import { getChatAudioRecorder } from '../../../main/session/products';
import { useSelector } from '../../../main/store/hooks';
import { Colors, Metrics } from '../../../main/theme';
import type { Attachment } from '../../../models/attachment';

interface Props {
  expanded: boolean;
  disabled: boolean;
  onExpand: () => void;
  onJoinAttachments: (attachments: Attachment[]) => void;
  onUploading: (isUploading: boolean) => void;
  toggleRecording: () => void;
}

const TOOL = 33;

/** What can be sent besides words. While one writes, it gives its room to the field. */
export function ConversationThreadTools({
  expanded,
  disabled,
  onExpand,
  onJoinAttachments,
  onUploading,
  toggleRecording,
}: Props) {
  const { hasNetState, hasNetwork } = useNetworkInfo();
  const hasRecorder = useSelector((state) => getChatAudioRecorder(state));
  const isOff = disabled || (hasNetState && !hasNetwork);
  const target = expanded ? TOOL * (hasRecorder ? 3 : 2) : Metrics.xxlargeMargin;
  const [width] = useState(() => new Animated.Value(target));
  useEffect(() => {
    Animated.timing(width, { toValue: target, duration: 125, useNativeDriver: false }).start();
  }, [width, target]);

  const common = { iconColor: Colors.linkBlue, disabled: isOff, style: expanded ? styles.tool : styles.away };
  return (
    <Animated.View style={[styles.row, { width }]}>
      {!expanded && (
        <GlyphButton
          name="arrow_circle"
          label={t('addAnAttachment')}
          size={Metrics.icons.little}
          color={Colors.linkBlue}
          glyphStyle={styles.turned}
          onPress={onExpand}
        />
      )}
      <AddAttachmentsOptionsMenu
        {...common}
        openingType="camera"
        iconName="camera"
        addAttachments={onJoinAttachments}
        onUploading={onUploading}
      />
      <AddAttachmentsOptionsMenu
        {...common}
        openingType="gallery"
        iconName="square_picture"
        addAttachments={onJoinAttachments}
        onUploading={onUploading}
      />
      {hasRecorder && (
        <AddAttachmentsOptionsMenu
          {...common}
          openingType="recordAudio"
          iconName="mic_on"
          toggleRecording={toggleRecording}
        />
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: Metrics.button },
  // The buttons are as wide as a finger, and share the room between them.
  tool: { width: TOOL, alignItems: 'center' },
  // They go on with what was picked: a phone may give the focus back to the field after its gallery.
  away: { display: 'none' },
  turned: { transform: [{ rotate: '180deg' }] },
});
