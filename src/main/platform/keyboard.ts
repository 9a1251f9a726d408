import { useEffect, useState } from 'react';
import { Dimensions, Keyboard } from 'react-native';

/** How much of the window the keyboard covers. */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(0);
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
      setHeight(Math.max(0, Dimensions.get('window').height - endCoordinates.screenY)),
    );
    const hidden = Keyboard.addListener('keyboardDidHide', () => setHeight(0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  return height;
}

const HIDING = 300;

/** Completes when the keyboard has gone and the screen has its whole room again. */
export async function hideKeyboard() {
  if (!Keyboard.isVisible()) return;
  Keyboard.dismiss();
  await new Promise((resolve) => setTimeout(resolve, HIDING));
}
