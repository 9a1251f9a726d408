import type { ErrorClient } from './errorClient';

/** The preview sends no reports: it keeps them where the journeys can read them. */
export function startErrorClient(): ErrorClient {
  const record: object[] = [];
  Object.assign(globalThis, { recordedErrors: record });
  return {
    send: (text, level) => record.push({ text, level }),
    setTags: (tags) => record.push({ tags }),
  };
}
