import { StyleSheet, Text, View } from 'react-native';
import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { FormattedTime } from '../../../main/components/dates/FormattedTime';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { Attachment } from '../../../models/attachment';
import type { ConversationMessage } from '../../conversations/conversationMessage';
import { AudioSlider } from './AudioSlider';

/** Who has recorded it and when, and a player for big thumbs. */
export function ExpandedAudioRecorder({
  message: { authorAccountInfo: author, createdAt },
  attachment: { url, duration },
}: {
  message: ConversationMessage;
  attachment: Attachment;
}) {
  return (
    <View style={styles.column}>
      {author && (
        <>
          <AccountAvatar account={author} size={Metrics.images.xl} showChipStatus inactive={!author.isConfirmed} />
          <Text style={styles.name}>{author.displayName()}</Text>
          <Text style={styles.help}>{author.displayKindSpecialty()}</Text>
        </>
      )}
      {createdAt && <FormattedTime time={createdAt} isLongFormat isUppercase style={styles.help} />}
      {url && <AudioSlider uri={url} duration={duration} />}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: Metrics.smallMargin, paddingVertical: Metrics.xlargeMargin, alignItems: 'center' },
  name: { ...Fonts.big('medium'), textAlign: 'center' },
  help: { ...Fonts.small(), color: Colors.onSurface.secondary, textAlign: 'center' },
});
