import type { ComponentProps } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';

/** Holds a row of a list that can lose rows. */
export const ListCell = ({ onLayout, ...view }: ComponentProps<typeof View>) => (
  <View {...view} onLayout={(event) => tellSize(event, onLayout)} />
);

/** A row that has just gone may still tell its size. The list has forgotten it, and throws where nobody else can catch it. */
function tellSize(event: LayoutChangeEvent, tell: ComponentProps<typeof View>['onLayout']) {
  try {
    tell?.(event);
  } catch {}
}
