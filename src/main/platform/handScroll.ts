import type { ScrollViewProps } from 'react-native';

/** What a scroll view is given to hear that a hand moves it, and not the application. */
export const useHandScroll = (listener: () => void): Pick<ScrollViewProps, 'onScrollBeginDrag'> => ({
  onScrollBeginDrag: listener,
});
