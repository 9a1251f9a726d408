import { t } from '../../i18n';
import { Alert } from '../../main/components/overlays/Alert';
import { BottomMenuDialog } from '../../main/components/overlays/BottomMenuDialog';
import { system } from '../../main/platform/system';

/** Asks before something is taken back, in the way of the phone. */
export function confirmStep(question: string, step: string, onConfirmed: () => void) {
  if (system === 'android') {
    Alert.ask(question, [{ text: t('actions.cancel') }, { text: step, onPress: onConfirmed }]);
    return;
  }
  BottomMenuDialog.show({
    title: question,
    withIcon: true,
    optionHeight: 48,
    options: [
      { title: step, icon: 'remove', onPress: onConfirmed },
      { title: t('actions.cancel'), icon: 'close' },
    ],
  });
}
