import { useNavigation } from '@react-navigation/native';
import { t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { useBottomSheet } from '../../../main/components/overlays/useBottomSheet';
import { system } from '../../../main/platform/system';

/** Leaves a new message, whose form saves it. On iOS it is asked first whether to keep it. */
export function DraftBackButton({ onDelete }: { onDelete: () => void }) {
  const { goBack } = useNavigation();
  const { openBottomSheet } = useBottomSheet({
    withIcon: true,
    options: [
      { title: t('communications.deleteDraft'), icon: 'trash', onPress: onDelete },
      { title: t('communications.saveDraft'), icon: 'documents', onPress: goBack },
      { title: t('actions.cancel'), icon: 'close' },
    ],
  });
  return system === 'ios' ? (
    <GlyphButton name="arrow_back" label={t('spoken.back')} onPress={openBottomSheet} />
  ) : (
    <GlyphButton name="close" label={t('spoken.back')} onPress={goBack} />
  );
}
