import { StyleSheet, Text, View } from 'react-native';
import { t } from '../i18n';
import { Touchable } from '../main/components/buttons/Touchable';
import { confirm } from '../main/components/overlays/confirm';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../main/theme';

interface Props {
  /** Explains what happens to what is in the trash. */
  messageInfo: string;
  /** Only with it can the trash be emptied. */
  actionLabel?: string;
  confirmMessageInfo: string;
  deleteAllTrashedContent: () => unknown;
}

/** Stands above what is in the trash, and empties it when the user is sure. */
export function MessagingListsEmptyTrashMessage({
  messageInfo,
  actionLabel,
  confirmMessageInfo,
  deleteAllTrashedContent,
}: Props) {
  const askFirst = () =>
    confirm({
      title: confirmMessageInfo,
      buttons: [
        { text: t('communications.delete'), icon: 'trash', onPress: deleteAllTrashedContent },
        { text: t('communications.cancel'), icon: 'close' },
      ],
    });
  return (
    <View style={styles.banner}>
      <Text numberOfLines={3} style={styles.text}>
        {messageInfo}
      </Text>
      {!!actionLabel && (
        <Touchable onPress={askFirst} style={styles.action}>
          <Text numberOfLines={1} style={styles.actionText}>
            {actionLabel.toUpperCase()}
          </Text>
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    ...ApplicationStyles.shadow.basic,
    minHeight: Metrics.bottomCollapsibleHeight,
    paddingTop: Metrics.smallMargin,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.conversationsListBannerBackground,
  },
  text: { ...Fonts.small(), lineHeight: 20 },
  action: { alignSelf: 'flex-end', justifyContent: 'center', minHeight: Metrics.button },
  actionText: { ...Fonts.small('medium'), color: Colors.linkBlue },
});
