import type { useHandScroll as onPhone } from './handScroll';

/** Browsers report no drag: every turn of a wheel and every move of a finger is one. */
export const useHandScroll: typeof onPhone = (listener) => ({ onWheel: listener, onTouchMove: listener }) as object;
