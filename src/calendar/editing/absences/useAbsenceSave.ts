import { useEffect, useEffectEvent, useId, useState } from 'react';
import { t } from '../../../i18n';
import { useIsOpen } from '../../../main/components/lifecycle/useIsOpen';
import { Alert } from '../../../main/components/overlays/Alert';
import { useClose } from '../../../main/navigation/useClose';
import { failureText } from '../../../main/rest/changes';
import type { RequestFailure } from '../../../main/rest/client';
import { latest } from '../../../main/rest/latest';
import { useDispatch } from '../../../main/store/hooks';
import { type AbsenceForm, addAbsence, getAskedGroups, validateAbsence } from './absenceForm';
import type { AbsenceValidation } from './absenceValidation';

function tell(failure: unknown, text: 'errorWhenValidatingAbsence' | 'errorWhenAddingAbsence') {
  const isInvalid = (failure as Partial<RequestFailure>).status === 400;
  Alert.alert(failureText(failure, t(isInvalid ? 'networkError' : `event.absence.${text}`)));
}

/** Asks the service what speaks against the absence after each change of its days and groups, and again before a save. */
export function useAbsenceSave(form: AbsenceForm) {
  const dispatch = useDispatch();
  const close = useClose();
  const formId = useId();
  const isOpen = useIsOpen();
  const [newCheck] = useState(latest);
  /** Absent until something could be checked. */
  const [validations, setValidations] = useState<AbsenceValidation[]>();
  const [saving, setSaving] = useState(false);
  const { startDate, endDate, groups } = form;
  const asked = getAskedGroups(form);

  const check = async () => {
    const isLatest = newCheck();
    if (!asked.some(({ currentSlots }) => currentSlots.length > 0)) {
      setValidations(undefined);
      return;
    }
    try {
      const found = await dispatch(validateAbsence(form));
      if (!isLatest()) return;
      setValidations(found);
      return found;
    } catch (failure) {
      if (!isLatest()) return;
      // What was found for other days or groups doesn't hold, and a save asks once more.
      setValidations([]);
      tell(failure, 'errorWhenValidatingAbsence');
    }
  };
  const checkChange = useEffectEvent(check);
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are what the answer depends on
  useEffect(() => {
    checkChange();
  }, [startDate, endDate, groups]);

  const save = async () => {
    const seen = new Set(validations?.map((validation) => JSON.stringify(validation)));
    setSaving(true);
    const checkAgain = async () => {
      const found = await check();
      // What is new has to be read first.
      return !!found?.every((validation) => !validation.isError && seen.has(JSON.stringify(validation)));
    };
    try {
      if (await dispatch(addAbsence(formId, form, checkAgain))) close();
      // Nobody reads there any more what speaks against it.
      else if (!isOpen()) Alert.alert(t('event.absence.errorWhenAddingAbsence'));
    } catch (failure) {
      tell(failure, 'errorWhenAddingAbsence');
    }
    setSaving(false);
  };

  const isAllowed =
    !!validations &&
    !validations.some(({ isError }) => isError) &&
    asked.every(({ currentSlots }) => currentSlots.length > 0);
  return { validations: validations ?? [], isAllowed, save, saving };
}
