/*
 * Sets out avatars, message statuses, badges, tags, chips and labels in the states they can take,
 * so that they can be compared side by side. It keeps no state: accounts and groups come from
 * shared samples, and variants are derived from them with set while rendering. Handlers do
 * nothing, as only the look matters here.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '../i18n';
import { AccountAvatar } from '../main/components/avatars/AccountAvatar';
import { Avatar } from '../main/components/avatars/Avatar';
import { GroupAvatar } from '../main/components/avatars/GroupAvatar';
import { IconTolvix } from '../main/components/icons/glyphs';
import { AccountStatusTag } from '../main/components/labels/AccountStatusTag';
import { Chip } from '../main/components/labels/Chip';
import { CoordinatesListItemTag } from '../main/components/labels/CoordinatesListItemTag';
import { IconizedLabel, TolvaneIconizedLabel } from '../main/components/SharedComponents';
import { Badge } from '../main/components/tabs/Badge';
import { Colors, Metrics } from '../main/theme';
import { MessagingAvatars } from '../messaging/MessagingAvatars';
import { MessagingStatus } from '../messaging/MessagingStatus';
import { cardiology, emergency, west } from '../models/examples';
import { GalleryPage, Specimen } from './GalleryPage';
import { people, picture } from './people';

/**
 * Chips are given this handler so that they draw their delete or press variant; a tap changes
 * nothing.
 */
const nothing = () => {};

export function AvatarsPage() {
  // Two sample people serve most specimens: the second for avatars at each size and for invited
  // chips, the first for the picture, the colours and the badges.
  const [first, second] = people;
  // Indexing may give undefined as far as the types know. After this check both are known to be
  // accounts, and calls such as first.displayName() need no further guard.
  if (!first || !second) return null;
  // The conversation avatars get one account fewer than accountsCount: a count of 1 passes an
  // empty list, 3 passes two people, and 104 passes at most 103, so as many as the samples hold.
  // The number and the list therefore disagree on purpose for large counts. In the row of colours,
  // the index in Colors.avatar becomes the account's id, giving 0, 1, 2 and so on, while the
  // colour itself is the React key and so has to be unique in the palette. Badge counts of 9 and
  // 10 show the step from one digit to two.
  return (
    <GalleryPage title="Avatars, labels">
      <Specimen name="People" inset>
        <View style={styles.line}>
          {[24, 32, 40, 60].map((size) => (
            <AccountAvatar key={size} account={second} size={size} showChipStatus />
          ))}
          {[24, 32, 40, 60].map((size) => (
            <AccountAvatar key={size} account={first.set('profilePictureUrl', picture)} size={size} showChipStatus />
          ))}
        </View>
        <View style={styles.line}>
          {Colors.avatar.map((color, id) => (
            <AccountAvatar key={color} account={first.set('id', id)} />
          ))}
        </View>
        <View style={styles.line}>
          <AccountAvatar account={first} size={40} inactive />
          <Avatar defaultAvatar size={40} />
          <AccountAvatar account={first} size={40} renderBadge={() => <Badge notificationsCount={3} />} />
          <AccountAvatar
            account={first}
            size={40}
            badgePosition="bottom"
            renderBadge={() => <IconTolvix name="check_circle_full" size={16} color={Colors.aquaGreen} />}
          />
        </View>
      </Specimen>
      <Specimen name="Groups" inset>
        <View style={styles.line}>
          {['association', 'centre', 'clinic', 'community', 'department', 'hospital', 'ward'].map((kind) => (
            <GroupAvatar key={kind} group={emergency.set('kind', kind)} size={40} />
          ))}
          <GroupAvatar group={cardiology} inactive />
          <GroupAvatar group={west} />
        </View>
      </Specimen>
      <Specimen name="Conversations" inset>
        <View style={styles.line}>
          {[1, 2, 3, 4, 5, 8, 104].map((count) => (
            <MessagingAvatars key={count} accounts={people.slice(0, count - 1)} accountsCount={count} />
          ))}
          <MessagingAvatars isSelected />
          {(['failure', 'sending', 'unread', 'partial', 'complete'] as const).map((status) => (
            <MessagingStatus key={status} status={status} />
          ))}
        </View>
      </Specimen>
      <Specimen name="Badges" inset>
        <View style={styles.line}>
          {[0, 1, 9, 10].map((count) => (
            <View key={count} style={styles.badge}>
              <Badge notificationsCount={count} />
            </View>
          ))}
        </View>
      </Specimen>
      <Specimen name="Tags" inset>
        <View style={styles.line}>
          <AccountStatusTag type="inactive" />
          <AccountStatusTag type="noMessaging" />
          <AccountStatusTag type="betaMessaging" />
          <CoordinatesListItemTag tag={t('public')} />
        </View>
      </Specimen>
      <Specimen name="Chips" inset>
        <Chip selected text={first.displayName()} onDelete={nothing} />
        <Chip selected text={first.displayName()} onPress={nothing} onDelete={nothing} />
        <Chip selected text={`${people[2]?.displayName()}, ${people[2]?.displayName()}`} onDelete={nothing} />
        <Chip selected isAlreadyInvited text={second.displayName()} />
        <Chip isAlreadyInvited text={second.displayName()} />
      </Specimen>
      <Specimen name="Labels with a pictogram" inset>
        <TolvaneIconizedLabel
          icon={{ name: 'check_circle', color: Colors.aquaGreen }}
          label={{ text: t('calendar.event.accept'), style: { color: Colors.aquaGreen } }}
        />
        <TolvaneIconizedLabel icon={{ name: 'visible' }} label={{ text: t('messaging.thread.visibleToYouOnly') }} />
        <IconizedLabel icon="gear_16x16" iconColor={Colors.wood} label={t('sceneHeaderTitle.more')} />
      </Specimen>
    </GalleryPage>
  );
}

/**
 * Lines wrap, so a row of samples that is too wide for a phone continues below instead of being
 * cut off. The pale square gives each badge a visible box to sit in, even when its count is 0.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Metrics.smallMargin },
  badge: { width: 30, height: 30, borderRadius: 4, backgroundColor: Colors.paleBlue },
});
