import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Screen, ScreenContainer } from 'react-native-screens';

/** Holds screens of which one is shown. */
export const KeptScreens = ({ children }: { children: ReactNode }) => (
  <ScreenContainer hasTwoStates style={styles.container}>
    {children}
  </ScreenContainer>
);

interface KeptScreenProps {
  /** The others cost the phone nothing but their memory. */
  shown: boolean;
  children: ReactNode;
}

export const KeptScreen = ({ shown, children }: KeptScreenProps) => (
  <Screen activityState={shown ? 2 : 0} style={StyleSheet.absoluteFill}>
    {children}
  </Screen>
);

const styles = StyleSheet.create({ container: { flex: 1, overflow: 'hidden' } });
