import { useWindowDimensions } from 'react-native';

/**
 * A height that fits the usual size of text, as it must be with the size that the phone's owner has chosen. Rows and the
 * lists that count on their height ask here alike.
 */
export function useScaledHeight(height: number) {
  return Math.round(height * useWindowDimensions().fontScale);
}
