import { type AudioPlayer, type AudioStatus, createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { useSyncExternalStore } from 'react';
import { t } from '../../../i18n';
import { ToastMessage } from '../../../main/components/overlays/ToastMessage';

/** What is being listened to; times are in milliseconds. */
interface Sound {
  uri: string;
  position: number;
  isPlaying: boolean;
}

let player: AudioPlayer | undefined;
let sound: Sound | undefined;
const listeners = new Set<() => void>();

function tell(next?: Sound) {
  sound = next;
  for (const listener of listeners) listener();
}

export const tellOfAudioFailure = () =>
  ToastMessage({ text: t('error.unknownError'), duration: 'long', position: 'center' });

function follow(uri: string, { error, didJustFinish, currentTime, playing }: AudioStatus) {
  if (error) {
    threadPlayer.stop();
    tellOfAudioFailure();
  } else if (didJustFinish) {
    player?.pause();
    threadPlayer.seek(0);
  } else {
    tell({ uri, position: currentTime * 1000, isPlaying: playing });
  }
}

/** One player for all recordings: it goes on when the row of its message is scrolled away, or shown in large. */
export const threadPlayer = {
  /** The phone is set for both then: iOS would end the recording with another mode. */
  isRecording: false,

  /** Plays or pauses; what was played before ends. */
  toggle(uri: string) {
    if (sound?.uri !== uri) {
      threadPlayer.stop();
      // Also while the phone is muted: one has asked for it.
      if (!threadPlayer.isRecording) setAudioModeAsync({ playsInSilentMode: true }).catch(() => {});
      player = createAudioPlayer(uri, { updateInterval: 50, keepAudioSessionActive: true });
      player.addListener('playbackStatusUpdate', (status) => follow(uri, status));
      sound = { uri, position: 0, isPlaying: false };
    }
    const isPlaying = !sound?.isPlaying;
    if (isPlaying) player?.play();
    else player?.pause();
    tell({ uri, position: sound?.position ?? 0, isPlaying });
  },

  /** Goes on from there when it is played again. */
  seek(position: number) {
    if (!sound) return;
    player?.pause();
    player?.seekTo(position / 1000).catch(() => {});
    tell({ ...sound, position, isPlaying: false });
  },

  stop() {
    // Android keeps other applications silent until then.
    player?.pause();
    player?.remove();
    // A phone plays on until then.
    player?.release();
    player = undefined;
    tell();
  },
};

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

/** Absent for one that isn't being listened to. */
export const useSound = (uri: string) =>
  useSyncExternalStore(subscribe, () => (sound?.uri === uri ? sound : undefined));
