import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, useState } from 'react';
import { ScrollView, Text } from 'react-native';
import { App } from '../app/App';
import { locale, setLanguage } from '../i18n';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { TextButton } from '../main/components/headers/headerButtons';
import { NavigableListItem } from '../main/components/rows/NavigableListItem';
import { ApplicationStyles, Fonts } from '../main/theme';
import { ContactsPage } from './ContactsPage';
import { OverlaysPage } from './OverlaysPage';

const pages: Record<string, ComponentType> = {
  Contacts: ContactsPage,
  Overlays: OverlaysPage,
};

const title = 'Gallery';
const Stack = createNativeStackNavigator();
const address = new URLSearchParams(window.location.search);

/** Every component in its states. "/?gallery=Contacts&fr" opens one page in French. */
export default function Gallery() {
  const [language, setShownLanguage] = useState(address.has('fr') ? 'fr' : 'en');
  if (locale !== language) setLanguage(language);
  return (
    <App>
      <NavigationContainer key={language} documentTitle={{ enabled: false }}>
        <Stack.Navigator
          screenOptions={{ headerShown: false, contentStyle: ApplicationStyles.defaultBackground }}
          initialRouteName={address.get('gallery') || undefined}
        >
          <Stack.Screen name="Gallery">
            {({ navigation }) => (
              <>
                <CustomizableSceneHeader
                  centerSection={<HeaderTitle>{title}</HeaderTitle>}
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
