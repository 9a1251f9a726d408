import { Platform } from 'react-native';

/** The system whose habits the application follows. The browser preview shows the Android application. */
export const system: 'android' | 'ios' = Platform.OS === 'ios' ? 'ios' : 'android';

/** The value for the system the application runs on. */
export const bySystem = <T>(values: { android: T; ios: T }): T => values[system];

/** Browsers have no native driver for animations. */
export const useNativeDriver = Platform.OS !== 'web';

/** What was refused in a browser stays refused, until its user changes that there. */
export const refusesForGood = Platform.OS === 'web';

/** In a browser a screen is there at once. */
export const stacksAnimate = Platform.OS !== 'web';

/** Cuts off what lies beyond a view. What is only hidden a browser scrolls to, once it has the focus. */
export const clipped = { overflow: Platform.OS === 'web' ? ('clip' as 'hidden') : 'hidden' } as const;
