import { useFonts } from 'expo-font';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { iconFaces } from '../main/assets/fonts/icons';
import { robotoFaces } from '../main/assets/fonts/roboto';
import { OverlayHost } from '../main/components/overlays/OverlayHost';
import { Router } from './Router';
import { configureStore } from './store';

const store = configureStore();

export function App() {
  const [fontsLoaded] = useFonts({ ...robotoFaces, ...iconFaces });
  if (!fontsLoaded) return null;
  return (
    <GestureHandlerRootView style={StyleSheet.absoluteFill}>
      <SafeAreaProvider>
        <Provider store={store}>
          <OverlayHost>
            <Router />
          </OverlayHost>
        </Provider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}
