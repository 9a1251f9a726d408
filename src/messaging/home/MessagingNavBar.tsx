import { View } from 'react-native';
import { t } from '../../i18n';
import { GlyphButton } from '../../main/components/buttons/GlyphButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { HamburgerButton } from '../../main/components/headers/headerButtons';
import { NavBarSearchIcon } from '../../main/components/inputs/navBarSearch';
import { openRoute } from '../../main/navigation/NavigationService';
import { useHardwareBack } from '../../main/navigation/useHardwareBack';
import { getBetaMessagingChatAvailable } from '../../main/session/products';
import { getSessionAccount } from '../../main/session/sessionState';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { NotificationsIcon } from '../../notifications/NotificationsIcon';
import { MessagingAvailableOptions } from '../communications/list/MessagingAvailableOptions';
import {
  clearItems,
  getItemsSelected,
  getMessagingMenuSelectedMenuType,
  getSharedMessagingCurrentTab,
  getSharedMessagingSearchFocus,
  getToggleMultiselection,
  setSearchBarFocus,
  TabsName,
} from '../sharedMessagingState';
import { MessagingSearchNavBar } from './MessagingSearchNavBar';

/** The header of both lists: what they show, the search of the secure messages, or how many of those are selected. */
export function MessagingNavBar() {
  const hasMoved = useSelector((state) => getBetaMessagingChatAvailable(state));
  const hasAccess = useSelector((state) => !!getSessionAccount(state)?.hasAccessToMessaging);
  const isSearching = useSelector(getSharedMessagingSearchFocus);
  const isSelecting = useSelector(getToggleMultiselection);

  if (hasMoved) return null;
  if (!hasAccess) {
    return (
      <CustomizableSceneHeader
        centerSection={<HeaderTitle text={t('communications.messages')} />}
        rightSection={<NotificationsIcon />}
      />
    );
  }
  return (
    <>
      {isSearching && (
        // What was found stays while some of it is selected.
        <View style={isSelecting && { display: 'none' }}>
          <MessagingSearchNavBar />
        </View>
      )}
      {isSelecting && <SelectionNavBar />}
      {!isSearching && !isSelecting && <BrowsingNavBar />}
    </>
  );
}

function BrowsingNavBar() {
  const dispatch = useDispatch();
  const menu = useSelector(getMessagingMenuSelectedMenuType);
  const isChat = useSelector(getSharedMessagingCurrentTab) === TabsName.CHAT;
  const search = () => {
    if (isChat) openRoute('messagingSearchConversations', { scenePurpose: 'conversationSearch' });
    else dispatch(setSearchBarFocus(true));
  };
  return (
    <CustomizableSceneHeader
      leftSection={<HamburgerButton />}
      centerSection={<HeaderTitle text={t(`messaging.contextualMenu.${menu === 'messaging' ? 'myMessages' : menu}`)} />}
      rightSection={<NavBarSearchIcon onPress={search} />}
    />
  );
}

function SelectionNavBar() {
  const dispatch = useDispatch();
  const count = useSelector(getItemsSelected).length;
  const end = () => dispatch(clearItems());
  useHardwareBack(() => {
    end();
    return true;
  });
  return (
    <CustomizableSceneHeader
      leftSection={<GlyphButton name="close" label={t('messaging.actions.cancel')} onPress={end} />}
      centerSection={<HeaderTitle text={t('sharedMessaging.multiSelectionItems', { count })} />}
      rightSection={<MessagingAvailableOptions />}
    />
  );
}
