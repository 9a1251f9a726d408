/*
 * Shows the files of a message as one scrolling list under a title, with a back button above.
 * Nothing is fetched here: whoever opens the route hands over the attachments themselves, and an
 * empty array leaves just the title.
 */
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { AttachmentListItem } from '../../../main/components/attachments/AttachmentListItem';
import { BackButton } from '../../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { useParams } from '../../../main/navigation/useParams';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { Attachment } from '../../../models/attachment';

/**
 * Merges the route into the shared RouteParams, so its name and params are known to the type
 * checker wherever that interface is used.
 */
declare module '../../../main/navigation/routes' {
  interface RouteParams {
    messageAttachments: { attachments: Attachment[] };
  }
}

/** Files of a message, below each other. */
export default function AttachmentListing() {
  // A file without an id is keyed by its position: the third one gets "2". An id of 0 is kept, as
  // ?? replaces only null and undefined.
  const { attachments } = useParams<'messageAttachments'>();
  return (
    <>
      <CustomizableSceneHeader leftSection={<BackButton />} />
      <FlatList
        data={attachments}
        keyExtractor={({ id }, index) => `${id ?? index}`}
        ListHeaderComponent={<Text style={styles.title}>{t('communications.attachments')}</Text>}
        renderItem={({ item }) => (
          <View style={styles.file}>
            <AttachmentListItem attachment={item} />
          </View>
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  title: {
    ...Fonts.sub(),
    color: Colors.disabled,
    padding: Metrics.xregularMargin,
    borderTopWidth: Metrics.border.tiny,
    borderBottomWidth: Metrics.border.tiny,
    borderColor: Colors.divider,
  },
  file: { paddingTop: Metrics.littleMargin, paddingHorizontal: Metrics.xregularMargin },
});
