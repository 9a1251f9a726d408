import { createContext, type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useMenu } from '../../navigation/menus';
import { useOverlayBack } from '../../navigation/useHardwareBack';
import { useModalFocus } from '../../platform/Layer';
import { Colors } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { KeyboardAwareView } from '../lifecycle/KeyboardAwareView';
import { type OverlayHandle, showOverlay, useAppearance } from './OverlayHost';

interface ModalProps {
  visible: boolean;
  /** Called when the last of it has faded out. */
  onGone?: () => void;
  /** A `ModalLayer`. It stands outside the screen: it reads the store, but none of the screen's contexts. */
  children: ReactNode;
}

/** For a component of a screen that shows something over everything. */
export function Modal({ visible, onGone, children }: ModalProps) {
  const overlay = useRef<OverlayHandle>(undefined);
  const gone = useEffectEvent(() => {
    overlay.current = undefined;
    onGone?.();
  });

  // Before anything is painted, so that a text field inside never shows an old text.
  useLayoutEffect(() => {
    if (!visible) return;
    if (overlay.current) overlay.current.update(children);
    else overlay.current = showOverlay(children, { modal: true });
  }, [visible, children]);
  useLayoutEffect(() => {
    if (!visible) overlay.current?.close(() => gone());
  }, [visible]);
  useEffect(() => () => overlay.current?.close(), []);
  return null;
}

interface ModalLayerProps {
  /** What it is about, for screen readers. */
  label?: string;
  /** Asked by the back key, Escape, and a tap beside the content unless `closeOnTouchOutside` is off. */
  onClose: () => void;
  closeOnTouchOutside?: boolean;
  /** It offers or asks something about what is in front, and goes when a link or a notification leads elsewhere. */
  isMenu?: boolean;
  dim?: string;
  /** Places the content. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Holds the layer open around a component, or lets it go again: what is being done can't be left as if it weren't. */
export const HoldContext = createContext((_isHeld: boolean) => {});

/** The dimmed window with something above it. The keyboard pushes the content up. */
export function ModalLayer({
  label,
  onClose,
  closeOnTouchOutside = true,
  isMenu = false,
  dim = Colors.hexToRGBA(Colors.secondayOverlay, 0.5),
  style,
  children,
}: ModalLayerProps) {
  const { progress, phase } = useAppearance();
  const view = useRef<View>(null);
  const isOpen = phase !== 'closing';
  const [isHeld, hold] = useState(false);
  const leave = isHeld ? () => {} : onClose;
  useModalFocus(view, () => isOpen && leave());
  useOverlayBack(leave, isOpen);
  useMenu(isMenu && isOpen && !isHeld, onClose);

  return (
    <View
      ref={view}
      role="dialog"
      aria-modal
      accessibilityViewIsModal
      aria-label={label}
      onAccessibilityEscape={leave}
      style={StyleSheet.absoluteFill}
    >
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: dim, opacity: progress }]}>
        <Touchable
          testID="outside"
          aria-hidden
          accessible={false}
          tabIndex={-1}
          style={StyleSheet.absoluteFill}
          pressedStyle={null}
          onPress={closeOnTouchOutside ? leave : undefined}
        />
      </Animated.View>
      <KeyboardAwareView style={[styles.content, style]}>
        <HoldContext value={hold}>{children}</HoldContext>
      </KeyboardAwareView>
      {/* Neither what is coming or going can be touched, nor what lies below it. */}
      {phase !== 'open' && <View style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({ content: { pointerEvents: 'box-none' } });
