import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { t } from '../../i18n';
import { Button } from '../../main/components/buttons/Button';
import { getSessionAccount } from '../../main/session/sessionState';
import { useSelector } from '../../main/store/hooks';
import type { Account } from '../../models/account';
import { useWriteToAccount } from './useWriteToAccount';

interface Props {
  account: Account;
  /** For another reason than those that the two accounts know. */
  disabled?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Opens the private conversation with somebody. Its spinner turns while the service is asked for it. */
export function WriteMessageButton({ account, disabled = false, onPress, style }: Props) {
  const me = useSelector(getSessionAccount);
  const writeToAccount = useWriteToAccount();
  const [isOpening, setIsOpening] = useState(false);
  const write = async () => {
    if (isOpening) return;
    onPress?.();
    setIsOpening(true);
    await writeToAccount(account);
    setIsOpening(false);
  };
  return (
    <Button
      theme="accent"
      text={t('contact.writeMessage')}
      disabled={disabled || !me?.canCommunicate(account)}
      loading={isOpening}
      onPress={write}
      style={style}
    />
  );
}
