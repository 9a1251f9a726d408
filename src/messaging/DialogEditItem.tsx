import { useState } from 'react';
import { t } from '../i18n';
import { IconInput } from '../main/components/inputs/IconInput';
import { ModalDialog } from '../main/components/overlays/ModalDialog';

interface Props {
  title: string;
  show: boolean;
  placeHolder?: string;
  valueToEdit?: string;
  onClose: () => void;
  /** Gives whether it was accepted; what was refused stays to be tried again. */
  onSave: (value: string) => Promise<boolean>;
}

/** One line to be written anew, such as the name of a conversation. */
export function DialogEditItem({ title, show, placeHolder, valueToEdit = '', onClose, onSave }: Props) {
  const [value, setValue] = useState(valueToEdit);
  const save = async () => {
    if (!(await onSave(value))) throw new Error(`Refused: ${title}`);
  };
  return (
    <ModalDialog
      visible={show}
      title={title}
      onClose={onClose}
      buttons={[{ text: t('messaging.actions.cancel') }, { text: t('messaging.actions.save'), onPress: save }]}
    >
      <IconInput
        content={value}
        placeholder={placeHolder}
        onChangeText={setValue}
        containerStyle={{ paddingLeft: 0 }}
      />
    </ModalDialog>
  );
}
