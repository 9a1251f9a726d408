import { StyleSheet, Text, View } from 'react-native';
import { getSessionAccount } from '../main/session/sessionState';
import { useSelector } from '../main/store/hooks';
import { ApplicationStyles, Fonts } from '../main/theme';

export function NavigationTabBar() {
  const account = useSelector(getSessionAccount);
  return (
    <View style={styles.bar}>
      <Text style={Fonts.small()}>{account?.displayName()}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...ApplicationStyles.tabBar, backgroundColor: 'white', alignItems: 'center', justifyContent: 'center' },
});
