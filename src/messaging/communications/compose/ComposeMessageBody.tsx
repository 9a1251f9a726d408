import type { ReactNode } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { t } from '../../../i18n';
import { AttachmentListItem } from '../../../main/components/attachments/AttachmentListItem';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Attachment } from '../../../models/attachment';

interface Props {
  text: string;
  attachments: Attachment[];
  autoFocus?: boolean;
  onChangeText: (text: string) => void;
  onRemove: (attachment: Attachment) => void;
  onFocus?: () => void;
  children?: ReactNode;
}

/** The message itself, with its files. */
export function ComposeMessageBody({ text, attachments, onRemove, children, ...field }: Props) {
  return (
    <View style={styles.body}>
      <TextInput
        {...field}
        multiline
        scrollEnabled={false}
        aria-label={t('communications.message')}
        placeholder={t('communications.message')}
        placeholderTextColor={Colors.onSurface.secondary}
        value={text}
        style={styles.field}
      />
      {attachments.map((attachment) => (
        <AttachmentListItem key={attachment.id} attachment={attachment} onRemove={onRemove} />
      ))}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  body: {
    flexGrow: 1,
    gap: Metrics.smallerMargin,
    padding: Metrics.xregularMargin,
    backgroundColor: Colors.primary,
  },
  // All the room below can be tapped to write.
  field: {
    ...ApplicationStyles.bareInput,
    ...ApplicationStyles.growingInput,
    ...Fonts.sub(),
    flexGrow: 1,
    minHeight: 120,
    lineHeight: 22,
    textAlignVertical: 'top',
  },
});
