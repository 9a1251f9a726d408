import { lazyScreen } from '../../main/navigation/navigators';

/** One of `screens.ts`. */
export const laterScreen = (name: keyof typeof import('./screens')) =>
  lazyScreen(async () => ({ default: (await import('./screens'))[name] }));
