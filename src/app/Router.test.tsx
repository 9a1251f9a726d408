import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import type { Screens } from '../main/navigation/navigators';
import { Routes, withoutScreen } from '../main/navigation/routes';
import { Router } from './Router';
import { configureStore } from './store';

const mockScreen = () => {
  const { top, bottom } = useSafeAreaInsets();
  return <Text>{`${top} above, ${bottom} below`}</Text>;
};
jest.mock('react-native-webview', () => ({}));
jest.mock('./routes', () => ({ rootNavigator: { screens: {}, Container: () => mockScreen() } }));

test('on Android the screens reach under the status bar and end above the buttons of the phone', () => {
  const metrics = {
    frame: { x: 0, y: 0, width: 390, height: 844 },
    insets: { top: 24, right: 0, bottom: 48, left: 0 },
  };
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <Provider store={configureStore()}>
        <Router />
      </Provider>
    </SafeAreaProvider>,
  );
  expect(screen.getByText('24 above, 0 below')).toBeTruthy();
  expect(JSON.stringify(screen.toJSON())).toContain('"paddingBottom":48');
});

const namesIn = (screens: Screens): string[] =>
  Object.entries(screens).flatMap(([name, item]) => ('Container' in item ? [name, ...namesIn(item.screens)] : name));

test('every route that can be opened has its screen', () => {
  const registered = namesIn(jest.requireActual('./routes').rootNavigator.screens);
  expect(Object.values(Routes).filter((name) => !registered.includes(name))).toEqual(withoutScreen);
});
