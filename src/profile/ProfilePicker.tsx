import type { ComponentProps } from 'react';
import { IconTolvix } from '../main/components/icons/glyphs';
import { ItemPicker } from '../main/components/pickers/ItemPicker';
import { Colors, Metrics } from '../main/theme';
import { DetailRow } from './DetailRow';

interface ChoiceProps {
  title?: string;
  buttonText: string;
  disabled?: boolean;
}

/** What is chosen, and that it can be changed. */
export function ChoiceRow({ title, buttonText, disabled = false }: ChoiceProps) {
  const color = disabled ? Colors.disabled : Colors.accent;
  return (
    <DetailRow title={title} value={buttonText} color={color}>
      <IconTolvix
        name="arrow_toolbar"
        size={Metrics.icons.hairline}
        color={color}
        style={{ transform: [{ rotate: '90deg' }] }}
      />
    </DetailRow>
  );
}

/** A row of the profile whose value is chosen out of a list. */
export const ProfilePicker = <Item,>(props: ComponentProps<typeof ItemPicker<Item>>) => (
  <ItemPicker {...props}>
    <ChoiceRow {...props} />
  </ItemPicker>
);
