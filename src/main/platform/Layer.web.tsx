import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LayerProps } from './Layer';

const elementOf = (view: RefObject<View | null>) => view.current as unknown as HTMLElement | null;

export function Layer({ covered, children }: LayerProps) {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    elementOf(view)?.toggleAttribute('inert', covered);
  }, [covered]);
  return (
    <View ref={view} style={styles.layer}>
      {children}
    </View>
  );
}

export function useModalFocus(view: RefObject<View | null>, onEscape: () => void) {
  const leave = useEffectEvent(onEscape);
  useEffect(() => {
    const element = elementOf(view);
    const before = document.activeElement;
    if (!element) return;
    // On the window, since a click beside the content takes the focus out of it; first of all, since fields keep their keys.
    const listen = ({ key, isComposing }: KeyboardEvent) => {
      if (key === 'Escape' && !isComposing && !element.closest('[inert]')) leave();
    };
    window.addEventListener('keydown', listen, true);
    if (!element.contains(before)) {
      element.tabIndex = -1;
      element.style.outline = 'none';
      element.focus();
    }
    return () => {
      window.removeEventListener('keydown', listen, true);
      if (before instanceof HTMLElement) before.focus();
    };
  }, [view]);
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
