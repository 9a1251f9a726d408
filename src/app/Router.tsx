import { NavigationContainer } from '@react-navigation/native';
import { navigationContainer, setRootNavigator } from '../main/navigation/NavigationService';
import { rootNavigator } from './routes';

setRootNavigator(rootNavigator);

/** The top of the navigation: start, login, or the application. */
export function Router() {
  return (
    <NavigationContainer ref={navigationContainer} documentTitle={{ formatter: () => 'Tolvix' }}>
      <rootNavigator.Container />
    </NavigationContainer>
  );
}
