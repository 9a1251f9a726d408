import type { NavigationState, PartialState, Route } from '@react-navigation/native';

type TabRoute = Route<string> & { state?: NavigationState | PartialState<NavigationState> };

/** The routes on screen, from the tab inwards, with how many screens lie below each. */
function shownRoutes(tab: TabRoute): { name: string; depth: number }[] {
  const { state } = tab;
  const index = state?.index ?? 0;
  const route = state?.routes[index] as TabRoute | undefined;
  if (!route) return [];
  return [{ name: route.name, depth: state?.type === 'stack' ? index : 0 }, ...shownRoutes(route)];
}

/** Screens below the first one of some tabs need the room of the tab bar. */
export function hidesTabBar(tab: TabRoute) {
  const shown = shownRoutes(tab);
  const isShown = (name: string) => shown.some((route) => route.name === name);
  const depth = Math.max(0, ...shown.map((route) => route.depth));
  if (isShown('itemPicker') || isShown('crisisAvailabilityForm')) return true;
  if (tab.name === 'MessagingNavigator') return depth > 0 && !(depth === 1 && isShown('messagingNotifications'));
  return tab.name === 'HospitalDashboardNavigator' && depth > 0;
}
