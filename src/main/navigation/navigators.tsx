// biome-ignore-all lint/correctness/noComponentHookFactories: navigators are made once, when the application loads
import { createDrawerNavigator, type DrawerContentComponentProps, useDrawerStatus } from '@react-navigation/drawer';
import { getFocusedRouteNameFromRoute } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, type ReactNode, useDeferredValue, useEffect, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { t } from '../../i18n';
import { ErrorBoundary } from '../components/lifecycle/ErrorBoundary';
import { CoveredScreen, stackOptions } from '../platform/CoveredScreen';
import { Layer, useModalFocus } from '../platform/Layer';
import { ApplicationStyles } from '../theme';
import { afterTransition, stackListeners, startMovement } from './afterTransition';
import { questionOf, useQuestionEnd } from './ask';
import type { LazyScreen } from './lazyScreen';
import { useMenu } from './menus';
import { createSwitchNavigator } from './SwitchNavigator';
import { FailedScreen, ScreenFailure } from './standIns';
import { createTabNavigator, type TabBarProps } from './TabNavigator';

export { lazyScreen } from './lazyScreen';
export { ComingScreen } from './standIns';

/** A container of screens with their names, which `openRoute` looks through. */
export interface Navigator {
  screens: Screens;
  Container: ComponentType;
}

type Screen = ComponentType & { getId?: GetId; load?: LazyScreen['load'] };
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
    ...stackOptions,
  } as const;
  const content = elements(screens, Stack.Screen);
  const [first, ...later] = Object.values(screens);
  // The stack of everything leads to too many.
  const loadLater = loadingLater(first && 'Container' in first ? [] : later);
  return {
    screens,
    Container: () => {
      useEffect(loadLater, []);
      return (
        <Stack.Navigator screenOptions={options} screenListeners={stackListeners} screenLayout={inStack}>
          {content}
        </Stack.Navigator>
      );
    },
  };
}

/** How long the first screen has to itself: it asks for what it shows, and draws it. */
export const HEAD_START = 1000;

/** An effect that loads screens that will soon be opened, once the one that is shown has come to rest. */
function loadingLater(screens: (Screen | Navigator)[]) {
  return () => {
    let timer: ReturnType<typeof setTimeout>;
    const callOff = afterTransition(() => {
      timer = setTimeout(() => {
        // Who opens one that didn't come is told then.
        for (const screen of screens) if ('load' in screen) screen.load?.().catch(() => {});
      }, HEAD_START);
    });
    return () => {
      callOff();
      clearTimeout(timer);
    };
  };
}

const inStack = ({ route, children }: { route: { params?: object }; children: ReactNode }) => (
  <StackScreen question={questionOf(route)}>{children}</StackScreen>
);

function StackScreen({ question, children }: { question?: number; children: ReactNode }) {
  useQuestionEnd(question);
  return (
    <CoveredScreen>
      <ErrorBoundary fallback={(retry) => <FailedScreen onRetry={retry} />}>{children}</ErrorBoundary>
    </CoveredScreen>
  );
}

/** Lies over the screen beside an open menu. */
export const DRAWER_SHADE = 'rgba(0, 0, 0, 0.7)';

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
      overlayColor: DRAWER_SHADE,
      overlayAccessibilityLabel: t('spoken.closeMenu'),
      swipeEnabled: shown === first ? undefined : false,
    } as const;
  };
  const content = elements(screens, Drawer.Screen);
  return {
    screens,
    Container: () => (
      <Drawer.Navigator screenOptions={options} drawerContent={(props) => <DrawnMenu Menu={Menu} {...props} />}>
        {content}
      </Drawer.Navigator>
    ),
  };
}

function DrawnMenu({
  Menu,
  ...props
}: DrawerContentComponentProps & { Menu: ComponentType<DrawerContentComponentProps> }) {
  const view = useRef<View>(null);
  const isOpen = useDrawerStatus() === 'open';
  // The screen itself comes first.
  const isDrawn = useDeferredValue(true, false);
  useModalFocus(view, props.navigation.closeDrawer, isOpen);
  useMenu(isOpen, props.navigation.closeDrawer);
  useDrawerMovement(isOpen);
  return (
    <Layer covered={!isOpen}>
      <View ref={view} style={{ flex: 1 }}>
        {isDrawn && (
          // A menu is no reason to lose the screen beside it.
          <ErrorBoundary fallback={(retry) => <ScreenFailure onRetry={retry} />}>
            <Menu {...props} />
          </ErrorBoundary>
        )}
      </View>
    </Layer>
  );
}

/** How long a drawer is on its way, in milliseconds. */
const DRAWING = 300;

/** The library tells of these movements too, but nobody can listen. */
function useDrawerMovement(isOpen: boolean) {
  const wasOpen = useRef(isOpen);
  useLayoutEffect(() => {
    if (wasOpen.current === isOpen) return;
    wasOpen.current = isOpen;
    const end = startMovement();
    const arrival = setTimeout(end, DRAWING);
    return () => {
      clearTimeout(arrival);
      end();
    };
  }, [isOpen]);
}

/** Screens side by side above a tab bar; each is built when it is first shown. */
export function tabs(TabBar: ComponentType<TabBarProps>, screens: Screens): Navigator {
  const Tabs = createTabNavigator();
  const content = elements(screens, Tabs.Screen);
  const loadFirst = loadingLater(Object.values(screens).map(firstScreen));
  return {
    screens,
    Container: () => {
      useEffect(loadFirst, []);
      return <Tabs.Navigator TabBar={TabBar}>{content}</Tabs.Navigator>;
    },
  };
}

/** What is seen of it when it is opened. */
function firstScreen(item: Screen | Navigator): Screen | Navigator {
  const first = 'Container' in item && Object.values(item.screens)[0];
  return first ? firstScreen(first) : item;
}

/** One of several screens, which forgets the others. */
export function oneOf(screens: Screens): Navigator {
  const Switch = createSwitchNavigator();
  const content = elements(screens, Switch.Screen);
  return { screens, Container: () => <Switch.Navigator>{content}</Switch.Navigator> };
}
