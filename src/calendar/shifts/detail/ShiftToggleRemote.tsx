import { useState } from 'react';
import { View } from 'react-native';
import { t } from '../../../i18n';
import { SwitchRow } from '../../../main/components/inputs/SwitchRow';
import { LoadingOverlay } from '../../../main/components/overlays/Spinner';
import { ToastMessage } from '../../../main/components/overlays/ToastMessage';
import { warnMessage } from '../../../main/reporting/errorReporter';
import { sendChange } from '../../../main/rest/changes';
import { getUserToken } from '../../../main/session/authenticationState';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles } from '../../../main/theme';
import type { Schedule } from '../../../models/trades/schedule';
import { ShiftAPI } from '../ShiftAPI';

/** Says that the shift is done from elsewhere. */
export function ShiftToggleRemote({ shift }: { shift: Schedule }) {
  const token = useSelector(getUserToken);
  const [isRemote, setRemote] = useState(!!shift.remote);
  const [saving, setSaving] = useState(false);
  const toggle = async (remote: boolean) => {
    setSaving(true);
    setRemote(remote);
    try {
      await sendChange(
        `shift remote ${shift.id} ${remote}`,
        () => ShiftAPI.setShiftRemoteStatus(token, shift.id, remote),
        async () => !!(await ShiftAPI.fetchShiftDetail(token, shift.id)).remote === remote,
      );
    } catch (failure) {
      warnMessage(failure);
      setRemote(!remote);
      ToastMessage({ text: t('networkError') });
    }
    setSaving(false);
  };
  return (
    <>
      <SwitchRow label={t('trades.remote')} value={isRemote} onValueChange={toggle} />
      <View style={ApplicationStyles.separator} />
      <LoadingOverlay visible={saving} />
    </>
  );
}
