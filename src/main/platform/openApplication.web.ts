import { Linking } from 'react-native';
import type { openApplication as openOnPhone } from './openApplication';

/** A browser doesn't tell whether anything has opened. */
export const openApplication: typeof openOnPhone = (_link, storePage) => Linking.openURL(storePage);
