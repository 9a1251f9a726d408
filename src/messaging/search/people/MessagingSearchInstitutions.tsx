import { t } from '../../../i18n';
import { getUserToken } from '../../../main/session/authenticationState';
import { useSelector } from '../../../main/store/hooks';
import { MessagingSearchAPI } from '../MessagingSearchAPI';
import { InstitutionCard } from './filterCards';
import { ActiveFilter, FilterSearch } from './filterSheets';
import type { FilterSheetProps } from './MessagingSearchFilterSelections';

/** Where an institution is chosen. That of a chosen department goes only with the department. */
export function MessagingSearchInstitutions({ filters, onChange, close }: FilterSheetProps) {
  const token = useSelector(getUserToken);
  const { group, institution } = filters;
  if (institution) {
    const warning = group ? 'institutionWithDepartment' : 'institution';
    return (
      <ActiveFilter
        title={t(`messaging.search.warnings.${warning}.title`)}
        text={t(`messaging.search.warnings.${warning}.text`)}
        onRemove={group ? undefined : () => onChange({})}
        onReset={group && (() => onChange({}))}
      >
        <InstitutionCard institution={institution} />
      </ActiveFilter>
    );
  }
  return (
    <FilterSearch
      fetch={(query, page) => MessagingSearchAPI.fetchInstitutions(token, { query, page })}
      renderCard={(item, query) => <InstitutionCard institution={item} query={query} />}
      emptyTitle={t('messaging.blankState.noInstitutions')}
      onChoose={(chosen) => {
        onChange({ group, institution: chosen });
        close();
      }}
    />
  );
}
