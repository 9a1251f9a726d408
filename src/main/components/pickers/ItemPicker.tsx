import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Colors, Fonts, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { IconTolvix } from '../icons/glyphs';
import { Dialog, type DialogOption } from '../overlays/Dialog';
import { ModalDropdown } from './ModalDropdown';

interface TriggerProps {
  buttonText: string;
  title?: string;
  /** The title above the value, or both on one row. */
  mode?: 'withTrigger' | 'row';
  /** Only pales it: the choice opens all the same. */
  disabled?: boolean;
}

/** Shows what is chosen, and that it can be changed. */
export function PickerTrigger({ buttonText, title, mode = 'withTrigger', disabled = false }: TriggerProps) {
  const color = disabled ? Colors.disabled : Colors.accent;
  if (mode === 'row') {
    return (
      <View style={styles.row}>
        {title && <Text style={[Fonts.small(), styles.shrinks]}>{title}</Text>}
        <Text style={[Fonts.small(), styles.shrinks, { color }]}>{buttonText}</Text>
      </View>
    );
  }
  return (
    <View>
      {title && <Text style={styles.title}>{title}</Text>}
      <View style={styles.row}>
        <Text numberOfLines={1} style={[Fonts.sub(), styles.shrinks, { color }]}>
          {buttonText}
        </Text>
        <IconTolvix name="arrow_toolbar" size={Metrics.icons.hairline} color={color} style={styles.arrow} />
      </View>
    </View>
  );
}

interface ItemPickerProps<Item> extends TriggerProps {
  /** Absent while they are being loaded. */
  options?: readonly Item[];
  /** Loads them, where they aren't there when the list opens. May fail. */
  onLoad?: () => Promise<unknown>;
  format: (option: Item) => string;
  /** Whether the option is the current value. */
  compare: (option: Item, value: Item) => boolean;
  value?: Item;
  onSubmit: (option: Item) => void;
  style?: StyleProp<ViewStyle>;
  /** What is pressed, in place of the usual trigger. */
  children?: ReactNode;
}

/** A choice out of a short list that drops down. The caller holds what is chosen. */
export function ItemPicker<Item>({
  options,
  format,
  compare,
  value,
  onLoad,
  onSubmit,
  style,
  children,
  ...trigger
}: ItemPickerProps<Item>) {
  const current = value === undefined ? undefined : options?.find((option) => compare(option, value));
  const choose = (index: number) => {
    const chosen = options?.[index];
    if (chosen !== undefined) onSubmit(chosen);
  };
  return (
    <ModalDropdown
      options={options?.map(format)}
      onLoad={onLoad}
      value={current === undefined ? undefined : format(current)}
      label={trigger.title}
      onSelect={choose}
      style={style}
    >
      {children ?? <PickerTrigger {...trigger} />}
    </ModalDropdown>
  );
}

interface DialogPickerProps<Option extends DialogOption> extends TriggerProps {
  dialogConfigurations: { title?: string; description?: string; buttons: readonly Option[] };
  value?: Option;
  onSubmit: (option: Option) => unknown;
  style?: StyleProp<ViewStyle>;
}

/** A choice that is made in the dialog, and takes effect when it is saved there. */
export function DialogItemPicker<Option extends DialogOption>({
  dialogConfigurations,
  value,
  onSubmit,
  style,
  ...trigger
}: DialogPickerProps<Option>) {
  const buttons = dialogConfigurations.buttons.filter(({ icon }) => icon !== 'close');
  return (
    <Touchable
      onPress={() => Dialog.show({ ...dialogConfigurations, buttons, preSelection: value, onSubmit })}
      style={[styles.touchable, style]}
    >
      <PickerTrigger {...trigger} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  touchable: { minHeight: Metrics.button, justifyContent: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Metrics.largeMargin,
    paddingVertical: Metrics.tinyMargin,
  },
  shrinks: { flexShrink: 1 },
  title: { ...Fonts.xsmall(), color: Colors.onSurface.secondary },
  arrow: { marginRight: Metrics.smallMargin, transform: [{ rotate: '90deg' }] },
});
