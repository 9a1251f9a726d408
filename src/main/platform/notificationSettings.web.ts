import type { SystemNotificationSettings as onPhone } from './notificationSettings';

/** A browser has no such page: the preview shows the application's own screens. */
export const SystemNotificationSettings: typeof onPhone = { decidesSounds: false, open: async () => true };
