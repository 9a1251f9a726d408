import { useEffect, useEffectEvent } from 'react';

const openMenus = new Set<() => void>();

/** For what offers or asks something about what is in front: it goes when a link or a notification leads elsewhere. */
export function useMenu(isOpen: boolean, onClose: () => void) {
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (!isOpen) return;
    const menu = () => close();
    openMenus.add(menu);
    return () => void openMenus.delete(menu);
  }, [isOpen]);
}

/** What they belong to is about to be covered. What tells of something waits until it is read all the same. */
export function closeMenus() {
  for (const close of [...openMenus]) close();
}

export const isMenuOpen = () => openMenus.size > 0;
