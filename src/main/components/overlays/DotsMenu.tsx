import { t } from '../../../i18n';
import { Colors } from '../../theme';
import { GlyphButton } from '../buttons/GlyphButton';
import type { MenuOption } from './BottomMenuDialog';
import { useBottomSheet } from './useBottomSheet';

interface Props {
  /** What the options are about, where several menus stand below each other. */
  title?: string;
  onEdit?: () => void;
  onMove?: () => void;
  onDelete?: () => void;
  canDelete?: boolean;
  customOptions?: readonly MenuOption[];
  customOptionsFirst?: boolean;
  color?: string;
  disabled?: boolean;
}

/** The options in their fixed order: deleting is always the second. */
export function dotsMenuOptions(props: Omit<Props, 'title' | 'color' | 'disabled'>): MenuOption[] {
  const { onEdit, onMove, onDelete, canDelete, customOptions = [], customOptionsFirst } = props;
  const options: MenuOption[] = customOptionsFirst ? [...customOptions] : [];
  if (onEdit) options.push({ title: t('actions.edit'), icon: 'pen_full', onPress: onEdit });
  if (onMove) options.push({ title: t('actions.moveTo'), icon: 'folder', onPress: onMove });
  if (canDelete) options.splice(1, 0, { title: t('actions.delete'), icon: 'trash', onPress: onDelete });
  if (!customOptionsFirst) options.push(...customOptions);
  return [...options, { title: t('actions.cancel'), icon: 'close' }];
}

/** Three dots that open a menu of what can be done with the thing beside them. */
export function DotsMenu({ title, color = Colors.linkBlue, disabled, ...props }: Props) {
  const { openBottomSheet } = useBottomSheet({ title, options: dotsMenuOptions(props), withIcon: true });
  return (
    <GlyphButton
      name="more"
      label={[t('spoken.moreOptions'), title].filter(Boolean).join(': ')}
      color={color}
      disabled={disabled}
      glyphStyle={{ transform: [{ rotate: '90deg' }] }}
      onPress={openBottomSheet}
    />
  );
}
