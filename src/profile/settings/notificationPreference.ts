import type { Json } from '../../models/record';

export const NotificationPreferenceCategory = {
  MESSAGING: 'messaging',
  AGENDA: 'agenda',
  EMAIL_SUBSCRIPTION: 'emailSubscription',
} as const;

type Category = (typeof NotificationPreferenceCategory)[keyof typeof NotificationPreferenceCategory];

/** By the service's own key, whether something is told on one channel. */
export interface Channel {
  key: string;
  value: boolean;
}

/** What is told of one kind of news, and how. */
export interface NotificationPreference {
  type: string;
  category: Category;
  email?: Channel;
  push?: Channel;
}

const categories: { [type: string]: Category | undefined } = { message: 'messaging', weekly: 'emailSubscription' };

export const findCategory = (type: string): Category => categories[type] ?? NotificationPreferenceCategory.AGENDA;

/** Reads the service's flat object, whose keys name kind and channel: "taskEmail". Other keys aren't for the user. */
export function parseNotificationPreferences(answer: Json): NotificationPreference[] {
  const found = new Map<string, NotificationPreference>();
  for (const [key, value] of Object.entries(answer ?? {})) {
    const [, type, channel] = /^([^A-Z]+).*?(Email|Push)$/.exec(key) ?? [];
    if (!type || !channel) continue;
    const preference = found.get(type) ?? { type, category: findCategory(type) };
    found.set(type, { ...preference, [channel.toLowerCase()]: { key, value: value === true } });
  }
  return [...found.values()];
}
