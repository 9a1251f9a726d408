import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { CircleButton } from '../../../main/components/buttons/CircleButton';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { ListCell } from '../../../main/components/lists/ListCell';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Account } from '../../../models/account';

export const SELECTION_HEIGHT = 104;

interface Props {
  members: Account[];
  maxAccountsSelectable: number;
  onAvatarPress: (account: Account) => void;
  onSubmitPress: () => void;
}

/** Those who are chosen, and the button that confirms them. */
export function MessagingMembersSelection({ members, maxAccountsSelectable, onAvatarPress, onSubmitPress }: Props) {
  const viewer = useSelector(getSessionAccount);
  const list = useRef<FlashListRef<Account>>(null);
  const title = t('messaging.addingMembers.selectedMembers').toLowerCase();
  return (
    <View style={styles.panel}>
      <View style={styles.members}>
        <Text style={styles.title}>{`${members.length}/${maxAccountsSelectable} ${title}`}</Text>
        <FlashList
          ref={list}
          horizontal
          CellRendererComponent={ListCell}
          data={members}
          keyExtractor={({ id }) => `${id}`}
          showsHorizontalScrollIndicator={false}
          onContentSizeChange={() => list.current?.scrollToEnd({ animated: true })}
          renderItem={({ item }) => (
            <Member account={item} onRemove={item.id === viewer?.id ? undefined : () => onAvatarPress(item)} />
          )}
        />
      </View>
      <CircleButton
        icon={{ name: 'check_bold', color: Colors.primary }}
        label={t('actions.confirm')}
        color={Colors.linkBlue}
        onPress={onSubmitPress}
      />
    </View>
  );
}

function Member({ account, onRemove }: { account: Account; onRemove?: () => void }) {
  return (
    <Touchable
      disabled={!onRemove}
      aria-label={onRemove ? `${t('actions.remove')} ${account.displayName()}` : account.displayName()}
      onPress={onRemove}
      style={styles.member}
    >
      <AccountAvatar account={account} size={40} />
      {onRemove && (
        <View style={styles.remove}>
          <IconTolvix name="close" size={8} color={Colors.primary} />
        </View>
      )}
      <Text numberOfLines={1} style={styles.name}>
        {account.shortName()}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  panel: {
    ...ApplicationStyles.shadow.top,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.littleMargin,
    height: SELECTION_HEIGHT,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.primary,
  },
  members: { flex: 1, height: 88, gap: Metrics.smallerMargin },
  title: Fonts.small('medium'),
  member: { width: 56, alignItems: 'center' },
  remove: {
    position: 'absolute',
    top: 0,
    right: 4,
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: Colors.nightSky,
  },
  name: { ...Fonts.xsmall(), maxWidth: '100%', marginTop: Metrics.tightMargin },
});
