import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Colors, Fonts, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { IconTolvix, type TolvixGlyph } from '../icons/glyphs';
import { Selector } from '../pickers/Selector';
import { DialogBox } from './DialogBox';
import { ModalLayer } from './Modal';
import { type OverlayHandle, showOverlay, warnNoOverlay } from './OverlayHost';

export interface DialogOption {
  /** Two options with the same text are the same option. */
  text: string;
  icon?: TolvixGlyph;
  disabled?: boolean;
  /** Runs when the option is tapped; it is selected when this has completed. */
  pressEvent?(option: DialogOption): unknown;
}

interface Choice<Option extends DialogOption> {
  /** A single one makes a confirmation: the button that submits bears its text. Without any there is only a way out. */
  buttons: readonly Option[];
  title?: string;
  description?: string;
  preSelection?: Option | readonly Option[];
  /** Called when the dialog has gone, whatever closed it. */
  destroyMenuComponent?: () => void;
  iconsColor?: string;
}

/** The dialog stays open until `onSubmit` has completed, and when it fails. */
export type DialogDescription<Option extends DialogOption> = Choice<Option> &
  (
    | { multipleSelection?: false; onSubmit: (option: Option) => unknown }
    | { multipleSelection: true; onSubmit: (options: Option[]) => unknown }
  );

let live: OverlayHandle | undefined;
/** What it says at the moment. */
let current: unknown;

/** The one dialog for a choice among several options, or for a confirmation. */
export const Dialog = {
  /** Shows it; one that is live takes the new description and keeps what is still there of its selection. */
  show<Option extends DialogOption>(description: DialogDescription<Option>) {
    current = description;
    const content = <DialogContainer description={description} />;
    if (live) live.update(content);
    else live = showOverlay(content, { modal: true });
    return live;
  },

  update<Option extends DialogOption>(description: DialogDescription<Option>) {
    if (live) Dialog.show(description);
    else warnNoOverlay('update', live);
  },

  close(whenGone?: () => void) {
    if (!live) return warnNoOverlay('destroy', live);
    const closing = live;
    live = undefined;
    closing.close(whenGone);
  },
};

/** The selection as the options now stand. An empty one is filled as at the opening. */
function settle<Option extends DialogOption>(selection: readonly Option[], description: DialogDescription<Option>) {
  const { buttons, preSelection = [], multipleSelection } = description;
  const kept = selection.flatMap(({ text }) => buttons.find((option) => option.text === text) ?? []);
  if (kept.length > 0) return kept;
  const preSelected = [preSelection].flat() as Option[];
  return preSelected.length > 0 || multipleSelection ? preSelected : buttons.slice(0, 1);
}

function DialogContainer<Option extends DialogOption>({ description }: { description: DialogDescription<Option> }) {
  const [state, setState] = useState(() => ({ description, selection: settle([], description) }));
  const selection = state.description === description ? state.selection : settle(state.selection, description);
  if (state.description !== description) setState({ description, selection });

  const { title, buttons, multipleSelection = false, iconsColor = Colors.wood } = description;
  const isSelected = ({ text }: Option) => selection.some((option) => option.text === text);

  const press = async (option: Option) => {
    await option.pressEvent?.(option);
    setState((current) => {
      const others = current.selection.filter(({ text }) => text !== option.text);
      const removed = others.length < current.selection.length;
      const next = multipleSelection ? [...others, ...(removed ? [] : [option])] : [option];
      return { ...current, selection: settle(next, current.description) };
    });
  };

  const close = () => {
    // An answer may be late, and another question stand here by then.
    if (live && current === description) Dialog.close(description.destroyMenuComponent);
  };
  const submit = async () => {
    const [first] = selection;
    if (!first) return;
    await (description.multipleSelection ? description.onSubmit(selection) : description.onSubmit(first));
    close();
  };

  const [only, second] = buttons;
  const submitText = only && !second ? only.text : t('messaging.actions.save');

  return (
    <ModalLayer isMenu label={title} onClose={close} style={{ alignItems: 'center', justifyContent: 'center' }}>
      <DialogBox
        title={title}
        description={description.description}
        verticalButtons={submitText.length > 12}
        buttons={
          only
            ? [
                { text: t('messaging.actions.cancel'), onPress: close },
                { text: submitText, onPress: submit },
              ]
            : [{ text: t('messaging.actions.close'), onPress: close }]
        }
      >
        {second && (
          <View role={multipleSelection ? undefined : 'radiogroup'} style={styles.options}>
            {buttons.map((option) => {
              const color = option.disabled ? Colors.disabled : Colors.linkBlue;
              return (
                <Touchable
                  key={option.text}
                  role={multipleSelection ? 'checkbox' : 'radio'}
                  aria-checked={isSelected(option)}
                  disabled={option.disabled}
                  onPress={() => press(option)}
                  style={styles.option}
                  pressedStyle={styles.pressed}
                >
                  <Selector selected={isSelected(option)} multiple={multipleSelection} color={color} />
                  {option.icon && <IconTolvix name={option.icon} size={Metrics.icons.small} color={iconsColor} />}
                  <Text style={[styles.text, { color }]}>{option.text}</Text>
                </Touchable>
              );
            })}
          </View>
        )}
      </DialogBox>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  options: {
    marginVertical: 8,
    borderColor: Colors.hexToRGBA(Colors.linkBlue, 0.1),
    borderTopWidth: 1,
    borderBottomWidth: 1,
  },
  option: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: Metrics.button, paddingVertical: 10 },
  pressed: { backgroundColor: Colors.surface.highlighted },
  text: { ...Fonts.small('medium'), flexShrink: 1 },
});
