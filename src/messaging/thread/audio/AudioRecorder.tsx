import { RecordingPresets, setAudioModeAsync, useAudioRecorder, useAudioRecorderState } from 'expo-audio';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { CircleButton } from '../../../main/components/buttons/CircleButton';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import type { TolvixGlyph } from '../../../main/components/icons/glyphs';
import { useHardwareBack } from '../../../main/navigation/useHardwareBack';
import { useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
import { files } from '../../../main/platform/files';
import { useDispatch } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import { Attachment } from '../../../models/attachment';
import { tellOfFailure } from '../../conversations/tellOfFailure';
import { removePendingAction } from '../conversationThreadState';
import { sendMessageWithFiles } from '../sendingMessages';
import { AudioSlider } from './AudioSlider';
import { FormatAudioTimer } from './FormatAudioTimer';
import { tellOfAudioFailure, threadPlayer } from './threadPlayer';

const LONGEST = 1_800_000;
const HEIGHT = 175;

interface Props {
  conversationId: number;
  /** The message has come to the thread, or is about to. */
  onSent: () => void;
  onClose: () => void;
}

/** Records a message, lets one listen to it, and sends it. What was never sent is gone when it closes. */
export function AudioRecorder({ conversationId, onSent, onClose }: Props) {
  const dispatch = useDispatch();
  const [state, setState] = useState<'unsent' | 'sending' | 'refused'>('unsent');
  const { start, stop, isRecording, elapsed, recorded } = useRecording(state === 'unsent');
  const isSending = state === 'sending';
  const hasRecording = isRecording || !!recorded;
  useUnsavedForm(hasRecording && state === 'unsent', { asksOnBack: true });
  useHardwareBack(() => {
    // Then it leads out of the thread, where one is asked first.
    if (hasRecording) return false;
    onClose();
    return true;
  });

  const send = async () => {
    if (!recorded?.name) return;
    threadPlayer.stop();
    setState('sending');
    const message = { handshake: recorded.name, messageText: '', attachments: [recorded] };
    try {
      await dispatch(sendMessageWithFiles(conversationId, message));
      onSent();
      onClose();
    } catch (failure) {
      setState('refused');
      tellOfFailure(failure, HEIGHT);
    }
  };
  const discard = () => {
    if (recorded?.url) files.discard(recorded.url);
    if (recorded) dispatch(removePendingAction(recorded.name, 'addMessage'));
    onClose();
  };

  const content = () => {
    if (isSending) {
      return (
        <>
          <Text style={styles.text}>{t('sharedMessaging.audio.sendingFile')}</Text>
          <ActivityIndicator color={Colors.accent} />
        </>
      );
    }
    if (recorded) {
      return (
        <AudioSlider uri={recorded.url ?? ''} duration={recorded.duration}>
          <RoundButton name="send" label={t('spoken.send')} onPress={send} />
        </AudioSlider>
      );
    }
    if (isRecording) {
      return (
        <>
          <Text style={styles.text}>{`${FormatAudioTimer(elapsed)} / ${FormatAudioTimer(LONGEST)}`}</Text>
          <RoundButton name="stop" label={t('spoken.stop')} onPress={stop} />
        </>
      );
    }
    return (
      <>
        <Text style={styles.text}>{t('sharedMessaging.audio.startRecording')}</Text>
        <RoundButton name="mic_on" label={t('spoken.startRecording')} onPress={start} />
      </>
    );
  };
  return (
    <View style={[styles.panel, ApplicationStyles.shadow.top]}>
      {content()}
      <GlyphButton
        name="close"
        label={t('actions.close')}
        size={Metrics.icons.tiny}
        color={Colors.accent}
        disabled={isSending}
        onPress={discard}
        style={styles.close}
      />
    </View>
  );
}

function RoundButton({ name, label, onPress }: { name: TolvixGlyph; label: string; onPress: () => void }) {
  const icon = { name, color: Colors.primary, size: Metrics.icons.normal };
  return <CircleButton icon={icon} label={label} color={Colors.accent} onPress={onPress} style={styles.button} />;
}

/** What is recorded goes with the panel as long as it hasn't been sent. */
function useRecording(isUnsent: boolean) {
  const recorder = useAudioRecorder(RecordingPresets.HIGH_QUALITY);
  const { durationMillis } = useAudioRecorderState(recorder, 200);
  /** Also while a call has paused the recorder. */
  const [isRecording, setRecording] = useState(false);
  const [recorded, setRecorded] = useState<Attachment>();

  const isBusy = useRef(false);
  const hasClosed = useRef(false);
  /** The recorder does one thing after the other: a second tap while it is at it asks for the same. */
  const operate = async (work: () => Promise<void>) => {
    if (isBusy.current) return;
    isBusy.current = true;
    try {
      await work();
    } catch {
      if (!hasClosed.current) tellOfAudioFailure();
    }
    isBusy.current = false;
  };

  const start = () =>
    operate(async () => {
      threadPlayer.stop();
      threadPlayer.isRecording = true;
      await setAudioModeAsync({ allowsRecording: true, playsInSilentMode: true });
      await recorder.prepareToRecordAsync();
      recorder.record();
      setRecording(true);
      if (hasClosed.current) await discard();
    });
  const stop = () =>
    operate(async () => {
      // Read from the recorder: a phone may have paused it.
      const seconds = Math.floor(recorder.getStatus().durationMillis / 1000);
      await recorder.stop();
      threadPlayer.isRecording = false;
      // Refused during a call, it is set again by whoever listens.
      await setAudioModeAsync({ allowsRecording: false, playsInSilentMode: true }).catch(() => {});
      setRecording(false);
      if (!recorder.uri) throw new Error('Nothing was recorded');
      const duration = Math.min(Math.max(seconds, 1) * 1000, LONGEST);
      setRecorded(new Attachment({ name: `${Date.now()}.mp4`, contentType: 'mp4', url: recorder.uri, duration }));
    });
  const discard = async () => {
    // A phone's recorder can't be asked once it has been released; a browser's only then knows its recording.
    const { uri } = recorder;
    threadPlayer.isRecording = false;
    // A browser's microphone stays on until then.
    if (recorder.isRecording) await recorder.stop().catch(() => {});
    setAudioModeAsync({ allowsRecording: false, playsInSilentMode: true }).catch(() => {});
    const recording = uri ?? recorder.uri;
    if (recording) files.discard(recording);
  };

  const isFull = isRecording && durationMillis >= LONGEST;
  const end = useEffectEvent(() => {
    stop();
  });
  useEffect(() => {
    if (isFull) end();
  }, [isFull]);

  const close = useEffectEvent(() => {
    hasClosed.current = true;
    threadPlayer.stop();
    if (isUnsent) discard();
  });
  // Before the recorder itself is released.
  useLayoutEffect(() => () => close(), []);
  return { start, stop, isRecording, elapsed: durationMillis, recorded };
}

const styles = StyleSheet.create({
  panel: {
    height: HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.littleMargin,
    backgroundColor: Colors.primary,
  },
  close: { position: 'absolute', top: 0, right: 0 },
  text: Fonts.sub(),
  button: { width: Metrics.icons.larger, height: Metrics.icons.larger },
});
