import { useEffect } from 'react';
import { openRoute } from '../main/navigation/NavigationService';

/** Stands for a moment when the tabs are entered, and opens the first screen of the account. */
export function InitialTabBarScreen() {
  useEffect(() => {
    openRoute('initialCalendarScreen');
  }, []);
  return null;
}
