import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, type RefreshControlProps, StyleSheet, View } from 'react-native';
import { Colors } from '../theme';

/** How far the list has to be pulled. */
const ENOUGH = 64;

/** Stands around the list, which hands it its own place on the screen. Finger and mouse pull alike. */
export function PullToRefresh({ refreshing, onRefresh, style, children }: RefreshControlProps) {
  const view = useRef<View>(null);
  const [pulled, setPulled] = useState(0);
  const release = useEffectEvent((distance: number) => {
    setPulled(0);
    if (distance >= ENOUGH && !refreshing) onRefresh?.();
  });

  useEffect(() => {
    const element = view.current as unknown as HTMLElement;
    let start: number | undefined;
    let distance = 0;
    const heightOf = (event: MouseEvent | TouchEvent) =>
      ('touches' in event ? event.touches[0]?.clientY : event.clientY) ?? 0;
    const begin = (event: MouseEvent | TouchEvent) => {
      start = element.firstElementChild?.scrollTop === 0 ? heightOf(event) : undefined;
      distance = 0;
    };
    const move = (event: MouseEvent | TouchEvent) => {
      if (start === undefined) return;
      // The list follows at half the speed of the finger.
      distance = Math.max(0, heightOf(event) - start) / 2;
      setPulled(Math.min(distance, ENOUGH));
    };
    const end = () => {
      if (start !== undefined) release(distance);
      start = undefined;
    };
    element.addEventListener('mousedown', begin);
    element.addEventListener('touchstart', begin, { passive: true });
    window.addEventListener('mousemove', move);
    window.addEventListener('touchmove', move, { passive: true });
    for (const type of ['mouseup', 'touchend', 'touchcancel']) window.addEventListener(type, end);
    return () => {
      window.removeEventListener('mousemove', move);
      window.removeEventListener('touchmove', move);
      for (const type of ['mouseup', 'touchend', 'touchcancel']) window.removeEventListener(type, end);
    };
  }, []);

  const shown = refreshing ? ENOUGH : pulled;
  return (
    <View ref={view} style={[style, styles.room]}>
      {children}
      {shown > 0 && (
        <View
          role="progressbar"
          style={[styles.disc, { opacity: shown / ENOUGH, transform: [{ translateY: shown - ENOUGH }] }]}
        >
          <ActivityIndicator animating={refreshing} hidesWhenStopped={false} color={Colors.linkBlue} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // A mouse that pulls would mark all texts on its way.
  room: { flexShrink: 1, overflow: 'hidden', userSelect: 'none' },
  disc: {
    position: 'absolute',
    top: 16,
    alignSelf: 'center',
    padding: 8,
    borderRadius: 20,
    backgroundColor: Colors.primary,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.3)',
    pointerEvents: 'none',
  },
});
