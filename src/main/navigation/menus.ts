import { useEffect, useEffectEvent } from 'react';

const openMenus = new Set<() => void>();

/** For what only offers something, while it is open: it goes when a link or a notification leads elsewhere. */
export function useMenu(isOpen: boolean, onClose: () => void) {
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (!isOpen) return;
    const menu = () => close();
    openMenus.add(menu);
    return () => void openMenus.delete(menu);
  }, [isOpen]);
}

/** What they belong to is about to be covered. Questions and alerts wait for their answer all the same. */
export function closeMenus() {
  for (const close of [...openMenus]) close();
}

export const isMenuOpen = () => openMenus.size > 0;
