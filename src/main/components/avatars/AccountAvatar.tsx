import { View } from 'react-native';
import type { Account } from '../../../models/account';
import { Colors } from '../../theme';
import { Avatar, type AvatarProps } from './Avatar';

interface Props extends AvatarProps {
  account: Account;
  /** The person can't be reached: drawn in grey. */
  inactive?: boolean;
  foregroundColor?: string;
  backgroundColor?: string;
}

/** A person's picture, or the initials on a colour that is always the same for that person. */
export function AccountAvatar({ account, inactive, foregroundColor, backgroundColor, ...rest }: Props) {
  const ownColor = Colors.avatar[(account.id ?? 0) % Colors.avatar.length];
  return (
    <View testID="accountAvatar">
      <Avatar
        color={inactive ? Colors.disabledText : (backgroundColor ?? ownColor)}
        textColor={inactive ? Colors.secondaryText : (foregroundColor ?? Colors.secondaryText)}
        text={account.initials()}
        uri={account.profilePictureUrl}
        account={account}
        {...rest}
      />
    </View>
  );
}
