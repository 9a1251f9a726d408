import { t } from '../../../i18n';
import { getUserToken } from '../../../main/session/authenticationState';
import { useSelector } from '../../../main/store/hooks';
import { MessagingSearchAPI } from '../MessagingSearchAPI';
import { GroupCard } from './filterCards';
import { ActiveFilter, FilterSearch } from './filterSheets';
import type { FilterSheetProps } from './MessagingSearchFilterSelections';

/** Where a department is chosen, one of the institution that was chosen before. With it comes its institution. */
export function MessagingSearchGroups({ filters, onChange, close }: FilterSheetProps) {
  const token = useSelector(getUserToken);
  const { group, institution } = filters;
  if (group) {
    return (
      <ActiveFilter
        title={t('messaging.search.warnings.department.title')}
        text={t('messaging.search.warnings.department.text')}
        onRemove={() => onChange({ institution })}
        onReset={() => onChange({})}
      >
        <GroupCard group={group} />
      </ActiveFilter>
    );
  }
  return (
    <FilterSearch
      fetch={(query, page) =>
        MessagingSearchAPI.fetchGroups(token, { query, page, institutionIds: institution ? [institution.id] : [] })
      }
      renderCard={(item, query) => <GroupCard group={item} query={query} />}
      onChoose={(chosen) => {
        onChange({ group: chosen, institution: institution ?? chosen.institution });
        close();
      }}
    />
  );
}
