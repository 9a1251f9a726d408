import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';
import type { Navigator, Screens } from './navigators';
import type { OpenableRoute, ParamsOf } from './routes';

/** The router's container, through which every part of the application opens routes. */
export const navigationContainer = createNavigationContainerRef();

let root: Screens = {};

/** The router hands over what it shows. */
export function setRootNavigator(navigator: Navigator) {
  root = navigator.screens;
}

const screensOf = (item?: Screens[string]): Screens => (item && 'Container' in item ? item.screens : {});

/** The names from these screens down to the route called `name`: their own first, then what lies deeper. */
function pathTo(screens: Screens, name: string): string[] | undefined {
  if (Object.hasOwn(screens, name)) return [name];
  for (const [child, item] of Object.entries(screens)) {
    const below = pathTo(screensOf(item), name);
    if (below) return [child, ...below];
  }
}

/** The navigators on screen, innermost first. */
function shownNavigators() {
  const shown: { key?: string; screens: Screens }[] = [];
  let state: ReturnType<typeof navigationContainer.getState> | undefined = navigationContainer.getRootState();
  let screens = root;
  while (state) {
    shown.unshift({ key: state.key, screens });
    const route: (typeof state.routes)[number] | undefined = state.routes[state.index ?? state.routes.length - 1];
    screens = screensOf(screens[route?.name ?? '']);
    state = route?.state as typeof state | undefined;
  }
  return shown;
}

/** The path, then down through first screens: the parameters of a navigator are meant for its first screen. */
function toFirstScreen(screens: Screens, path: string[]): string[] {
  const below = path.reduce((around, name) => screensOf(around[name]), screens);
  const [first] = Object.keys(below);
  return first ? toFirstScreen(screens, [...path, first]) : path;
}

interface Options {
  /** Keeps the first screen of each navigator entered below the opened one, for links and notifications into a tab. */
  keepFirst?: boolean;
}

/**
 * Opens the route of that name, wherever it is: the innermost navigator on screen is asked first, then those around it,
 * each with everything below it, shown or not. A stack that already holds the route goes back to it, with the new
 * parameters merged into its own. Does nothing before the router stands or when nothing has that name.
 */
export function openRoute<Name extends OpenableRoute | 'MainStack' | 'TabBarNavigator'>(
  name: Name,
  ...[params, { keepFirst = false } = {}]: undefined extends ParamsOf<Name>
    ? [params?: ParamsOf<Name>, options?: Options]
    : [params: ParamsOf<Name>, options?: Options]
): boolean {
  if (!navigationContainer.isReady()) return false;
  for (const { key, screens } of shownNavigators()) {
    const path = pathTo(screens, name);
    if (!path) continue;
    const [target, ...below] = params ? toFirstScreen(screens, path) : path;
    const nested = below.reduceRight<object | undefined>(
      (inner, screen) => ({ screen, params: inner, pop: true, merge: true, initial: !keepFirst }),
      params,
    );
    navigationContainer.dispatch({
      ...CommonActions.navigate(target ?? name, nested, { pop: true, merge: true }),
      target: key,
    });
    return true;
  }
  if (__DEV__) console.warn(`No screen is called ${name}.`);
  return false;
}

/** Builds a tab behind the one that is shown: it stands there when it is opened. */
export function prepareTab(name: OpenableRoute) {
  if (navigationContainer.isReady()) navigationContainer.dispatch(CommonActions.preload(name));
}
