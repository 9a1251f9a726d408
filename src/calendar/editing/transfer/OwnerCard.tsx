import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { NavigableListItem } from '../../../main/components/rows/NavigableListItem';
import { RowText } from '../../../main/components/rows/RowText';
import type { Account } from '../../../models/account';

/** Somebody who can take a meeting over. */
export function OwnerCard({ owner, onPress }: { owner: Account; onPress: () => void }) {
  return (
    <NavigableListItem onPress={onPress}>
      <AccountAvatar account={owner} size={40} inactive={!owner.isConfirmed} />
      <RowText title={owner.displayName()} subtitle={owner.hasSpecialty() ? owner.describeSpecialty() : undefined} />
    </NavigableListItem>
  );
}
