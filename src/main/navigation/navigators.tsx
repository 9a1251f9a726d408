// biome-ignore-all lint/correctness/noComponentHookFactories: navigators are made once, when the application loads
import { createDrawerNavigator, type DrawerContentComponentProps, useDrawerStatus } from '@react-navigation/drawer';
import { getFocusedRouteNameFromRoute, useRoute } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, lazy, type ReactNode, Suspense } from 'react';
import { Text, View } from 'react-native';
import { Layer } from '../platform/Layer';
import { settings } from '../settings';
import { ApplicationStyles, Fonts } from '../theme';
import { drawerListeners, stackListeners } from './afterTransition';
import { questionOf, useQuestionEnd } from './ask';
import { createSwitchNavigator } from './SwitchNavigator';
import { createTabNavigator, type TabBarProps } from './TabNavigator';

/** A container of screens with their names, which `openRoute` looks through. */
export interface Navigator {
  screens: Screens;
  Container: ComponentType;
}

type Screen = ComponentType & { getId?: GetId };
type GetId = (route: { params: never }) => string;
export type Screens = { [name: string]: Screen | Navigator };

type ScreenElement = (props: { name: string; component: ComponentType; getId?: GetId }) => ReactNode;

const elements = (screens: Screens, Element: unknown) => {
  const ScreenOfKind = Element as ScreenElement;
  return Object.entries(screens).map(([name, item]) =>
    'Container' in item ? (
      <ScreenOfKind key={name} name={name} component={item.Container} />
    ) : (
      <ScreenOfKind key={name} name={name} component={item} getId={item.getId} />
    ),
  );
};

/** A screen that a stack can hold several times, once for each thing that it shows; any other is there once. */
export const severalOf = <Params extends object>(screen: ComponentType, idOf: (params: Params) => unknown): Screen =>
  Object.assign(screen, { getId: ({ params }: { params: Params }) => `${idOf(params)}` });

/** A pile of screens: each slides in from the side, or rises over the one below it. */
export function stack(screens: Screens, entry: 'slides' | 'rises' = 'slides'): Navigator {
  const Stack = createNativeStackNavigator();
  const options = {
    headerShown: false,
    contentStyle: ApplicationStyles.defaultBackground,
    animation: entry === 'rises' ? 'slide_from_bottom' : 'slide_from_right',
  } as const;
  const content = elements(screens, Stack.Screen);
  return {
    screens,
    Container: () => (
      <Stack.Navigator screenOptions={options} screenListeners={stackListeners} screenLayout={inStack}>
        {content}
      </Stack.Navigator>
    ),
  };
}

const inStack = ({ route, children }: { route: { params?: object }; children: ReactNode }) => (
  <StackScreen question={questionOf(route)}>{children}</StackScreen>
);

function StackScreen({ question, children }: { question?: number; children: ReactNode }) {
  useQuestionEnd(question);
  return children;
}

/** Screens with a menu that is drawn out from the left. Further into a stack the same movement leads back. */
export function drawer(Menu: ComponentType<DrawerContentComponentProps>, screens: Screens): Navigator {
  const Drawer = createDrawerNavigator();
  const options = ({ route }: { route: { name: string } }) => {
    const item = screens[route.name];
    const first = item && 'Container' in item ? Object.keys(item.screens)[0] : undefined;
    const shown = getFocusedRouteNameFromRoute(route) ?? first;
    return {
      headerShown: false,
      drawerType: 'front',
      overlayColor: 'rgba(0, 0, 0, 0.7)',
      swipeEnabled: shown === first ? undefined : false,
    } as const;
  };
  const content = elements(screens, Drawer.Screen);
  return {
    screens,
    Container: () => (
      <Drawer.Navigator
        screenOptions={options}
        screenListeners={drawerListeners}
        drawerContent={(props) => <DrawnMenu Menu={Menu} {...props} />}
      >
        {content}
      </Drawer.Navigator>
    ),
  };
}

function DrawnMenu({
  Menu,
  ...props
}: DrawerContentComponentProps & { Menu: ComponentType<DrawerContentComponentProps> }) {
  return (
    <Layer covered={useDrawerStatus() === 'closed'}>
      <Menu {...props} />
    </Layer>
  );
}

/** Screens side by side above a tab bar; each is built when it is first shown. */
export function tabs(TabBar: ComponentType<TabBarProps>, screens: Screens): Navigator {
  const Tabs = createTabNavigator();
  const content = elements(screens, Tabs.Screen);
  return { screens, Container: () => <Tabs.Navigator TabBar={TabBar}>{content}</Tabs.Navigator> };
}

/** One of several screens, which forgets the others. */
export function oneOf(screens: Screens): Navigator {
  const Switch = createSwitchNavigator();
  const content = elements(screens, Switch.Screen);
  return { screens, Container: () => <Switch.Navigator>{content}</Switch.Navigator> };
}

/**
 * A screen whose module is loaded when it is first opened: `lazyScreen(() => import('./screens'), 'Contacts')`. The later
 * screens of a feature are one module: what two modules share would be loaded at the start.
 */
export function lazyScreen<Name extends string>(
  load: () => Promise<{ [name in Name]: ComponentType }>,
  name: Name,
): Screen;
export function lazyScreen(load: () => Promise<{ default: ComponentType }>): Screen;
export function lazyScreen(load: () => Promise<Record<string, ComponentType>>, name = 'default'): Screen {
  const Loaded = lazy(async () => ({ default: (await load())[name] as ComponentType }));
  return () => (
    <Suspense fallback={null}>
      <Loaded />
    </Suspense>
  );
}

/** Stands where a screen is still to be built, and says which. */
export function ComingScreen(): ReactNode {
  const { name } = useRoute();
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
      {settings.environment === 'development' && <Text style={Fonts.sub()}>{name}</Text>}
    </View>
  );
}
