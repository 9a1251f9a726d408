import type { AnalyticsClient } from './analyticsClient';

/** The preview keeps what a phone would send, where the journeys can read it. */
export function startAnalyticsClient(): AnalyticsClient {
  const record: object[] = [];
  Object.assign(globalThis, { recordedAnalytics: record });
  return {
    startSession: (session) => record.push({ session }),
    endSession: () => record.push({ session: null }),
    track: (event, properties) => record.push({ event, properties }),
  };
}
