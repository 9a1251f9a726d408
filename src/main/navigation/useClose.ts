import { type NavigationAction, type NavigationState, type PartialState, useRoute } from '@react-navigation/native';
import { navigationContainer } from './NavigationService';

type State = NavigationState | PartialState<NavigationState>;

interface Place {
  state: State;
  index: number;
  /** The route that holds this navigator. */
  around?: string;
}

function placeOf(key: string, state: State | undefined, around?: string): Place | undefined {
  if (!state) return;
  const index = state.routes.findIndex((route) => route.key === key);
  if (index >= 0) return { state, index, around };
  for (const route of state.routes) {
    const place = placeOf(key, route.state, route.key);
    if (place) return place;
  }
}

/** After a save nobody is asked; what lies aside, below what its user looks at, is left only once they agree. */
type Reason = { isClosing: true } | { isAside: true };

/**
 * Closes a route with those that lie over it up to `last`, whatever the user looks at by now. The first screen of a stack
 * goes with the whole stack. Does nothing once the route has gone.
 */
export function closeRoutes(first: string, last = first, reason: Reason = { isClosing: true }) {
  const place = placeOf(first, navigationContainer.getRootState());
  if (place?.state.type !== 'stack') return;
  const { state, index, around } = place;
  if (index === 0) {
    if (around) closeRoutes(around, around, reason);
    return;
  }
  const end = state.routes.findIndex(({ key }) => key === last);
  const top = Math.max(index, end);
  navigationContainer.dispatch({
    type: 'POP',
    payload: { count: top - index + 1, ...reason },
    source: state.routes[top]?.key,
    target: state.key,
  });
}

/** What closes a form after a save, not a user who leaves it. */
export const isClosing = ({ payload }: NavigationAction) => !!payload && 'isClosing' in payload;
export const isAside = ({ payload }: NavigationAction) => !!payload && 'isAside' in payload;

/** Closes the screen that asks for it, and a form with its whole stack: after an answer, when the user may look elsewhere. */
export function useClose() {
  const { key } = useRoute();
  return () => closeRoutes(key);
}
