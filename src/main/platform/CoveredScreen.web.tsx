import { useIsFocused } from '@react-navigation/native';
import type { stackOptions as onPhone, CoveredScreen as PhoneCoveredScreen } from './CoveredScreen';
import { KeptScreen } from './KeptScreens';

/** Else the browser's stack takes covered screens out of the page: lists lose their place, and take that for their end. */
export const stackOptions: typeof onPhone = { presentation: 'transparentModal' };

export const CoveredScreen: typeof PhoneCoveredScreen = ({ children }) => (
  <KeptScreen shown={useIsFocused()}>{children}</KeptScreen>
);
