/*
 * Draws the scene header in its variants, stacked as specimens below the real header of the page.
 * Each variant is the same component with other left, centre and right sections, so the
 * differences lie in the props alone. Handlers are empty, and texts come from the translations,
 * except for a sample search value.
 */
import { t } from '../i18n';
import { BackButton } from '../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import {
  CancelButton,
  CloseButton,
  EditButton,
  HamburgerButton,
  RemoveButton,
  SendButton,
  TextButton,
  TextCancelButton,
} from '../main/components/headers/headerButtons';
import { NavBarSearchIcon, NavBarSearchInput, SearchBackButton } from '../main/components/inputs/navBarSearch';
import { Colors } from '../main/theme';
import { GalleryPage, Specimen } from './GalleryPage';

/**
 * For buttons that are passed a press handler here although the page has nothing to do on a press.
 */
const nothing = () => {};

/**
 * Holds no state: what is typed in the search headers is not kept by this page.
 */
export function HeadersPage() {
  // Used twice in one title, joined by a dot, so that it is too long for the room beside two
  // buttons and shows how the header copes.
  const long = t('profile.notificationPreferences');
  // The back, cancel and close buttons in the specimens get behavior="noBehavior" or
  // goBackOnPress={false}, because they are here to be looked at and not to leave the page. Only
  // the BackButton in GalleryPage's own header is left at its default. Keep these props on a new
  // specimen with such a button. Pairs such as the two SendButtons show the disabled and the
  // enabled state side by side, and the two search headers differ only in having an initial value.
  return (
    <GalleryPage title="Headers">
      <Specimen name="With a drawer">
        <CustomizableSceneHeader
          leftSection={<HamburgerButton />}
          centerSection={<HeaderTitle text={t('contact.contacts')} />}
          rightSection={<NavBarSearchIcon onPress={nothing} />}
        />
      </Specimen>
      <Specimen name="Of a colour, with a long title">
        <CustomizableSceneHeader
          noElevation
          color={Colors.aquaGreen}
          leftSection={<BackButton behavior="noBehavior" />}
          centerSection={<HeaderTitle text={`${long} · ${long}`} />}
          rightSection={
            <>
              <EditButton />
              <RemoveButton display onPress={nothing} />
            </>
          }
        />
      </Specimen>
      <Specimen name="Of a form">
        <CustomizableSceneHeader
          leftSection={<CancelButton goBackOnPress={false} />}
          rightSection={<TextButton text={t('actions.save')} />}
        />
        <CustomizableSceneHeader
          leftSection={<CloseButton goBackOnPress={false} />}
          centerSection={<HeaderTitle text={t('calendar.event.comment')} />}
          rightSection={<TextButton disabled text={t('actions.confirm')} />}
        />
        <CustomizableSceneHeader
          leftSection={<TextCancelButton goBackOnPress={false} />}
          rightSection={
            <>
              <SendButton disabled color={Colors.primary} onPress={nothing} />
              <SendButton color={Colors.primary} onPress={nothing} />
            </>
          }
        />
      </Specimen>
      <Specimen name="Searching">
        <CustomizableSceneHeader
          leftSection={<SearchBackButton onBackPress={nothing} />}
          centerSection={<NavBarSearchInput placeholder={t('search')} />}
        />
        <CustomizableSceneHeader
          leftSection={<SearchBackButton onBackPress={nothing} />}
          centerSection={<NavBarSearchInput placeholder={t('search')} initialValue="Beauchamp" />}
        />
      </Specimen>
      <Specimen name="Beta messaging">
        <CustomizableSceneHeader
          showBetaMessagingTag
          leftSection={<BackButton behavior="noBehavior" />}
          centerSection={<HeaderTitle text={t('contact.contacts')} />}
        />
      </Specimen>
    </GalleryPage>
  );
}
