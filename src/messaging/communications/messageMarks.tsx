import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { GlyphButton } from '../../main/components/buttons/GlyphButton';
import { Icon } from '../../main/components/icons/Icon';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { Folder } from './folder';
import type { Message } from './message';

interface MarksProps {
  message: Message;
  /** Makes a button of the paperclip. */
  onOpenAttachments?: () => void;
}

/** That a message is urgent, and that it has attachments. */
export const MessageMarks = ({ message: { urgent, attachmentsCount }, onOpenAttachments }: MarksProps) => (
  <>
    {urgent && <Mark label={t('communications.isUrgent')} icon="error_full" color={Colors.redOrange} />}
    {attachmentsCount > 0 && !onOpenAttachments && (
      <Mark label={t('communications.attachments')} icon="paperclip" color={Colors.linkBlue} />
    )}
    {onOpenAttachments && (
      <GlyphButton
        name="paperclip"
        label={t('communications.attachments')}
        size={Metrics.icons.smaller}
        color={Colors.linkBlue}
        onPress={onOpenAttachments}
        style={styles.button}
      />
    )}
  </>
);

const Mark = ({ label, icon, color }: { label: string; icon: string; color: string }) => (
  <View role="img" aria-label={label}>
    <Icon iconName={icon} size={Metrics.icons.smaller} color={color} />
  </View>
);

export const FolderChips = ({ folders }: { folders: Folder[] }) =>
  folders.map(({ id, name }) => (
    <Text key={id} numberOfLines={1} style={styles.folder}>
      {name}
    </Text>
  ));

export const chip = {
  paddingVertical: Metrics.hairlineMargin,
  paddingHorizontal: Metrics.tightMargin,
  borderRadius: Metrics.radius.buttonCorners,
  backgroundColor: Colors.boldGrey,
};

const styles = StyleSheet.create({
  // It takes no more room than the mark.
  button: { margin: (Metrics.icons.smaller - Metrics.button) / 2 },
  folder: { ...Fonts.xxsmall(), ...chip, maxWidth: 64 },
});
