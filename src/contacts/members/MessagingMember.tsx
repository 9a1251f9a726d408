import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { AccountAvatar } from '../../main/components/avatars/AccountAvatar';
import { FormattedTime } from '../../main/components/dates/FormattedTime';
import { AccountStatusTag } from '../../main/components/labels/AccountStatusTag';
import { NavigableListItem } from '../../main/components/rows/NavigableListItem';
import { RowText } from '../../main/components/rows/RowText';
import { Colors, Fonts } from '../../main/theme';
import type { Account } from '../../models/account';

interface Props {
  account: Account;
  /** Only with it can the row be pressed. */
  onPress?: () => void;
  /** Greys the picture of those who have yet to activate their account. */
  disableInactive?: boolean;
  /** Who has no messaging can't be pressed. */
  disableNoMessaging?: boolean;
  /** For lists that mark the words searched for. */
  renderMemberName?: (name: string) => ReactNode;
  renderKindSpecialty?: (text: string) => ReactNode;
  renderRightSection?: () => ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Somebody whom a message reaches: whether they are there, and whether they can be written to. */
export function MessagingMember({
  account,
  onPress,
  disableInactive = false,
  disableNoMessaging = false,
  renderMemberName,
  renderKindSpecialty,
  renderRightSection,
  containerStyle,
}: Props) {
  const { hasMessaging, isConfirmed, readAt } = account;
  const moved = !!account.hasSecureMessaging;
  const isInactive = !!hasMessaging && !isConfirmed;
  const isDisabled = moved || (disableNoMessaging && !hasMessaging);
  const name = account.displayName();
  const work = account.displayKindSpecialty();
  const institutions = account.displayInstitutions();
  return (
    <NavigableListItem hideArrow disabled={!onPress || isDisabled} onPress={onPress} style={containerStyle}>
      <AccountAvatar
        account={account}
        size={40}
        showChipStatus
        inactive={isDisabled || (disableInactive && isInactive)}
      />
      <RowText
        disabled={isDisabled}
        title={<Text style={onPress && !isDisabled && styles.link}>{renderMemberName?.(name) ?? name}</Text>}
        besideTitle={
          <>
            {moved && <AccountStatusTag type="betaMessaging" />}
            {isInactive && <AccountStatusTag type="inactive" />}
            {!hasMessaging && <AccountStatusTag type="noMessaging" />}
            {readAt && (
              <View style={styles.end}>
                <FormattedTime isTimeStamp time={readAt} style={styles.time} />
              </View>
            )}
          </>
        }
        subtitle={renderKindSpecialty?.(work) ?? work}
      >
        {!!institutions && (
          <Text numberOfLines={1} style={[styles.institutions, isDisabled && styles.disabled]}>
            {institutions}
          </Text>
        )}
      </RowText>
      {renderRightSection?.()}
    </NavigableListItem>
  );
}

const styles = StyleSheet.create({
  link: { color: Colors.linkBlue },
  end: { flexGrow: 1, alignItems: 'flex-end' },
  time: { ...Fonts.xsmall(), color: Colors.cyanBlue },
  institutions: { ...Fonts.small(), color: Colors.onSurface.secondary },
  disabled: { color: Colors.disabledText },
});
