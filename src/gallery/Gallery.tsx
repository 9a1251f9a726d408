/*
 * Lists the gallery's pages by name and opens each as a screen of a native stack. One table
 * supplies the rows, the routes and their components, and the address of the browser page picks
 * the first screen and the language. Changing the language sets it during render and then mounts
 * the navigation anew. A component that draws nothing fills the store with the statuses of the
 * sample people.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, useEffect, useState } from 'react';
import { ScrollView, Text } from 'react-native';
import { App } from '../app/App';
import { locale, setLanguage } from '../i18n';
import HandleCamera from '../main/components/attachments/HandleCamera';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { TextButton } from '../main/components/headers/headerButtons';
import { NavigableListItem } from '../main/components/SharedComponents';
import { addOrUpdateAccountsStatusToStatusList } from '../main/session/accountsStatus';
import { useDispatch } from '../main/store/hooks';
import { ApplicationStyles, Fonts } from '../main/theme';
import { AttachmentsPage } from './AttachmentsPage';
import { AvatarsPage } from './AvatarsPage';
import { BellPage } from './BellPage';
import { ButtonsPage } from './ButtonsPage';
import { CardsPage } from './CardsPage';
import { ContactsPage } from './ContactsPage';
import { FormsPage } from './FormsPage';
import { HeadersPage } from './HeadersPage';
import { LoadingPage } from './LoadingPage';
import { NoticesPage } from './NoticesPage';
import { NotificationsPage } from './NotificationsPage';
import { OverlaysPage } from './OverlaysPage';
import { ItemPickerPage, PickersPage } from './PickersPage';
import { people } from './people';
import { promotions } from './promotions';
import { RowsPage } from './RowsPage';
import { TabsPage } from './TabsPage';
import { TextsPage } from './TextsPage';

/**
 * A key serves as row label, route name and value of the gallery parameter, so renaming one
 * changes the address that opens it. Rows follow the order of insertion. A promotion named like an
 * entry above it replaces that component, and an entry below replaces a promotion of the same
 * name. Don't use "Gallery" as a key, since the list itself is the screen of that name.
 */
const pages: Record<string, ComponentType> = {
  Contacts: ContactsPage,
  Headers: HeadersPage,
  Bell: BellPage,
  Buttons: ButtonsPage,
  Rows: RowsPage,
  Cards: CardsPage,
  Notifications: NotificationsPage,
  Avatars: AvatarsPage,
  Notices: NoticesPage,
  Tabs: TabsPage,
  Forms: FormsPage,
  Loading: LoadingPage,
  Overlays: OverlaysPage,
  ...promotions,
  Pickers: PickersPage,
  Attachments: AttachmentsPage,
  Texts: TextsPage,
  'Item picker': ItemPickerPage,
  Camera: HandleCamera,
};

const title = 'Gallery';
/**
 * Made once for the module, so the navigator keeps its identity between renders; made inside the
 * component, it would be a new type each time and lose its state.
 */
const Stack = createNativeStackNavigator();
/**
 * Read once, when the module loads. In "?gallery=Contacts&fr" the second parameter has no value,
 * which is why its presence is tested and not its content.
 */
const address = new URLSearchParams(window.location.search);

/** Every component in its states. "/?gallery=Contacts&fr" opens one page in French. */
export default function Gallery() {
  // The address decides only the first value; after that the button in the header switches between
  // the two languages.
  const [language, setShownLanguage] = useState(address.has('fr') ? 'fr' : 'en');
  // Runs during render and not in an effect, so the language is set before the pages below render
  // and call t(). The comparison spares the call when nothing has changed.
  if (locale !== language) setLanguage(language);
  // The key on NavigationContainer changes with the language, so React mounts all screens again
  // and their texts are read afresh. Navigation then restarts at the initial route. A missing or
  // empty gallery parameter becomes undefined, which lets the navigator start at its first screen,
  // the list. Presence stands outside the container and is not mounted again.
  return (
    <App>
      <Presence />
      <NavigationContainer key={language} documentTitle={{ enabled: false }}>
        <Stack.Navigator
          screenOptions={{ headerShown: false, contentStyle: ApplicationStyles.defaultBackground }}
          initialRouteName={address.get('gallery') || undefined}
        >
          <Stack.Screen name="Gallery">
            {({ navigation }) => (
              <>
                <CustomizableSceneHeader
                  centerSection={<HeaderTitle text={title} />}
                  rightSection={
                    <TextButton
                      text={language === 'fr' ? 'English' : 'Français'}
                      onPress={() => setShownLanguage(language === 'fr' ? 'en' : 'fr')}
                    />
                  }
                />
                <ScrollView>
                  {Object.keys(pages).map((name) => (
                    <NavigableListItem key={name} onPress={() => navigation.navigate(name)}>
                      <Text style={Fonts.sub()}>{name}</Text>
                    </NavigableListItem>
                  ))}
                </ScrollView>
              </>
            )}
          </Stack.Screen>
          {Object.entries(pages).map(([name, Page]) => (
            <Stack.Screen key={name} name={name} component={Page} />
          ))}
        </Stack.Navigator>
      </NavigationContainer>
    </App>
  );
}

/** The people of the gallery are online, busy, or away. */
function Presence() {
  const dispatch = useDispatch();
  useEffect(() => {
    // Sent after the first mount, and again only if dispatch itself changed. As this component is
    // rendered below App, it gets dispatch from within App's tree, where the body of Gallery does
    // not run.
    dispatch(addOrUpdateAccountsStatusToStatusList(people));
  }, [dispatch]);
  return null;
}
