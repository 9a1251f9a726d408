import type { ScrollViewProps } from 'react-native';

/**
 * What a scroll view is given to hear that a hand moves it, and not the application; and whether the hand still holds it,
 * since it then may rest without having ended.
 */
export const onHandScroll = (listener: (holds: boolean) => void): ScrollViewProps => ({
  onScrollBeginDrag: () => listener(true),
  onScrollEndDrag: () => listener(false),
});
