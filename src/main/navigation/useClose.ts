import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

/** Closes the screen that asks for it, also while the user looks at another tab. Does nothing once it has gone. */
export function useClose() {
  const navigation = useNavigation();
  const { key } = useRoute();
  const isOpen = useRef(true);
  useEffect(
    () => () => {
      isOpen.current = false;
    },
    [],
  );
  return () => {
    const target = navigation.getState()?.key;
    if (isOpen.current) navigation.dispatch({ ...StackActions.pop(), source: key, target });
  };
}
