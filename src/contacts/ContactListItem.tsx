import { StyleSheet, Text } from 'react-native';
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
  /** Marks who organises this meeting, and who has yet to say whether they take it over. */
  event?: Meeting;
  onPress?: () => void;
}

/** Somebody in a list of people. Who has moved to another messaging can't be opened. */
export function ContactListItem({ contact, event, onPress }: Props) {
  const moved = !!contact.hasSecureMessaging;
  const title = contact.isDoctor() ? `${t('dr')} ` : '';
  const role =
    (event?.isHost(contact) && t('event.ownerTitle')) ||
    (event?.ownershipTransferReceiver?.id === contact.id && t('event.ownershipTransferEnAttente'));
  return (
    <NavigableListItem disabled={moved} onPress={onPress}>
      <AccountAvatar account={contact} size={40} inactive={moved} />
      <RowText
        disabled={moved}
        title={title + contact.displayName()}
        besideTitle={moved && <AccountStatusTag type="betaMessaging" />}
        subtitle={contact.displayKindSpecialty()}
      >
        {role && <Text style={styles.role}>{role}</Text>}
        {contact.hasLocation() && (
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
