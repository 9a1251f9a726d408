import { RefreshControl, type RefreshControlProps } from 'react-native';
import { Colors } from '../theme';

/** For the `refreshControl` of every list that loads again when it is pulled down. */
export function PullToRefresh(props: RefreshControlProps) {
  return <RefreshControl colors={[Colors.linkBlue]} tintColor={Colors.linkBlue} {...props} />;
}
