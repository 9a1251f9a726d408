import * as Sentry from '@sentry/react-native';
import { applicationId } from 'expo-application';
import { applicationVersion } from '../platform/device';
import { bySystem } from '../platform/system';
import { settings } from '../settings';
import { withoutSecrets } from './withoutSecrets';

export interface ErrorClient {
  send(text: string, level: 'error' | 'warning'): void;
  /** Go with every later report. */
  setTags(tags: Record<string, string>): void;
}

/** Starts the reporting service, which also reports crashes from then on. */
export function startErrorClient(): ErrorClient {
  const { environment, errorReports } = settings;
  Sentry.init({
    dsn: bySystem(errorReports),
    environment,
    enabled: ['production', 'demo'].includes(environment),
    debug: environment === 'development',
    release: `${applicationId}@${applicationVersion}`,
    maxBreadcrumbs: 150,
    sampleRate: 1,
    enableAutoSessionTracking: true,
    sessionTrackingIntervalMillis: 30_000,
    // On iOS the phone's own part of it would note whole addresses, past the function below. It has no type.
    ...{ enableNetworkBreadcrumbs: false },
    beforeBreadcrumb: (breadcrumb) => {
      const { message, data } = breadcrumb;
      return {
        ...breadcrumb,
        ...(message && { message: withoutSecrets(message) }),
        ...(data?.url && { data: { ...data, url: withoutSecrets(`${data.url}`) } }),
      };
    },
  });
  return {
    send: (text, level) => Sentry.captureMessage(text, level),
    setTags: (tags) => Sentry.setTags(tags),
  };
}
