type NotifiedMatter = 'message' | 'task' | 'marketplace' | 'absence' | 'event';

/** Type and channel in one key, as in `messageEmail`. */
export type NotificationPreferences = Record<
  `${NotifiedMatter}${'Email' | 'Push'}` | 'weeklyEmail' | 'marketingEmail',
  boolean
>;

/** What a physician can do during a crisis. */
export interface CrisisForm {
  absent: boolean;
  quarantine: boolean;
  remote: boolean;
  infected: boolean;
  absentNote: string;
  quarantineNote: string;
  remoteNote: string;
  infectedNote: string;
  comment?: string;
  /** 0 to 100. */
  relieved: number;
  returnDate: string;
}
