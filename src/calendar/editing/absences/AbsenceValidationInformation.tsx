import { ScrollView, StyleSheet } from 'react-native';
import { t } from '../../../i18n';
import { ApplicationStyles, Colors } from '../../../main/theme';
import { AbsenceNotice } from './AbsenceNotice';
import type { AbsenceGroup } from './absenceGroup';
import { type AbsenceValidation, AbsenceValidationTypes } from './absenceValidation';

/** The notices that the verdicts make, none of them twice. Existing absences share one. */
export function describeValidations(validations: AbsenceValidation[], groups: AbsenceGroup[]) {
  const nameOf = ({ groupId }: AbsenceValidation) => groups.find(({ id }) => id === groupId)?.acronym ?? '';
  const notices = AbsenceValidationTypes.flatMap((type) => {
    const found = validations.filter((validation) => validation.type === type);
    if (type === 'duplicate_absences') {
      const names = [...new Set(found.map(nameOf))];
      const last = names.pop();
      if (last === undefined) return [];
      const title = names.length
        ? `${t('event.absence.validation.duplicateAbsences')} ${names.join(', ')} ${t('event.and')} ${last}.`
        : `${t('event.absence.validation.duplicateAbsence')} ${last}.`;
      return [{ isError: true, title, subtitle: t('event.absence.validation.modify') }];
    }
    return found.map((validation) => {
      const isError = type === 'blocking_limit_exceeded' || (type === 'limit_exceeded' && !validation.approvalRequired);
      return {
        isError,
        title: `${t('event.absence.validation.limitExceeded')} ${nameOf(validation)}`,
        subtitle: t(`event.absence.${isError ? 'prevent_request' : 'force_approval'}`),
      };
    });
  });
  return [...new Map(notices.map((notice) => [keyOf(notice), notice])).values()];
}

const keyOf = ({ title, subtitle }: { title: string; subtitle: string }) => `${title} ${subtitle}`;

interface Props {
  validations: AbsenceValidation[];
  groups: AbsenceGroup[];
}

/** What the service says about the absence, in view while one corrects it. */
export function AbsenceValidationInformation({ validations, groups }: Props) {
  if (!validations.length) return null;
  return (
    <ScrollView style={[ApplicationStyles.shadow.top, styles.panel]} contentContainerStyle={styles.notices}>
      {describeValidations(validations, groups).map((notice) => (
        <AbsenceNotice key={keyOf(notice)} {...notice} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // Many groups leave room for the form too.
  panel: { flexGrow: 0, flexShrink: 0, maxHeight: '40%', backgroundColor: Colors.divider },
  notices: { gap: 1 },
});
