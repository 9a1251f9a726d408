import { settings as buildSettings } from './settings.ts';

/** The preview asks the service that it was loaded from, so that one build serves every address. */
export const settings: typeof buildSettings = {
  ...buildSettings,
  loginHost: window.location.origin,
  localService: window.location.origin,
  localSockets: window.location.origin,
  supportService: window.location.origin,
  placesUrl: `${window.location.origin}/maps/api/place`,
  legalUrl: `${window.location.origin}/legal`,
};
