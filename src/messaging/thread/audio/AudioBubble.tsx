import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { Backdrop } from '../../../main/components/overlays/Backdrop';
import { Colors, Metrics } from '../../../main/theme';
import type { Attachment } from '../../../models/attachment';
import type { ConversationMessage } from '../../conversations/conversationMessage';
import { ConversationThreadTextBubble } from '../rows/ConversationThreadTextBubble';
import { AudioSlider } from './AudioSlider';
import { ExpandedAudioRecorder } from './ExpandedAudioRecorder';

interface Props {
  message: ConversationMessage;
  attachment: Attachment;
  disabled?: boolean;
}

/** A recording in the thread. It can be shown in large, and plays on meanwhile. */
export function AudioBubble({ message, attachment, disabled }: Props) {
  const [isLarge, setLarge] = useState(false);
  const { url = '', duration } = attachment;
  const isOwn = message.isOwner();
  return (
    <View style={[styles.row, isOwn && styles.own, disabled && styles.disabled]}>
      <View style={styles.bubble}>
        <ConversationThreadTextBubble isOwn={isOwn}>
          <AudioSlider small uri={url} duration={duration} />
        </ConversationThreadTextBubble>
      </View>
      <GlyphButton
        name="full_screen"
        label={t('sharedMessaging.audio.listenToAudio')}
        color={Colors.accent}
        onPress={() => setLarge(true)}
        style={styles.enlarge}
      />
      <Backdrop
        visible={isLarge}
        title={t('sharedMessaging.audio.listenToAudio')}
        content={<ExpandedAudioRecorder message={message} attachment={attachment} />}
        onClose={() => setLarge(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch' },
  own: { flexDirection: 'row-reverse' },
  disabled: { pointerEvents: 'none' },
  bubble: { flex: 1 },
  enlarge: { minWidth: Metrics.xxlargeMargin },
});
