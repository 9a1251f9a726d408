import type { ComponentProps, ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { t } from '../i18n';
import { BackButton } from '../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { CloseButton, TextButton, TextCancelButton } from '../main/components/headers/headerButtons';
import { KeyboardAwareView } from '../main/components/lifecycle/KeyboardAwareView';
import { OverlaySpinner } from '../main/components/overlays/Spinner';
import { useUnsavedForm } from '../main/navigation/useUnsavedForm';
import { system } from '../main/platform/system';
import { Fonts } from '../main/theme';
import { profileStyles } from './styles';

/** Above a page of the profile. */
export const ProfileHeader = ({ title, button }: { title: string; button?: ReactNode }) => (
  <CustomizableSceneHeader
    leftSection={<BackButton />}
    centerSection={<HeaderTitle text={title} />}
    rightSection={button}
  />
);

interface EditorHeaderProps {
  /** On iOS the words at both ends leave no room for it. */
  title?: string;
  saveText?: string;
  /** Nothing to save, or not valid yet. */
  disabled: boolean;
  onSave: () => void;
}

export const EditorHeader = ({ title, saveText = t('actions.save'), disabled, onSave }: EditorHeaderProps) => (
  <CustomizableSceneHeader
    leftSection={system === 'ios' ? <TextCancelButton /> : <CloseButton />}
    centerSection={title && system === 'android' ? <HeaderTitle text={title} lines={2} /> : undefined}
    rightSection={<TextButton text={saveText} textStyle={Fonts.small('medium')} disabled={disabled} onPress={onSave} />}
  />
);

/** A form that asks at every way out, changed or not; on iOS its cancel button says clearly enough what it does. */
export const useGuardedEditor = (isChanged: boolean, saving: boolean) =>
  useUnsavedForm(isChanged || system === 'android', { isSending: saving, asksOnBack: system === 'android' });

/** A page of the profile that is read: white blocks on the pale ground. */
export const ProfilePage = ({
  children,
  ...header
}: ComponentProps<typeof ProfileHeader> & { children: ReactNode }) => (
  <>
    <ProfileHeader {...header} />
    <ScrollView style={profileStyles.page} contentContainerStyle={profileStyles.blocks}>
      {children}
    </ScrollView>
  </>
);

/** A form of the profile, covered while it is being saved. */
export const EditorPage = ({
  saving,
  children,
  ...header
}: EditorHeaderProps & { saving: boolean; children: ReactNode }) => (
  <KeyboardAwareView>
    <EditorHeader {...header} />
    <ScrollView
      keyboardShouldPersistTaps="handled"
      style={profileStyles.page}
      contentContainerStyle={profileStyles.blocks}
    >
      {children}
    </ScrollView>
    <OverlaySpinner visible={saving} />
  </KeyboardAwareView>
);
