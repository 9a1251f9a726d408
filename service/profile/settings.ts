/*
 * Reads and replaces an account's notification preferences and its crisis availability form. What
 * is sent is checked and then stored whole, not merged with the earlier values, so a client has to
 * send everything it wants to keep.
 */
import type { CrisisForm, NotificationPreferences } from '../entities/profile';
import { invalid } from '../frame/failure';
import type { Requests } from '../frame/request';

/**
 * Its keys also serve as the list of what a save must contain, so a preference added here becomes
 * required there.
 */
export const usualNotificationPreferences: NotificationPreferences = {
  messageEmail: false,
  messagePush: true,
  taskEmail: true,
  taskPush: true,
  marketplaceEmail: true,
  marketplacePush: true,
  absenceEmail: true,
  absencePush: true,
  eventEmail: true,
  eventPush: true,
  weeklyEmail: true,
  marketingEmail: false,
};

export const settingsRequests: Requests = {
  'GET api/v2/account/notification_preference': ({ me }): NotificationPreferences => me.notificationPreferences,

  'PUT api/v2/account/notification_preference': (request) => {
    const sent = request.body<NotificationPreferences>();
    const keys = Object.keys(usualNotificationPreferences) as (keyof NotificationPreferences)[];
    // All twelve have to be there as booleans: a missing one is undefined and is refused, as is
    // the text 'true'.
    if (keys.some((key) => typeof sent[key] !== 'boolean')) throw invalid();
    request.me.notificationPreferences = sent as NotificationPreferences;
  },

  'GET api/v2/account/crisis_availability': ({ me }): Partial<CrisisForm> => me.crisisForm ?? {},

  'POST api/v2/account/crisis_availability': (request) => {
    const form = request.body<CrisisForm>();
    // Both 0 and 100 are accepted; a number sent as text, such as '50', is not.
    if (typeof form.relieved !== 'number' || form.relieved < 0 || form.relieved > 100) throw invalid();
    // Handing in the form also ends its being due.
    Object.assign(request.me, { crisisForm: form, crisisFormDue: false });
  },
};
