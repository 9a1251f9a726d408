import { useState } from 'react';
import { View } from 'react-native';
import { t } from '../../../i18n';
import { SwitchRow } from '../../../main/components/inputs/SwitchRow';
import { LoadingOverlay } from '../../../main/components/overlays/Spinner';
import { ToastMessage } from '../../../main/components/overlays/ToastMessage';
import { warnMessage } from '../../../main/reporting/errorReporter';
import { sendChange } from '../../../main/rest/changes';
import { getUserToken } from '../../../main/session/authenticationState';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles } from '../../../main/theme';
import type { Schedule } from '../../../models/trades/schedule';
import { ShiftAPI } from '../ShiftAPI';

/** Says that the shift is done from elsewhere. Only its holder can change that. */
export function ShiftToggleRemote({ shift }: { shift: Schedule }) {
  const token = useSelector(getUserToken);
  const isMine = shift.isAssignedTo(useSelector(getSessionAccount));
  /** What was chosen counts until the shift has been loaded again. */
  const [chosen, choose] = useState({ shift, remote: !!shift.remote });
  const isRemote = chosen.shift === shift ? chosen.remote : !!shift.remote;
  const [saving, setSaving] = useState(false);
  const toggle = async (remote: boolean) => {
    setSaving(true);
    choose({ shift, remote });
    try {
      await sendChange(
        `shift ${shift.id} remote: ${remote}`,
        () => ShiftAPI.setShiftRemoteStatus(token, shift.id, remote),
        async () => !!(await ShiftAPI.fetchShiftDetail(token, shift.id)).remote === remote,
      );
    } catch (failure) {
      warnMessage(failure);
      choose({ shift, remote: !remote });
      ToastMessage({ text: t('networkError'), failure });
    }
    setSaving(false);
  };
  return (
    <>
      <SwitchRow label={t('trades.remote')} value={isRemote} disabled={!isMine} onValueChange={toggle} />
      <View style={ApplicationStyles.separator} />
      <LoadingOverlay visible={saving} />
    </>
  );
}
