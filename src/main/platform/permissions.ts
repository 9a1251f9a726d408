import { Linking } from 'react-native';
import { refusesForGood, system } from './system';

/** What the user can be asked to allow. */
export type PermissionsPossibilities = 'camera' | 'gallery' | 'microphone';

/** "denied" may still be asked for; "blocked" can only be changed in the phone's settings. */
type Status = 'granted' | 'denied' | 'blocked';

// The phone's own photo picker hands over what the user picks; only iOS asks for more.
const allowed = async () => ({ granted: true, canAskAgain: true, status: 'granted' });

/** The services that each permission is read from and asked of, loaded when they are first needed. */
const services = {
  async camera() {
    const { Camera } = await import('expo-camera');
    return { get: Camera.getCameraPermissionsAsync, request: Camera.requestCameraPermissionsAsync };
  },
  async gallery() {
    if (system === 'android') return { get: allowed, request: allowed };
    const picker = await import('expo-image-picker');
    return { get: picker.getMediaLibraryPermissionsAsync, request: picker.requestMediaLibraryPermissionsAsync };
  },
  async microphone() {
    const audio = await import('expo-audio');
    return { get: audio.getRecordingPermissionsAsync, request: audio.requestRecordingPermissionsAsync };
  },
};

export const permissions = {
  async statusOf(kind: PermissionsPossibilities): Promise<Status> {
    const { granted, canAskAgain, status } = await (await services[kind]()).get();
    if (granted) return 'granted';
    return canAskAgain && !(refusesForGood && `${status}` === 'denied') ? 'denied' : 'blocked';
  },

  async request(kind: PermissionsPossibilities) {
    await (await services[kind]()).request();
  },

  /** A browser has no such page. */
  openSettings: () => Linking.openSettings?.(),
};
