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
    const listen = ({ key, isComposing }: KeyboardEvent) => {
      if (key === 'Escape' && !isComposing) leave();
    };
    element.addEventListener('keydown', listen);
    if (!element.contains(before)) {
      element.tabIndex = -1;
      element.style.outline = 'none';
      element.focus();
    }
    return () => {
      element.removeEventListener('keydown', listen);
      if (before instanceof HTMLElement) before.focus();
    };
  }, [view]);
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
