import { Linking } from 'react-native';

/** Opens another application by its own link, or its page in the store when the phone doesn't have it. */
export const openApplication = (link: string, storePage: string): Promise<void> =>
  Linking.openURL(link).catch(() => Linking.openURL(storePage));
