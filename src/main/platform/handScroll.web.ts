import type { ScrollViewProps } from 'react-native';
import type { onHandScroll as onPhone } from './handScroll';

/** Browsers report no drag: a wheel or a finger that moves is one. */
export const onHandScroll: typeof onPhone = (listener) =>
  ({ onWheel: listener, onTouchMove: listener }) as ScrollViewProps;
