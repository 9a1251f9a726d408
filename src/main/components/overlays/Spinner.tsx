import {
  ActivityIndicator,
  type ActivityIndicatorProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Colors } from '../../theme';
import { Modal, ModalLayer } from './Modal';

/** Says that something is under way, in the middle of the room it is given. */
export function Spinner({
  containerStyle,
  ...indicator
}: ActivityIndicatorProps & { containerStyle?: StyleProp<ViewStyle> }) {
  return (
    <View testID="spinner" style={[styles.container, containerStyle]}>
      <ActivityIndicator size="large" color={Colors.accent} {...indicator} />
    </View>
  );
}

/** Covers the screen that draws it last. */
export function OverlaySpinner({ visible = false }: { visible?: boolean }) {
  if (!visible) return null;
  return (
    <View role="progressbar" style={styles.overlay}>
      <Spinner color={Colors.primary} />
    </View>
  );
}

/** Covers everything while something runs that must not be left, such as an upload. */
export function LoadingOverlay({ visible }: { visible: boolean }) {
  return (
    <Modal visible={visible}>
      <ModalLayer onClose={() => {}}>
        <Spinner color={Colors.primary} />
      </ModalLayer>
    </Modal>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  overlay: {
    ...StyleSheet.absoluteFill,
    zIndex: 9999,
    backgroundColor: Colors.hexToRGBA(Colors.secondayOverlay, 0.3),
  },
});
