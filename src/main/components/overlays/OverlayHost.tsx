import { createContext, createRef, type ReactNode, useContext, useEffect, useState, useSyncExternalStore } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { afterTransition, startMovement } from '../../navigation/afterTransition';
import { hideKeyboard } from '../../platform/keyboard';
import { Layer } from '../../platform/Layer';
import { useNativeDriver } from '../../platform/system';

interface Overlay {
  key: number;
  content: ReactNode;
  /** What lies below can't be reached while it is open. */
  modal: boolean;
  /** It takes no taps, so none has to wait until it has come or gone. */
  passive: boolean;
  /** False while it goes. */
  open: boolean;
  /** Called once it has gone. */
  whenGone: readonly (() => void)[];
}

let overlays: readonly Overlay[] = [];
let lastKey = 0;
const listeners = new Set<() => void>();

function change(next: readonly Overlay[]) {
  overlays = next;
  for (const listener of [...listeners]) listener();
}

/** Takes the place of what it was before, or lies above all others. */
function put(overlay: Overlay) {
  const isThere = overlays.some(({ key }) => key === overlay.key);
  change(isThere ? overlays.map((shown) => (shown.key === overlay.key ? overlay : shown)) : [...overlays, overlay]);
}

function remove(key: number) {
  const gone = overlays.find((overlay) => overlay.key === key);
  if (!gone) return;
  change(overlays.filter((overlay) => overlay !== gone));
  for (const callback of gone.whenGone) callback();
}

export interface OverlayHandle {
  /** One that has gone, or is on its way out, comes back with the new content. */
  update(content: ReactNode): void;
  /** Lets it fade out. */
  close(whenGone?: () => void): void;
  /** Takes it away at once. */
  remove(): void;
}

/**
 * Draws something above the whole application, open modals included, until it is closed. It stays when the screen that
 * showed it is left.
 */
export function showOverlay(content: ReactNode, { modal = false, passive = false } = {}): OverlayHandle {
  // What is typed would still go to the screen below.
  if (modal) hideKeyboard();
  const key = ++lastKey;
  const show = (next: ReactNode) => put({ key, modal, passive, content: next, open: true, whenGone: [] });
  show(content);
  return {
    update: show,
    close(whenGone = () => {}) {
      const shown = overlays.find((overlay) => overlay.key === key);
      if (shown) put({ ...shown, open: false, whenGone: [...shown.whenGone, whenGone] });
      else whenGone();
    },
    remove: () => remove(key),
  };
}

/** Lets everything above the screens go: what it is about has ended. */
export const closeOverlays = () => change(overlays.map((overlay) => ({ ...overlay, open: false })));

/** For who asks to change an overlay that isn't there. */
export function warnNoOverlay(operation: 'update' | 'destroy', given: unknown) {
  if (__DEV__) console.warn(`Dialog.${operation} expects an overlay handle as argument.\nIt got: ${typeof given}`);
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

/** Waits until all has come to rest, and nothing above the screens asks for an answer. */
export function whenUncovered(action: () => void) {
  afterTransition(() => {
    if (!overlays.some(({ modal }) => modal)) return action();
    const end = subscribe(() => {
      end();
      whenUncovered(action);
    });
  });
}

export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

const host = createRef<View>();

/** Where a view of a screen lies in the room that overlays have. */
export async function measureForOverlay(view: View | null, then: (frame: Frame, room: Frame) => void) {
  await hideKeyboard();
  host.current?.measureInWindow((left, top, roomWidth, roomHeight) =>
    view?.measureInWindow((x, y, width, height) =>
      then({ x: x - left, y: y - top, width, height }, { x: 0, y: 0, width: roomWidth, height: roomHeight }),
    ),
  );
}

/** The application, and above it whatever is shown over its screens. Mounted once, around everything. */
export function OverlayHost({ children }: { children?: ReactNode }) {
  const shown = useSyncExternalStore(subscribe, () => overlays);
  const highestModal = shown.findLastIndex(({ modal, open }) => modal && open);
  return (
    <>
      <View ref={host} collapsable={false} style={styles.host} />
      <Layer covered={highestModal >= 0}>{children}</Layer>
      {shown.map((overlay, index) => (
        <Layer key={overlay.key} covered={index < highestModal}>
          <Appearing overlay={overlay} />
        </Layer>
      ))}
    </>
  );
}

const APPEARING = 200;

interface Appearance {
  /** From 0, not to be seen, to 1. */
  progress: Animated.Value;
  phase: 'opening' | 'open' | 'closing';
}

const AppearanceContext = createContext<Appearance>({ progress: new Animated.Value(1), phase: 'open' });

/** How far the overlay that a component belongs to has appeared. */
export const useAppearance = () => useContext(AppearanceContext);

function Appearing({ overlay: { key, open, passive, content } }: { overlay: Overlay }) {
  const [progress] = useState(() => new Animated.Value(0));
  const [appeared, setAppeared] = useState(false);

  useEffect(() => {
    const endMovement = passive ? () => {} : startMovement();
    const animation = Animated.timing(progress, {
      toValue: open ? 1 : 0,
      duration: APPEARING,
      easing: open ? Easing.out(Easing.cubic) : Easing.in(Easing.quad),
      useNativeDriver,
    });
    animation.start(({ finished }) => {
      if (finished && open) setAppeared(true);
      if (finished && !open) remove(key);
      endMovement();
    });
    return () => animation.stop();
  }, [open, key, passive, progress]);

  const phase = !open ? 'closing' : appeared ? 'open' : 'opening';
  return <AppearanceContext value={{ progress, phase }}>{content}</AppearanceContext>;
}

const styles = StyleSheet.create({ host: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
