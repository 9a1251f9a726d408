import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import { Attachment } from '../../../models/attachment';
import { DocumentAPI } from '../../documents/DocumentAPI';
import { doesLocalFileExists, downloadAttachment, openAttachment } from '../../documents/openAttachment';
import { watchView } from '../../navigation/watchView';
import { MonitoringAPI } from '../../reporting/analytics';
import { warnMessage } from '../../reporting/errorReporter';
import { getUserToken } from '../../session/authenticationState';
import { getSessionAccount } from '../../session/sessionState';
import { useSelector } from '../../store/hooks';
import { Colors, Fonts, Metrics } from '../../theme';
import { GlyphButton } from '../buttons/GlyphButton';
import { Touchable } from '../buttons/Touchable';
import { IconTolvix } from '../icons/glyphs';
import { LoadingOverlay } from '../overlays/Spinner';
import { sizeToHumanReadable } from './sizeToHumanReadable';

interface Props {
  attachment: Attachment;
  /** "meetingAttachment" leaves the size away. */
  variant?: 'meetingAttachment';
  borderRadius?: Pick<ViewStyle, 'borderRadius'>;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Shows a button that takes the file away. */
  onRemove?: (attachment: Attachment) => void;
}

/** An attached file. A tap opens it, once it has been downloaded. */
export function AttachmentListItem({ attachment, variant, borderRadius, disabled, style, onRemove }: Props) {
  const { open, opening } = useOpening(attachment);
  const isInView = useIsFocused();
  const { name, contentType, fileSize } = attachment;
  return (
    <View style={[styles.box, borderRadius]}>
      <Touchable disabled={disabled} onPress={open} style={[styles.file, style]}>
        <IconTolvix
          name={Attachment.iconOf(contentType)}
          color={Attachment.iconColorOf(contentType)}
          size={Metrics.icons.normal}
        />
        <View style={styles.texts}>
          <Text numberOfLines={1} ellipsizeMode="middle" style={styles.name}>
            {name}
          </Text>
          {variant !== 'meetingAttachment' && (
            <Text numberOfLines={1} style={Fonts.xsmall()}>
              {!!fileSize && sizeToHumanReadable(fileSize)}
            </Text>
          )}
        </View>
      </Touchable>
      {onRemove && (
        <GlyphButton
          name="close_circle"
          label={t('actions.remove')}
          color={Colors.linkBlue}
          onPress={() => onRemove(attachment)}
        />
      )}
      <LoadingOverlay visible={opening && isInView} />
    </View>
  );
}

function useOpening(attachment: Attachment) {
  const token = useSelector(getUserToken) ?? '';
  const accountId = useSelector(getSessionAccount)?.id ?? 0;
  const [opening, setOpening] = useState(false);

  const open = () => {
    setOpening(true);
    const close = () => setOpening(false);
    return openOrDownload(attachment, token, accountId, close).catch((error) => {
      warnMessage(error);
      close();
    });
  };
  return { open, opening };
}

/** Shows the file, which is downloaded unless it is there already. `close` is called when it has been closed again. */
async function openOrDownload(attachment: Attachment, token: string, accountId: number, close: () => void) {
  const count = () =>
    MonitoringAPI.addAnalyticsAction(token, 'open_attached_file', {
      section: 'messaging',
      attachment_id: attachment.id,
    });
  const path = attachment.localPath ?? '';
  if (await doesLocalFileExists(attachment)) return openAttachment(path, count, close);
  const id = attachment.attachmentId || attachment.id || 0;
  const isStillInView = watchView();
  const { url } = await DocumentAPI.fetchAttachment(token, accountId, id);
  if (url && isStillInView()) await downloadAttachment(path, url, count, close);
  else close();
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: Metrics.border.xxsmall,
    borderColor: Colors.hexToRGBA(Colors.linkBlue, 0.4),
    borderRadius: Metrics.radius.buttonCorners,
  },
  file: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.regularMargin,
    padding: Metrics.regularMargin,
  },
  texts: { flex: 1, gap: Metrics.hairlineMargin },
  name: { ...Fonts.small('medium'), color: Colors.linkBlue },
});
