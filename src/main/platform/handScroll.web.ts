import type { ScrollViewProps } from 'react-native';
import type { onHandScroll as onPhone } from './handScroll';

/** Browsers report no drag: every turn of a wheel and every move of a finger is one. */
export const onHandScroll: typeof onPhone = (listener) => {
  const move = () => listener(false);
  return { onWheel: move, onTouchMove: move } as ScrollViewProps;
};
