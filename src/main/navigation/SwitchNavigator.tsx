import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type EventMapBase,
  type ParamListBase,
  type TabNavigationState,
  TabRouter,
  type TabRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import { Fragment } from 'react';

type State = TabNavigationState<ParamListBase>;

/** A tab router that forgets the route it leaves: its nested state goes, and a new key makes it mount afresh. */
function SwitchRouter(options: TabRouterOptions): ReturnType<typeof TabRouter> {
  const tabs = TabRouter({ ...options, backBehavior: 'none' });
  let fresh = 0;

  const forgetLeft = (before: State, after: State): State => {
    const left = before.routes[before.index];
    const shown = after.routes[after.index];
    if (!left || !shown || left.key === shown.key) return after;
    return {
      ...after,
      history: [{ type: 'route', key: shown.key }],
      routes: after.routes.map((route) =>
        route.key === left.key ? { name: route.name, key: `${route.name}-${++fresh}` } : route,
      ),
    };
  };

  return {
    ...tabs,
    getStateForAction(state, action, config) {
      const after = tabs.getStateForAction(state, action, config);
      return after?.stale === false ? forgetLeft(state, after as State) : after;
    },
    getStateForRouteFocus: (state, key) => forgetLeft(state, tabs.getStateForRouteFocus(state, key)),
  };
}

type Props = DefaultNavigatorOptions<ParamListBase, string | undefined, State, object, EventMapBase, unknown>;

function SwitchNavigator(props: Props) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(SwitchRouter, props);
  const shown = state.routes[state.index];
  return (
    <NavigationContent>
      {shown && <Fragment key={shown.key}>{descriptors[shown.key]?.render()}</Fragment>}
    </NavigationContent>
  );
}

/** A container that shows one of its routes and keeps only that one alive. */
export const createSwitchNavigator = createNavigatorFactory(SwitchNavigator);
