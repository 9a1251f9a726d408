import type { ReactNode } from 'react';
import { AppState as PhoneAppState, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { useApplicationFonts } from '../main/assets/fonts/useApplicationFonts';
import { ErrorBoundary } from '../main/components/lifecycle/ErrorBoundary';
import { AlertReduxAware } from '../main/components/network/AlertReduxAware';
import { NetworkListener } from '../main/components/network/NetworkListener';
import { OverlayHost } from '../main/components/overlays/OverlayHost';
import { ScreenFailure } from '../main/navigation/standIns';
import { AppState } from '../main/platform/AppState';
import { sendWaitingChanges } from '../main/rest/changes';
import { signals } from '../main/rest/events';
import { SocketService } from '../main/sockets/SocketService';
import { AppController } from './AppController';
import { Router } from './Router';
import { AppLifecycle } from './session/AppLifecycle';
import { ClientReceiver } from './session/ClientReceiver';
import { UserAgreementModal } from './session/UserAgreementModal';
import { configureStore } from './store';

const store = configureStore();
const resumeSockets = () => {
  // The network may come back while the application is in the background.
  if (PhoneAppState.currentState !== 'background') SocketService.resume();
};
const pauseSockets = () => SocketService.pause();
const putAway = () => {
  pauseSockets();
  sendWaitingChanges();
};
const comeBack = () => {
  resumeSockets();
  signals.emit('outdated');
};

/** What every screen stands in. The gallery shows something else than the application in it. */
export function App({ children }: { children?: ReactNode }) {
  useApplicationFonts();
  return (
    <GestureHandlerRootView style={StyleSheet.absoluteFill}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <Provider store={store}>
          <OverlayHost>
            <ErrorBoundary fallback={(retry) => <ScreenFailure onRetry={retry} />}>
              {children ?? <Application />}
            </ErrorBoundary>
          </OverlayHost>
        </Provider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

/** The screens, and what goes on beside them as long as the application runs. */
function Application() {
  return (
    <>
      <NetworkListener networkWentOnline={resumeSockets} networkWentOffline={pauseSockets} />
      <AppState onActive={comeBack} onBackground={putAway} />
      <Router />
      <AppController />
      <AppLifecycle />
      <AlertReduxAware />
      <ClientReceiver />
      <UserAgreementModal />
    </>
  );
}
