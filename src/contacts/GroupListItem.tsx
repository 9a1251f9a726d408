import type { ReactNode } from 'react';
import { t } from '../i18n';
import { GroupAvatar } from '../main/components/avatars/GroupAvatar';
import { AccountStatusTag } from '../main/components/labels/AccountStatusTag';
import { NavigableListItem } from '../main/components/rows/NavigableListItem';
import { RowText } from '../main/components/rows/RowText';
import type { Group } from '../models/group';

interface Props {
  group: Group;
  onGroupPress?: (group: Group) => void;
  disabled?: boolean;
  hideArrow?: boolean;
  /** Tags a group that can't be written to. */
  messagingContext?: boolean;
  showMembersCount?: boolean;
  /** A button at the end, such as one that takes the group away. */
  icon?: ReactNode;
}

/** A group in a list. Its institution tells it from others of the same short name. */
export function GroupListItem({
  group,
  onGroupPress,
  disabled = false,
  hideArrow,
  messagingContext = false,
  showMembersCount = false,
  icon,
}: Props) {
  const moved = !!group.hasSecureMessaging;
  const isDisabled = moved || disabled;
  return (
    <NavigableListItem
      disabled={isDisabled}
      hideArrow={hideArrow}
      onPress={onGroupPress && (() => onGroupPress(group))}
      control={icon}
    >
      <GroupAvatar group={group} size={40} inactive={moved} />
      <RowText
        disabled={isDisabled}
        title={group.acronym ?? ''}
        besideTitle={
          <>
            {messagingContext && !group.hasMessaging && <AccountStatusTag type="noMessaging" />}
            {moved && <AccountStatusTag type="betaMessaging" />}
          </>
        }
        subtitle={[showMembersCount && describeMembers(group), group.institution?.name].filter(Boolean).join(' · ')}
      />
    </NavigableListItem>
  );
}

/** How many members there are and, inside a distribution list, how many of them it reaches. */
export function describeMembers({ membersCount = 0, selectedAccountsCount }: Group) {
  return selectedAccountsCount
    ? t('communications.membersOf', { count: selectedAccountsCount, base: membersCount })
    : t('communications.members', { count: membersCount });
}
