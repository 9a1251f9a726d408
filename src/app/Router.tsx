import { getDrawerStatusFromState } from '@react-navigation/drawer';
import { DefaultTheme, NavigationContainer, type NavigationState } from '@react-navigation/native';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StatusBar, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext, SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '../i18n';
import { Images } from '../main/assets/images';
import { closeMenus } from '../main/navigation/menus';
import { navigationContainer, setRootNavigator } from '../main/navigation/NavigationService';
import { DRAWER_SHADE } from '../main/navigation/navigators';
import type { RouteName } from '../main/navigation/routes';
import { system } from '../main/platform/system';
import { getLegacyMobileMigrationAvailable } from '../main/session/products';
import { useDispatch, useSelector } from '../main/store/hooks';
import { Colors } from '../main/theme';
import { PromoBeta } from '../promo/PromoBeta';
import { rootNavigator } from './routes';
import { sceneChanged } from './sceneActions';

setRootNavigator(rootNavigator);

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: Colors.primary } };

/** The top of the navigation: start, login, or the application. */
export function Router() {
  const hasMoved = useSelector(getLegacyMobileMigrationAvailable);
  const dispatch = useDispatch();
  const scene = useRef<RouteName>(undefined);

  const followScene = () => {
    const route = navigationContainer.getCurrentRoute() as { name: RouteName } | undefined;
    if (!route || route.name === scene.current) return;
    scene.current = route.name;
    dispatch(sceneChanged(route.name));
  };

  if (hasMoved) return <MigrationPage />;
  return (
    <SafeAreaBands>
      <NavigationContainer
        ref={navigationContainer}
        theme={theme}
        documentTitle={{ formatter: () => 'Tolvix' }}
        onReady={followScene}
        onStateChange={followScene}
      >
        <rootNavigator.Container />
      </NavigationContainer>
    </SafeAreaBands>
  );
}

/** The user's hospital works with another application now. */
function MigrationPage() {
  useEffect(closeMenus, []);
  return (
    <>
      <StatusBar barStyle="dark-content" />
      <PromoBeta
        image={Images.legacyMobileMigration}
        title={t('promo.legacyMobileMigration.title')}
        subtitle={t('promo.legacyMobileMigration.subtitle')}
        buttonText={t('promo.legacyMobileMigration.button')}
      />
    </>
  );
}

/**
 * The edges of the screen. On iOS the scene stands between two bands of its own colours; on Android it reaches under
 * the status bar, whose signs are kept readable by a shade, and ends above the phone's own buttons.
 */
function SafeAreaBands({ children }: { children: ReactNode }) {
  const { topColor, bottomColor } = useSelector((state) => state.navigation.safeAreaViewConfig);
  const insets = useSafeAreaInsets();
  const { top, bottom } = insets;
  if (system === 'android') {
    return (
      <View style={[styles.screen, { paddingBottom: bottom }]}>
        <SafeAreaInsetsContext value={{ ...insets, bottom: 0 }}>{children}</SafeAreaInsetsContext>
        {topColor && topColor !== Colors.primary && <View style={[styles.shade, { height: top }]} />}
      </View>
    );
  }
  return (
    <View style={styles.screen}>
      {topColor && <TopBand style={{ height: top, backgroundColor: topColor }} />}
      {/* Measures anew, so that nothing inside keeps a distance from edges that the bands already cover. */}
      <SafeAreaProvider>{children}</SafeAreaProvider>
      {bottomColor && <View style={{ height: bottom, backgroundColor: bottomColor }} />}
    </View>
  );
}

/** Gets as dark as the scene below it while a menu is drawn out there. */
function TopBand({ style }: { style: ViewStyle }) {
  const [isDark, setDark] = useState(false);
  useEffect(
    () => navigationContainer.addListener('state', () => setDark(isDrawerOpen(navigationContainer.getRootState()))),
    [],
  );
  return <View style={style}>{isDark && <View style={styles.dark} />}</View>;
}

/** Whether one is open in front. A navigator that hasn't been drawn yet has no history. */
function isDrawerOpen(state?: NavigationState): boolean {
  if (!state) return false;
  const isOpen = state.type === 'drawer' && state.history && getDrawerStatusFromState(state as never) === 'open';
  return isOpen || isDrawerOpen(state.routes[state.index]?.state as NavigationState | undefined);
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  dark: { flex: 1, backgroundColor: DRAWER_SHADE },
  shade: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    pointerEvents: 'none',
    backgroundColor: Colors.hexToRGBA(Colors.darkPrimary, 0.2),
  },
});
