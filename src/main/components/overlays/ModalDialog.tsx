import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { Fonts } from '../../theme';
import { DialogBox, type DialogButton } from './DialogBox';
import { Modal, ModalLayer } from './Modal';

interface Props {
  visible: boolean;
  /** Also called after each button's work; when that fails, the dialog stays. */
  onClose: () => void;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  buttons?: readonly DialogButton[];
  verticalButtons?: boolean;
  /** See `ModalLayer`. */
  isMenu?: boolean;
  children?: ReactNode;
}

/** A small box of a screen's own, with free content. */
export function ModalDialog({
  visible,
  onClose,
  title,
  titleStyle,
  buttons,
  verticalButtons,
  isMenu,
  children,
}: Props) {
  const closing = buttons?.map((button) => ({
    ...button,
    async onPress() {
      await button.onPress?.();
      onClose();
    },
  }));
  return (
    <Modal visible={visible}>
      <ModalLayer
        isMenu={isMenu}
        label={title}
        onClose={onClose}
        style={{ alignItems: 'center', justifyContent: 'center' }}
      >
        <DialogBox
          title={title}
          titleStyle={[styles.title, titleStyle]}
          buttons={closing}
          verticalButtons={verticalButtons}
        >
          <View style={styles.content}>{children}</View>
        </DialogBox>
      </ModalLayer>
    </Modal>
  );
}

const styles = StyleSheet.create({
  title: Fonts.sub('medium'),
  content: { paddingVertical: 10 },
});
