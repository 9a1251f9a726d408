import Constants from 'expo-constants';
import { manufacturer, modelName, osName, osVersion } from './phone';
import { system } from './system';

/** The application's own version, as the stores show it. */
export const applicationVersion = Constants.expoConfig?.version ?? '';

/** Browsers tell neither of them well. */
export const deviceModel = modelName ?? '';
export const deviceSystem = [osName, osVersion].filter(Boolean).join(' ');

/** What requests to the service say of the application and its phone. */
export const getUserAgent = () => {
  const phone = [system === 'ios' ? 'iOS' : 'Android', osVersion, modelName].filter(Boolean).join(' ');
  return `Tolvix/${applicationVersion} (${phone})`;
};

/** The device, its system and the application, a line each; a browser doesn't tell all of it. */
export const describeDevice = () =>
  [[manufacturer, modelName], [deviceSystem], [applicationVersion]]
    .map((parts) => parts.filter(Boolean).join(' '))
    .filter(Boolean)
    .join('\n');
