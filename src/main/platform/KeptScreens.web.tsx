import { StyleSheet, View } from 'react-native';
import { enableScreens } from 'react-native-screens';
import type { KeptScreen as PhoneKeptScreen, KeptScreens as PhoneKeptScreens } from './KeptScreens';

// Else the drawers hide their screens in a way that the browser warns of.
enableScreens();

export const KeptScreens: typeof PhoneKeptScreens = ({ children }) => <View style={styles.container}>{children}</View>;

/** Hidden, but not taken out of the page: lists keep their sizes and where they were. */
export const KeptScreen: typeof PhoneKeptScreen = ({ shown, children }) => (
  <View style={[StyleSheet.absoluteFill, !shown && styles.hidden]}>{children}</View>
);

const styles = StyleSheet.create({
  container: { flex: 1, overflow: 'hidden' },
  hidden: { visibility: 'hidden' } as object,
});
