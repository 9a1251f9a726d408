import { Fragment } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { t } from '../../../i18n';
import { BackButton } from '../../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { DrawerMenuItem } from '../../../main/components/rows/DrawerMenuItem';
import { SectionTitle } from '../../../main/components/rows/SectionTitle';
import { useClose } from '../../../main/navigation/useClose';
import { useUpToDate } from '../../../main/navigation/useUpToDate';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Metrics } from '../../../main/theme';
import type { Folder } from '../folder';
import { fetchMenuContextPane } from '../messagesMenuActions';
import { getFolders, getSelectedFilter, getSelectedFolder, messagesFilters, selectFilter } from '../messagesMenuState';

/** Which messages the mailbox shows: those of a kind, or of a folder. */
export default function MessagesFilter() {
  const dispatch = useDispatch();
  const close = useClose();
  const selectedFilter = useSelector(getSelectedFilter);
  const selectedFolder = useSelector(getSelectedFolder);
  const folders = useSelector(getFolders);
  useUpToDate(() => dispatch(fetchMenuContextPane()));

  const choose = (...choice: Parameters<typeof selectFilter>) => {
    dispatch(selectFilter(...choice));
    close();
  };
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text={t('communications.filterTitle')} />}
      />
      <ScrollView>
        <SectionTitle text={t('communications.communicationsTypes')} />
        {messagesFilters.map((filter) => (
          <Fragment key={filter}>
            <DrawerMenuItem
              subItem
              checkCircle
              label={t(`communications.types.${filter}`)}
              selected={!selectedFolder && filter === selectedFilter}
              onPress={() => choose(filter)}
            />
            <View style={ApplicationStyles.separator} />
          </Fragment>
        ))}
        {folders.length > 0 && <SectionTitle text={t('communications.folders')} />}
        {folders.map((folder) => (
          <Fragment key={folder.id}>
            <FolderRows folder={folder} selectedId={selectedFolder?.id} onSelect={(chosen) => choose('all', chosen)} />
            <View style={ApplicationStyles.separator} />
          </Fragment>
        ))}
      </ScrollView>
    </>
  );
}

interface FolderRowsProps {
  folder: Folder;
  selectedId?: number;
  onSelect: (folder: Folder) => void;
}

/** A folder, and set in below it those that it holds. */
function FolderRows({ folder, ...choice }: FolderRowsProps) {
  return (
    <>
      <DrawerMenuItem
        subItem
        checkCircle
        label={folder.name ?? ''}
        selected={folder.id === choice.selectedId}
        onPress={() => choice.onSelect(folder)}
      />
      <View style={styles.inner}>
        {folder.children.map((child) => (
          <FolderRows key={child.id} folder={child} {...choice} />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({ inner: { marginLeft: Metrics.largeMargin } });
