import { openRoute } from '../main/navigation/NavigationService';

declare module '../main/navigation/routes' {
  interface RouteParams {
    /** When, in milliseconds: a centre that is open already loads its lists again. */
    notifications: { openedAt: number };
  }
}

/** Shows the lists of the notification centre, whatever is open of it. */
export const openNotifications = () => openRoute('notifications', { openedAt: Date.now() });
