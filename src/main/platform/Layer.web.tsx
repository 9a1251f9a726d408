import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LayerProps } from './Layer';

const elementOf = (view: RefObject<View | null>) => view.current as unknown as HTMLElement | null;

export function Layer({ covered, style = styles.layer, children }: LayerProps) {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    elementOf(view)?.toggleAttribute('inert', covered);
  }, [covered]);
  return (
    <View ref={view} style={style}>
      {children}
    </View>
  );
}

/** What the Tab key comes by, in its order. */
const stops = (element: HTMLElement) =>
  [...element.querySelectorAll<HTMLElement>('button, input, textarea, a[href], iframe, [tabindex="0"]')].filter(
    (stop) => stop.tabIndex >= 0 && stop.checkVisibility({ visibilityProperty: true }) && !stop.closest('[inert]'),
  );

/** What holds the keyboard, the latest last. */
const open: HTMLElement[] = [];

export function useModalFocus(view: RefObject<View | null>, onEscape: () => void, isOpen = true) {
  const leave = useEffectEvent(onEscape);
  useEffect(() => {
    const element = elementOf(view);
    const before = document.activeElement;
    if (!isOpen || !element) return;
    // On the window, since a click beside the content takes the focus out of it; first of all, since fields keep their keys.
    const listen = (event: KeyboardEvent) => {
      if (event.isComposing || open.at(-1) !== element) return;
      if (event.key === 'Escape') leave();
      if (event.key !== 'Tab') return;
      // From the last one on to the first, so that what lies beside isn't entered.
      const all = stops(element);
      const [end, start] = event.shiftKey ? [all[0], all.at(-1)] : [all.at(-1), all[0]];
      const { activeElement } = document;
      const isWithin = element.contains(activeElement) && activeElement !== end && activeElement !== element;
      // It has none behind another tab.
      if (!start || isWithin) return;
      event.preventDefault();
      start.focus();
    };
    window.addEventListener('keydown', listen, true);
    open.push(element);
    // What is still on its way in must not be scrolled to: it would stand elsewhere in the end.
    if (getComputedStyle(element).overflow === 'hidden') element.style.overflow = 'clip';
    if (!element.contains(before)) {
      element.tabIndex = -1;
      element.style.outline = 'none';
      element.focus({ preventScroll: true });
    }
    return () => {
      window.removeEventListener('keydown', listen, true);
      open.splice(open.indexOf(element), 1);
      if (before instanceof HTMLElement) before.focus();
    };
  }, [view, isOpen]);
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
