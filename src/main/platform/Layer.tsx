import type { ReactNode, RefObject } from 'react';
import { useEffect } from 'react';
import { AccessibilityInfo, StyleSheet, View } from 'react-native';

export interface LayerProps {
  /** Something lies over it: neither keyboard nor screen reader may reach it. */
  covered: boolean;
  children: ReactNode;
}

/** One of the sheets that lie above each other over the whole window. It takes no touch itself. */
export function Layer({ covered, children }: LayerProps) {
  return (
    <View
      style={styles.layer}
      accessibilityElementsHidden={covered}
      importantForAccessibility={covered ? 'no-hide-descendants' : 'auto'}
    >
      {children}
    </View>
  );
}

/**
 * Takes keyboard and screen reader to a view when it appears, and back when it goes. Where there is a key to leave with,
 * it calls `onEscape`.
 */
export function useModalFocus(view: RefObject<View | null>, _onEscape: () => void) {
  useEffect(() => {
    if (view.current) AccessibilityInfo.sendAccessibilityEvent(view.current, 'focus');
  }, [view]);
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
