import { useEffect, useRef } from 'react';

/** Tells later whether the component is still there: what was begun for it may have lost its purpose. */
export function useIsOpen() {
  const isOpen = useRef(true);
  useEffect(
    () => () => {
      isOpen.current = false;
    },
    [],
  );
  return () => isOpen.current;
}
