import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type EventMapBase,
  type NavigationHelpers,
  type ParamListBase,
  type TabNavigationState,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { type ComponentType, useState } from 'react';
import { KeptScreen, KeptScreens } from '../platform/KeptScreens';

type State = TabNavigationState<ParamListBase>;

export interface TabBarProps {
  state: State;
  navigation: NavigationHelpers<ParamListBase>;
}

type Props = DefaultNavigatorOptions<ParamListBase, string | undefined, State, object, EventMapBase, unknown> & {
  TabBar: ComponentType<TabBarProps>;
};

function TabNavigator({ TabBar, ...props }: Props) {
  const { state, descriptors, navigation, NavigationContent } = useNavigationBuilder(TabRouter, {
    ...props,
    backBehavior: 'none',
  });
  const shown = state.routes[state.index]?.key ?? '';
  const [built, setBuilt] = useState([shown]);
  const missing = [shown, ...state.preloadedRouteKeys].filter((key) => !built.includes(key));
  if (missing.length > 0) setBuilt([...built, ...missing]);

  return (
    <NavigationContent>
      <KeptScreens>
        {built.map((key) => (
          <KeptScreen key={key} shown={key === shown}>
            {descriptors[key]?.render()}
          </KeptScreen>
        ))}
      </KeptScreens>
      <TabBar state={state} navigation={navigation} />
    </NavigationContent>
  );
}

/** A container that shows one of its screens above a bar. Each is built when it is first shown, or prepared, and stays as it was left. */
export const createTabNavigator = createNavigatorFactory(TabNavigator);
