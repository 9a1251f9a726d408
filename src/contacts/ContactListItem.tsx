import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { t } from '../i18n';
import { AccountAvatar } from '../main/components/avatars/AccountAvatar';
import { AccountStatusTag } from '../main/components/labels/AccountStatusTag';
import { NavigableListItem } from '../main/components/rows/NavigableListItem';
import { RowText } from '../main/components/rows/RowText';
import { Colors, Fonts } from '../main/theme';
import type { Account } from '../models/account';
import type { Meeting } from '../models/meeting';

interface Props {
  contact: Account;
  onPress?: () => void;
  disabled?: boolean;
  hideArrow?: boolean;
  hideLocation?: boolean;
  hideSpecialty?: boolean;
  hideAccountTitle?: boolean;
  /** Tags those who can't be written to. */
  messagingContext?: boolean;
  /** Marks who organises this meeting, and who has yet to say whether they take it over. */
  event?: Meeting;
  /** A button at the end, such as one that takes the person away. Not for those whom `event` marks. */
  icon?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Somebody in a list of people. Who has moved to another messaging can't be opened. */
export function ContactListItem({
  contact,
  onPress,
  disabled = false,
  hideArrow,
  hideLocation = false,
  hideSpecialty = false,
  hideAccountTitle = false,
  messagingContext = false,
  event,
  icon,
  style,
}: Props) {
  const moved = !!contact.hasSecureMessaging;
  const isDisabled = moved || disabled;
  const isInactive = messagingContext && !contact.isConfirmed;
  const title = contact.isDoctor() && !hideAccountTitle ? `${t('dr')} ` : '';
  const role =
    (event?.isHost(contact) && t('event.ownerTitle')) ||
    (event?.ownershipTransferReceiver?.id === contact.id && t('event.ownershipTransferEnAttente'));
  return (
    <NavigableListItem
      disabled={isDisabled}
      hideArrow={hideArrow}
      onPress={onPress}
      control={role ? undefined : icon}
      style={style}
    >
      <AccountAvatar account={contact} size={40} inactive={moved || isInactive} />
      <RowText
        disabled={isDisabled}
        title={title + contact.displayName()}
        besideTitle={
          <>
            {isInactive && <AccountStatusTag type="inactive" />}
            {messagingContext && contact.isConfirmed && !contact.hasMessaging && (
              <AccountStatusTag type="noMessaging" />
            )}
            {moved && <AccountStatusTag type="betaMessaging" />}
          </>
        }
        subtitle={hideSpecialty ? undefined : contact.displayKindSpecialty()}
      >
        {role && <Text style={styles.role}>{role}</Text>}
        {!hideLocation && contact.hasLocation() && (
          <Text numberOfLines={1} style={styles.location}>
            {contact.displayLocation()}
          </Text>
        )}
      </RowText>
    </NavigableListItem>
  );
}

const styles = StyleSheet.create({
  role: { ...Fonts.small('medium'), color: Colors.royalBlue },
  location: { ...Fonts.small(), color: Colors.onSurface.secondary },
});
