import type { ReactNode } from 'react';
import { BackButton } from '../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { useSelector } from '../../main/store/hooks';
import type { Group } from '../../models/group';
import { getGroupColor } from '../personal/personalCalendarState';

interface Props {
  title?: string;
  /** Of the shift: the header has its colour. */
  group?: Group;
  leftSection?: ReactNode;
  rightSection?: ReactNode;
}

/** Heads the screens of shifts and their trades. */
export function ShiftNavBar({ title, group, leftSection, rightSection }: Props) {
  const color = useSelector((state) => getGroupColor(state, group));
  return (
    <CustomizableSceneHeader
      color={color}
      leftSection={leftSection ?? <BackButton />}
      centerSection={title ? <HeaderTitle text={title} /> : undefined}
      rightSection={rightSection}
    />
  );
}
