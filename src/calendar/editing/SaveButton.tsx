import { t } from '../../i18n';
import { TextButton } from '../../main/components/headers/headerButtons';
import { bySystem } from '../../main/platform/system';

/** Saves a form, from its header. */
export function SaveButton(props: { disabled?: boolean; onPress: () => void }) {
  const text = t('event.save');
  return <TextButton text={bySystem({ android: text.toUpperCase(), ios: text })} {...props} />;
}
