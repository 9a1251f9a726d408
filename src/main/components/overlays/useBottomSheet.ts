import { useRef } from 'react';
import { BottomMenuDialog, type MenuDescription } from './BottomMenuDialog';
import type { OverlayHandle } from './OverlayHost';

interface SheetDescription extends Omit<MenuDescription, 'destroyMenuComponent'> {
  /** Told false when the menu has gone. */
  setGoBackToggle?: (toggle: boolean) => void;
}

/** One bottom menu for a screen: opening it again while it is there gives it the latest description. */
export function useBottomSheet({ setGoBackToggle, ...description }: SheetDescription) {
  const menu = useRef<OverlayHandle>(undefined);

  const openBottomSheet = () => {
    const full = {
      ...description,
      destroyMenuComponent() {
        menu.current = undefined;
        setGoBackToggle?.(false);
      },
    };
    if (menu.current) BottomMenuDialog.update(menu.current, full);
    else menu.current = BottomMenuDialog.show(full);
  };
  return { openBottomSheet };
}
