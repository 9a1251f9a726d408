import { StyleSheet, Text, View } from 'react-native';
import { useStore } from 'react-redux';
import type { RootState } from '../app/store';
import { t } from '../i18n';
import { Touchable } from '../main/components/buttons/Touchable';
import { confirm } from '../main/components/overlays/confirm';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../main/theme';
import type { SeenTrash } from './seenTrash';

interface Props {
  /** Explains what happens to what is in the trash. */
  messageInfo: string;
  /** Only with it can the trash be emptied. */
  actionLabel?: string;
  getTrash: (state: RootState) => SeenTrash;
  question: (count: number) => string;
  /** Given what the question was about. */
  deleteAllTrashedContent: (seen: SeenTrash) => unknown;
}

/** Stands above what is in the trash, and empties it when the user is sure. */
export function MessagingListsEmptyTrashMessage({
  messageInfo,
  actionLabel,
  getTrash,
  question,
  deleteAllTrashedContent,
}: Props) {
  const store = useStore<RootState>();
  const askFirst = () => {
    const seen = getTrash(store.getState());
    confirm({
      title: question(seen.count),
      buttons: [
        { text: t('communications.delete'), icon: 'trash', onPress: () => deleteAllTrashedContent(seen) },
        { text: t('communications.cancel'), icon: 'close' },
      ],
    });
  };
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
