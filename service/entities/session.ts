/*
 * Types for what a session hands its client: the account with its groups, products and
 * preferences, and a smaller answer with products alone.
 */
import type { Group } from './groups';
import type { LandingPage, OwnAccount } from './people';

export type CalendarItemKind =
  'meeting_event' | 'declined_meeting_event' | 'schedule_event' | 'marketplace_event' | 'absence_event';

/**
 * The key decides what the payload may hold, so checking `key` narrows `value`; both payloads are
 * lists.
 */
export type Preference =
  | { key: 'mobileLandingPage'; value: { payload: (LandingPage | null)[] } }
  | { key: 'personalCalendarVisibleEventTypes'; value: { payload: CalendarItemKind[] } };

export interface SessionAnswer {
  account: OwnAccount;
  profilePreferences: Preference[];
  groups: Group[];
  consoleGroups: Group[];
  commonProducts: string[];
  accountProducts: string[];
  specialties: { code: string; descriptions: { en: string; fr: string } }[];
  remoteToken: string;
}

export interface ProductsAnswer {
  accountProducts: string[];
  commonProducts: string[];
  /** Every group of the session is a key. */
  groupProducts: Record<string, string[]>;
}
