import type { ComponentProps } from 'react';
import { StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { SwipeRow } from '../../../main/components/rows/SwipeRow';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { Colors, Fonts } from '../../../main/theme';
import { useWriteToAccount } from '../../../messaging/conversations/useWriteToAccount';
import type { Account } from '../../../models/account';

const ACTION_WIDTH = 75;

interface Props extends Pick<ComponentProps<typeof SwipeRow>, 'height' | 'children'> {
  account: Account;
}

/** The row of somebody at work. A swipe uncovers the way to write to them, if there is one. */
export function ColleagueRow({ account, ...row }: Props) {
  const canWrite = !!useSelector(getSessionAccount)?.canCommunicate(account);
  const writeToAccount = useWriteToAccount();
  return (
    <SwipeRow
      {...row}
      openWidth={canWrite ? ACTION_WIDTH : 0}
      renderActions={({ close }) => {
        const write = () => {
          writeToAccount(account);
          close();
        };
        return (
          canWrite && (
            <Touchable onPress={write} style={styles.action}>
              <Text style={styles.text}>{t('calendar.message')}</Text>
            </Touchable>
          )
        );
      }}
    />
  );
}

const styles = StyleSheet.create({
  action: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.linkBlue },
  text: { ...Fonts.small('medium'), color: Colors.secondaryText },
});
