import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { AccountAvatar } from '../../main/components/avatars/AccountAvatar';
import { FormattedTime } from '../../main/components/dates/FormattedTime';
import { AccountStatusTag } from '../../main/components/labels/AccountStatusTag';
import { NavigableListItem } from '../../main/components/rows/NavigableListItem';
import { RowText } from '../../main/components/rows/RowText';
import { HighlightedText } from '../../main/components/text/HighlightedText';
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
  /** What somebody searches for: its words are marked. */
  query?: string;
  /** Present where people are chosen. */
  checked?: boolean;
  /** What can be done with them, at the end of the row. */
  control?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Somebody whom a message reaches: whether they are there, and whether they can be written to. */
export function MessagingMember({
  account,
  onPress,
  disableInactive = false,
  disableNoMessaging = false,
  query,
  checked,
  control,
  containerStyle,
}: Props) {
  const { hasMessaging, isConfirmed, readAt } = account;
  const moved = !!account.hasSecureMessaging;
  const isInactive = !!hasMessaging && !isConfirmed;
  const isDisabled = moved || (disableNoMessaging && !hasMessaging);
  const name = account.displayName();
  const work = account.displayKindSpecialty();
  const institutions = account.displayInstitutions();
  const marked = { query, markStyle: !isDisabled && styles.link };
  return (
    <NavigableListItem
      hideArrow
      checked={checked}
      disabled={isDisabled}
      onPress={onPress}
      control={control}
      style={containerStyle}
    >
      <AccountAvatar
        account={account}
        size={40}
        showChipStatus
        inactive={isDisabled || (disableInactive && isInactive)}
      />
      <RowText
        disabled={isDisabled}
        title={
          query === undefined ? (
            <Text style={onPress && !isDisabled && styles.link}>{name}</Text>
          ) : (
            <HighlightedText {...marked}>{name}</HighlightedText>
          )
        }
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
        subtitle={work && <HighlightedText {...marked}>{work}</HighlightedText>}
      >
        {!!institutions && (
          <Text numberOfLines={1} style={[styles.institutions, isDisabled && styles.disabled]}>
            {institutions}
          </Text>
        )}
      </RowText>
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
