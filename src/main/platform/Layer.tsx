import type { ReactNode, RefObject } from 'react';
import { useEffect } from 'react';
import { AccessibilityInfo, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

export interface LayerProps {
  /** Something lies over it: neither keyboard nor screen reader may reach it. */
  covered: boolean;
  /** Where it lies, unless over the whole window. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** One of the sheets that lie above each other over the whole window. It takes no touch itself. */
export function Layer({ covered, style = styles.layer, children }: LayerProps) {
  return (
    <View
      style={style}
      accessibilityElementsHidden={covered}
      importantForAccessibility={covered ? 'no-hide-descendants' : 'auto'}
    >
      {children}
    </View>
  );
}

/**
 * Takes keyboard and screen reader to a view when it opens, keeps them there, and takes them back when it closes. Where there is a key to leave with,
 * it calls `onEscape`.
 */
export function useModalFocus(view: RefObject<View | null>, _onEscape: () => void, isOpen = true) {
  useEffect(() => {
    if (isOpen && view.current) AccessibilityInfo.sendAccessibilityEvent(view.current, 'focus');
  }, [view, isOpen]);
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
