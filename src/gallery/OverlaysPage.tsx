/*
 * Offers a row for each kind of overlay and opens it on a press. Most overlays are opened by a
 * plain function call and come from a table of name and function. The others must be rendered by
 * the screen, so their rows put a name in state and the overlay with that name becomes visible.
 * Choices made in an overlay are mostly reported in a snack bar, which shows that the handler ran.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TextInput } from 'react-native';
import { t } from '../i18n';
import { BackButton } from '../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { Alert, showAlert } from '../main/components/overlays/Alert';
import { Backdrop } from '../main/components/overlays/Backdrop';
import { BottomMenuDialog } from '../main/components/overlays/BottomMenuDialog';
import { confirm } from '../main/components/overlays/confirm';
import { Dialog } from '../main/components/overlays/Dialog';
import { DotsMenu } from '../main/components/overlays/DotsMenu';
import { ModalDialog } from '../main/components/overlays/ModalDialog';
import { MoreOptionsButton } from '../main/components/overlays/MoreOptionsButton';
import { SnackBar } from '../main/components/overlays/SnackBar';
import { LoadingOverlay } from '../main/components/overlays/Spinner';
import { NavigableListItem, ToastMessage } from '../main/components/SharedComponents';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../main/theme';

/**
 * The common answer to a press: it makes visible that a handler was called, and with which text.
 */
const say = (text: string) => SnackBar.show({ text, hasButton: false });
/**
 * Fits the onSubmit of a dialog with a single choice, which hands over one option and not a list.
 */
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
      // With multipleSelection the handler gets an array. Choosing the buttons 2 and 5 says "2,
      // 5", if they arrive in that order.
      onSubmit: (options) => say(options.map(({ text }) => text).join(', ')),
    }),
  // The first button has a handler and the second has none, so both forms can be tried. Whatever
  // confirm returns is dropped, as the table's functions may return anything.
  Confirmation: () =>
    confirm({
      title: t('actions.abandonSelectionQuestion'),
      description: t('continueLeavingApp'),
      buttons: [
        { text: t('actions.abandonSelection'), onPress: () => say(t('actions.abandonSelection')) },
        { text: t('actions.cancel'), icon: 'close' },
      ],
    }),
  // Like its neighbours, this is a function and not a ready value, so t() runs at the press and
  // gives the text in the language of that moment.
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
  // Passes the text alone, leaving position and duration at their defaults; the next entry sets
  // both.
  Toast: () => ToastMessage({ text: t('requestError') }),
  'Toast in the middle': () =>
    ToastMessage({ text: t('document.unableToOpenFileTypeOnPhone'), position: 'center', duration: 'long' }),
  'Snack bar': () => say(t('profile.cancelPicture')),
  'Snack bar with a button': () =>
    SnackBar.show({
      text: t('document.unableToOpenFileTypeOnPhone'),
      hasButton: true,
      buttonText: t('actions.cancel'),
      duration: SnackBar.durations.LONG,
    }),
};

/** Those that belong to a screen, by the name of their row. */
function ScreenOverlays({ open, onClose }: { open: string; onClose: () => void }) {
  // Kept here and not inside the dialog, so an edited text is still there when the dialog is
  // opened again, as this component stays mounted with the page. Clearing the field disables the
  // save button through !text.
  const [text, setText] = useState(t('messaging.actions.save'));
  // Stands in for a save that takes time: the promise resolves after a second and a half and never
  // rejects. Being returned from onPress, it gives the dialog something to wait for.
  const later = () => new Promise((resolve) => setTimeout(resolve, 1500));
  // Each overlay compares open with its own name, so at most one of the three is visible. The
  // strings must match the names of the rows in OverlaysPage letter for letter; a difference
  // raises no error, the overlay just stays closed. MoreOptionsButton doesn't depend on open and
  // is there all the time.
  return (
    <>
      <ModalDialog
        visible={open === 'Dialog of a screen'}
        onClose={onClose}
        title={t('actions.edit')}
        buttons={[{ text: t('actions.cancel') }, { text: t('actions.save'), onPress: later, disabled: !text }]}
      >
        <TextInput aria-label={t('actions.edit')} autoFocus value={text} onChangeText={setText} style={styles.field} />
      </ModalDialog>
      <Backdrop
        visible={open === 'Backdrop'}
        onClose={onClose}
        title={t('messaging.search.byDepartment.title')}
        content={<Text style={styles.content}>{t('profile.cancelPicture')}</Text>}
      />
      <LoadingOverlay visible={open === 'Loading, for two seconds'} />
      <MoreOptionsButton
        circleButtonColor={Colors.brightGreen}
        circleButtonIcon="plus"
        moreOptionsItems={[
          { name: t('event.addAbsence'), iconName: 'absence', onPress: () => say(t('event.addAbsence')) },
          { name: t('event.createEvent'), iconName: 'create_event', onPress: () => say(t('event.createEvent')) },
          { name: t('actions.addRecipients'), iconName: 'circle', iconInnerText: 'A', onPress: () => {} },
        ]}
      />
    </>
  );
}

export function OverlaysPage() {
  // The name of the row whose overlay is shown, or the empty string for none. A single string
  // rules out two being open together.
  const [open, setOpen] = useState('');
  const close = () => setOpen('');
  // Rows from the table are called with their name too, but those functions take no parameter and
  // ignore it. ScreenOverlays comes after the ScrollView and outside it, so that its button and
  // overlays do not scroll away with the rows.
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text="Overlays" />}
        rightSection={<DotsMenu color={Colors.primary} onEdit={() => {}} canDelete onDelete={() => {}} />}
      />
      <ScrollView>
        {Object.entries(shown).map(([name, show]) => (
          <Row key={name} name={name} onPress={show} />
        ))}
        <Row name="Dialog of a screen" onPress={setOpen} />
        <Row name="Backdrop" onPress={setOpen} />
        <Row
          name="Loading, for two seconds"
          onPress={(name) => {
            // This name is the one Row passes back, the same as its name prop.
            setOpen(name);
            // LoadingOverlay gets no onClose, so this timer is what takes it away again. The two
            // seconds are also promised in the row's name; change both together, and the
            // comparison in ScreenOverlays with them.
            setTimeout(close, 2000);
          }}
        />
      </ScrollView>
      <ScreenOverlays open={open} onClose={close} />
    </>
  );
}

/**
 * Handing its own name to onPress lets setOpen be passed directly, without a closure for each row.
 * The result is ignored, so a handler may return a promise or nothing.
 */
function Row({ name, onPress }: { name: string; onPress: (name: string) => unknown }) {
  return (
    <NavigableListItem onPress={() => onPress(name)} hideArrow>
      <Text style={Fonts.sub()}>{name}</Text>
    </NavigableListItem>
  );
}

/**
 * In field the properties after the spreads win over the same ones from the theme, so keep the
 * spreads first.
 */
const styles = StyleSheet.create({
  field: {
    ...ApplicationStyles.bareInput,
    ...Fonts.sub(),
    minHeight: Metrics.button,
    borderBottomWidth: 1,
    borderColor: Colors.linkBlue,
  },
  content: { ...Fonts.sub(), padding: Metrics.largeMargin },
});
