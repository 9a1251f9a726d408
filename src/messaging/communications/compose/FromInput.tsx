import { View } from 'react-native';
import { t } from '../../../i18n';
import { PickerTrigger } from '../../../main/components/pickers/ItemPicker';
import { ask } from '../../../main/navigation/ask';
import { getMessagingCanPostGroups } from '../../../main/session/products';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import type { Group } from '../../../models/group';
import { ChoiceRow } from './ChoiceRow';

interface Props {
  /** Absent when the user writes in their own name. */
  group?: Group;
  onChange: (group?: Group) => void;
}

/** In whose name the message goes out. */
export function FromInput({ group, onChange }: Props) {
  const account = useSelector(getSessionAccount);
  const groups = useSelector(getMessagingCanPostGroups);
  const names = [account?.displayName() ?? '', ...groups.map(({ name = '' }) => name)];
  const selected = groups.findIndex(({ id }) => id === group?.id) + 1;
  const choose = async () => {
    const title = t('communications.from');
    const chosen = await ask('itemPicker', { title, items: names, selected, confirmSelection: false });
    if (chosen !== undefined) onChange(groups[chosen - 1]);
  };
  const name = names[selected] ?? '';
  return (
    <ChoiceRow label={t('communications.from')} value={name} onPress={choose}>
      <View style={{ flexShrink: 1, pointerEvents: 'none' }}>
        <PickerTrigger buttonText={name} />
      </View>
    </ChoiceRow>
  );
}
