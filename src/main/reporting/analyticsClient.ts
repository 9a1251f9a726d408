import { NavigationLibraryType, PendoSDK } from 'rn-pendo-sdk';
import type { Json } from '../../models/record';
import { settings } from '../settings';

export interface AnalyticsSession {
  visitorId: string;
  /** The account that the maker knows is a group, not a person. */
  accountId?: string;
  visitor: Json;
  account: Json;
}

export interface AnalyticsClient {
  startSession(session: AnalyticsSession): void;
  endSession(): void;
  track(event: string, properties: object): void;
}

/** Without a key nobody is told anything. */
export function startAnalyticsClient(): AnalyticsClient | undefined {
  if (!settings.analyticsKey) return;
  // The application tells itself which screens are shown.
  PendoSDK.setup(settings.analyticsKey, { library: NavigationLibraryType.Other });
  return {
    startSession({ visitorId, accountId, visitor, account }) {
      PendoSDK.startSession(visitorId, accountId, visitor, account);
      PendoSDK.setDebugMode(settings.environment !== 'production');
    },
    endSession: () => PendoSDK.endSession(),
    track: (event, properties) => PendoSDK.track(event, properties),
  };
}
