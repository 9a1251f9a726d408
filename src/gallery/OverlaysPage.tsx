import { ScrollView, Text } from 'react-native';
import { t } from '../i18n';
import { BackButton } from '../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { Alert, showAlert } from '../main/components/overlays/Alert';
import { BottomMenuDialog } from '../main/components/overlays/BottomMenuDialog';
import { confirm } from '../main/components/overlays/confirm';
import { Dialog } from '../main/components/overlays/Dialog';
import { DotsMenu } from '../main/components/overlays/DotsMenu';
import { SnackBar } from '../main/components/overlays/SnackBar';
import { NavigableListItem } from '../main/components/rows/NavigableListItem';
import { Fonts } from '../main/theme';

const say = (text: string) => SnackBar.show({ text, hasButton: false });
const sayOption = ({ text }: { text: string }) => say(text);

/** What each row shows. */
const shown: Record<string, () => unknown> = {
  'Dialog: one of several': () =>
    Dialog.show({
      title: t('messaging.notifications.settings.labels.notificationFrequency'),
      buttons: [
        { text: t('messaging.notifications.settings.labels.sound') },
        { text: t('actions.markAsRead') },
        { text: t('actions.edit'), disabled: true },
      ],
      onSubmit: sayOption,
    }),
  'Dialog: many, several at once': () =>
    Dialog.show({
      title: t('profile.select'),
      description: t('profile.cancelPicture'),
      multipleSelection: true,
      buttons: Array.from({ length: 18 }, (_, index) => ({ text: `${index + 1}`, icon: 'bell' })),
      onSubmit: (options) => say(options.map(({ text }) => text).join(', ')),
    }),
  Confirmation: () =>
    confirm({
      title: t('actions.abandonSelectionQuestion'),
      description: t('continueLeavingApp'),
      buttons: [
        { text: t('actions.abandonSelection'), onPress: () => say(t('actions.abandonSelection')) },
        { text: t('actions.cancel'), icon: 'close' },
      ],
    }),
  Alert: () => Alert.alert(t('networkError')),
  'Alert: a question': () =>
    showAlert({
      title: t('leavingApp'),
      message: t('continueLeavingApp'),
      buttons: [{ text: t('actions.cancel') }, { text: t('ok').toUpperCase(), onPress: () => say(t('ok')) }],
    }),
  'Bottom menu': () =>
    BottomMenuDialog.show({
      withIcon: true,
      options: [
        { title: t('actions.edit'), icon: 'pen_full', onPress: () => say(t('actions.edit')) },
        { title: t('actions.delete'), icon: 'trash', onPress: () => say(t('actions.delete')) },
        { title: t('actions.moveTo'), icon: 'folder' },
        { title: t('actions.cancel'), icon: 'close' },
      ],
    }),
  'Bottom menu with a title': () =>
    BottomMenuDialog.show({
      title: t('communications.confirmSendingCommunication.title', { count: 12 }),
      description: t('communications.confirmSendingCommunication.description'),
      withIcon: true,
      options: [
        { title: t('communications.send'), icon: 'send' },
        { title: t('actions.cancel'), icon: 'close' },
      ],
    }),
  'Snack bar': () => say(t('profile.cancelPicture')),
  'Snack bar with a button': () =>
    SnackBar.show({
      text: t('document.unableToOpenFileTypeOnPhone'),
      hasButton: true,
      buttonText: t('actions.cancel'),
      duration: SnackBar.durations.LONG,
    }),
};

const title = 'Overlays';

export function OverlaysPage() {
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<BackButton />}
        centerSection={<HeaderTitle>{title}</HeaderTitle>}
        rightSection={<DotsMenu color="white" onEdit={() => {}} canDelete onDelete={() => {}} />}
      />
      <ScrollView>
        {Object.entries(shown).map(([name, show]) => (
          <NavigableListItem key={name} onPress={show} hideArrow>
            <Text style={Fonts.sub()}>{name}</Text>
          </NavigableListItem>
        ))}
      </ScrollView>
    </>
  );
}
