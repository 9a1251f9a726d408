import type * as phone from './keyboard';

const isField = (element: Element | null) => element?.matches('input, textarea') ?? false;

// As on a phone, a press on a button leaves the text field in use.
document.addEventListener('mousedown', (event) => {
  const { target } = event;
  if (
    target instanceof Element &&
    target.closest('[role=button]') &&
    !isField(target) &&
    isField(document.activeElement)
  ) {
    event.preventDefault();
  }
});

/** A browser makes room for the keyboard by itself. */
export const useKeyboardHeight: typeof phone.useKeyboardHeight = () => 0;
export const hideKeyboard: typeof phone.hideKeyboard = async () => {};
