import { useSyncExternalStore } from 'react';
import {
  ActivityIndicator,
  type ActivityIndicatorProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { areChangesWaiting } from '../../rest/changes';
import { signals } from '../../rest/events';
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

/** What waits for its turn is sent by itself: nobody has to stay for it. */
const useCanLeave = () => useSyncExternalStore((change) => signals.on('waiting', change), areChangesWaiting);

/** Covers the screen that draws it last. */
export function OverlaySpinner({ visible = false }: { visible?: boolean }) {
  const canLeave = useCanLeave();
  if (!visible) return null;
  return (
    <View role="progressbar" style={[styles.overlay, canLeave && styles.untouched]}>
      <Spinner color={Colors.primary} />
    </View>
  );
}

/** Covers everything while something runs that must not be left, such as an upload. */
export function LoadingOverlay({ visible }: { visible: boolean }) {
  const canLeave = useCanLeave();
  return (
    <>
      <OverlaySpinner visible={visible && canLeave} />
      <Modal visible={visible && !canLeave}>
        <ModalLayer onClose={() => {}}>
          <Spinner color={Colors.primary} />
        </ModalLayer>
      </Modal>
    </>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  overlay: {
    ...StyleSheet.absoluteFill,
    zIndex: 9999,
    backgroundColor: Colors.hexToRGBA(Colors.secondayOverlay, 0.3),
  },
  untouched: { pointerEvents: 'none' },
});
