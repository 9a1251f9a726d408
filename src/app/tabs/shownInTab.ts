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

const depthOf = (tab: TabRoute) => Math.max(0, ...shownRoutes(tab).map(({ depth }) => depth));

/** Something lies over the first screen of the tab, which a step back closes: another screen, or the tab's own menu. */
export const canStepBack = (tab: TabRoute) =>
  depthOf(tab) > 0 || !!tab.state?.history?.some((entry) => (entry as { type?: string }).type === 'drawer');

/** Screens below the first one of some tabs need the room of the tab bar. */
export function hidesTabBar(tab: TabRoute) {
  const isShown = (name: string) => shownRoutes(tab).some((route) => route.name === name);
  const depth = depthOf(tab);
  if (isShown('crisisAvailabilityForm')) return true;
  if (tab.name === 'MessagingNavigator') return depth > 0 && !(depth === 1 && isShown('messagingNotifications'));
  return tab.name === 'HospitalDashboardNavigator' && depth > 0;
}
