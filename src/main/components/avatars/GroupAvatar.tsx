import type { Group } from '../../../models/group';
import { Colors } from '../../theme';
import { Avatar } from './Avatar';

/** By the kind of the group. */
const colors: Record<string, string> = {
  association: '#F5E49A',
  centre: '#E3B6B6',
  clinic: '#93CFC9',
  community: '#CCB6D6',
  department: '#AED6AB',
  hospital: '#B2BDDB',
};

interface Props {
  group: Group;
  inactive?: boolean;
  foregroundColor?: string;
  backgroundColor?: string;
  size?: number;
}

/** A group's initials on the colour of its kind. */
export function GroupAvatar({ group, inactive, foregroundColor, backgroundColor, size }: Props) {
  const kindColor = colors[group.kind ?? 'department'];
  return (
    <Avatar
      isGroup
      size={size}
      text={group.initials()}
      // White can't be read on these colours.
      textColor={foregroundColor ?? (kindColor && Colors.blackNight)}
      color={inactive ? Colors.hexToRGBA(Colors.disabled, 0.5) : (backgroundColor ?? kindColor)}
    />
  );
}
