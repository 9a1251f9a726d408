import { type NavigationProp, type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { Images } from '../assets/images';
import { BackButton } from '../components/headers/BackButton';
import { CustomizableSceneHeader } from '../components/headers/CustomizableSceneHeader';
import { HamburgerButton } from '../components/headers/headerButtons';
import { MessagingListBlankSlate } from '../components/notices/blankSlates';
import { settings } from '../settings';
import { Fonts } from '../theme';

/** Stands where a screen is still to be built, and says which. */
export function ComingScreen() {
  const { name } = useRoute();
  return (
    <>
      <CustomizableSceneHeader leftSection={<WayOut />} />
      <View style={styles.screen}>
        {settings.environment === 'development' && <Text style={Fonts.sub()}>{name}</Text>}
      </View>
    </>
  );
}

/** Stands in place of a screen that can't be shown. */
export function FailedScreen({ onRetry }: { onRetry: () => void }) {
  return (
    <>
      <CustomizableSceneHeader leftSection={<WayOut />} />
      <ScreenFailure onRetry={onRetry} />
    </>
  );
}

export const ScreenFailure = ({ onRetry }: { onRetry: () => void }) => (
  <MessagingListBlankSlate
    image={Images.loginBlankState}
    title={t('error.impossibleDisplayInformation')}
    buttonTitle={t('retry')}
    onPress={onRetry}
  />
);

/** Back to the screen below, or to the menu at the side. */
function WayOut() {
  const { key } = useRoute();
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const { type, routes } = navigation.getState();
  if (type === 'stack' && routes[0]?.key !== key) return <BackButton />;
  for (let around: typeof navigation | undefined = navigation; around; around = around.getParent())
    if (around.getState().type === 'drawer') return <HamburgerButton />;
  return navigation.canGoBack() && <BackButton />;
}

const styles = StyleSheet.create({ screen: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
