import { Fragment, type ReactNode, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';

interface Overlay {
  key: number;
  content: ReactNode;
}

let overlays: readonly Overlay[] = [];
let lastKey = 0;
const listeners = new Set<() => void>();

function change(next: readonly Overlay[]) {
  overlays = next;
  for (const listener of [...listeners]) listener();
}

export interface OverlayHandle {
  update(content: ReactNode): void;
  remove(): void;
}

/**
 * Draws something above the whole application, open modals included, until it is removed. It stays when the screen
 * that showed it is left.
 */
export function showOverlay(content: ReactNode): OverlayHandle {
  const key = ++lastKey;
  change([...overlays, { key, content }]);
  return {
    update: (next) => change(overlays.map((overlay) => (overlay.key === key ? { key, content: next } : overlay))),
    remove: () => change(overlays.filter((overlay) => overlay.key !== key)),
  };
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

/** Mounted once, last in the root view. */
export function OverlayHost() {
  const shown = useSyncExternalStore(subscribe, () => overlays);
  return (
    <View style={[StyleSheet.absoluteFill, { pointerEvents: 'box-none' }]}>
      {shown.map(({ key, content }) => (
        <Fragment key={key}>{content}</Fragment>
      ))}
    </View>
  );
}
