import { type ReactElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '../../../i18n';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { Chip } from '../../../main/components/labels/Chip';
import { Backdrop } from '../../../main/components/overlays/Backdrop';
import { Colors, Metrics } from '../../../main/theme';
import type { Group } from '../../../models/group';
import type { Institution } from '../../../models/institution';
import { MessagingSearchGroups } from './MessagingSearchGroups';
import { MessagingSearchInstitutions } from './MessagingSearchInstitutions';

/** What narrows a search for people. */
export interface Filters {
  /** The user calls it a department. */
  group?: Group;
  institution?: Institution;
}

export const noFilters: Filters = {};

export interface FilterSheetProps {
  filters: Filters;
  onChange: (filters: Filters) => void;
  /** After a choice. What is taken back leaves the sheet open. */
  close: () => void;
}

export function MessagingSearchFilterSelections({ filters, onChange }: Omit<FilterSheetProps, 'close'>) {
  const { group, institution } = filters;
  return (
    <View style={styles.line}>
      <IconTolvix name="filter" size={Metrics.icons.small} color={Colors.wood} />
      <Filter
        text={group ? (group.acronym ?? '') : t('messaging.search.department', { count: 1 })}
        isChosen={!!group}
        title={t('messaging.search.byDepartment.title')}
        renderSheet={(close) => <MessagingSearchGroups filters={filters} onChange={onChange} close={close} />}
      />
      <Filter
        text={
          institution ? (institution.code ?? institution.shortestName) : t('messaging.search.institution', { count: 1 })
        }
        isChosen={!!institution}
        title={t('messaging.search.byInstitution.title')}
        renderSheet={(close) => <MessagingSearchInstitutions filters={filters} onChange={onChange} close={close} />}
      />
    </View>
  );
}

interface FilterProps {
  text: string;
  isChosen: boolean;
  title: string;
  renderSheet: (close: () => void) => ReactElement;
}

function Filter({ text, isChosen, title, renderSheet }: FilterProps) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <Chip
        text={text}
        height={30}
        selected={isChosen}
        onPress={() => setOpen(true)}
        style={!isChosen && styles.open}
      />
      <Backdrop visible={isOpen} title={title} content={renderSheet(close)} onClose={close} />
    </>
  );
}

const styles = StyleSheet.create({
  open: { backgroundColor: Colors.primary },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.smallerMargin,
    paddingVertical: Metrics.smallerMargin,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.primary,
  },
});
