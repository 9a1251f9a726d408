import { useSyncExternalStore } from 'react';
import {
  ActivityIndicator,
  type ActivityIndicatorProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { t } from '../../../i18n';
import { navigationContainer } from '../../navigation/NavigationService';
import { isWaitingHere } from '../../rest/changes';
import { signals } from '../../rest/events';
import { Colors } from '../../theme';
import { Button } from '../buttons/Button';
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

const goBack = () => navigationContainer.goBack();

/** What is covered must not be touched, but nobody has to stay for what only waits for its turn. */
function WayOut() {
  const canLeave = useSyncExternalStore((change) => signals.on('waiting', change), isWaitingHere);
  return canLeave && <Button theme="light" text={t('spoken.back')} onPress={goBack} style={styles.wayOut} />;
}

/** Covers the screen that draws it last. */
export function OverlaySpinner({ visible = false }: { visible?: boolean }) {
  if (!visible) return null;
  return (
    <View role="progressbar" style={styles.overlay}>
      <Spinner color={Colors.primary} />
      <WayOut />
    </View>
  );
}

/** Covers everything while something runs that must not be left, such as an upload. */
export function LoadingOverlay({ visible }: { visible: boolean }) {
  return (
    <Modal visible={visible}>
      <ModalLayer onClose={() => isWaitingHere() && goBack()} closeOnTouchOutside={false}>
        <Spinner color={Colors.primary} />
        <WayOut />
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
  wayOut: { position: 'absolute', bottom: '25%', alignSelf: 'center' },
});
