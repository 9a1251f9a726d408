import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '../../../i18n';
import { ignoreLateTaps } from '../../../main/components/buttons/useTap';
import { Card } from '../../../main/components/cards/Card';
import { LoadingFailed } from '../../../main/components/notices/blankSlates';
import { SnackBar } from '../../../main/components/overlays/SnackBar';
import { ToastMessage } from '../../../main/components/overlays/ToastMessage';
import { PlaceholderRows } from '../../../main/components/rows/PlaceholderRows';
import { useParams } from '../../../main/navigation/useParams';
import { getUserToken } from '../../../main/session/authenticationState';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors } from '../../../main/theme';
import { Account } from '../../../models/account';
import type { Schedule } from '../../../models/trades/schedule';
import { ShiftAPI } from '../ShiftAPI';
import { ShiftNavBar } from '../ShiftNavBar';
import { closeShift } from '../shiftActions';
import { ShiftTradeDetail } from '../trades/ShiftTradeDetail';
import { TradeHost } from '../trades/TradeHost';
import { getTradeTitle } from '../trades/tradeVariants';
import { ShiftDetail } from './ShiftDetail';
import { ShiftDetailButtons } from './ShiftDetailButtons';
import { ShiftDetailInformation } from './ShiftDetailInformation';
import { useShift } from './useShift';
import { useShiftHost } from './useShiftHost';

/** A shift with its trades: at once what the calendar knows of it, then everything. */
export default function Shift() {
  const { shift: opened } = useParams<'shift'>();
  const { shift, state, load, keep } = useShift(opened);
  const me = useSelector(getSessionAccount);
  const company = useCompany(shift, state === 'loaded');
  const isTraded = shift.changeRequests.length > 0;
  const host = useShiftHost(shift);
  useLeavingWhenLost(shift, state === 'loaded', host.close);

  const dispatch = useDispatch();
  useEffect(() => () => dispatch(closeShift(opened.id)), [dispatch, opened.id]);

  return (
    <TradeHost {...host} shifts={state === 'loaded' ? [shift] : []} keep={keep}>
      <ShiftNavBar
        title={getTradeTitle(shift, me) ?? shift.group?.acronym}
        group={shift.group}
        rightSection={state === 'loaded' && <ShiftDetailButtons shift={shift} onUpdated={load} />}
      />
      <View style={styles.body}>
        {state !== 'loaded' && (
          <>
            {/* A link knows little more than the id. */}
            {shift.name && (
              <Card>
                <ShiftDetailInformation shift={shift} />
              </Card>
            )}
            {state === 'failed' ? <LoadingFailed onRetry={load} /> : <PlaceholderRows count={2} avatarSize={0} />}
          </>
        )}
        {state === 'loaded' && !isTraded && <ShiftDetail shift={shift} trainees={company.trainees} />}
        {state === 'loaded' && isTraded && <ShiftTradeDetail shift={shift} {...company} />}
      </View>
    </TradeHost>
  );
}

/** Leads back once it has been decided that the user doesn't have the shift: nothing here would say so. */
function useLeavingWhenLost(shift: Schedule, isLoaded: boolean, close: () => void) {
  const me = useSelector(getSessionAccount);
  /** As a load has told it: a link names its reader as the holder of any shift. */
  const hadId = useRef<number>(undefined);
  const follow = useEffectEvent(() => {
    if (!isLoaded) return;
    const isPromised = shift.agreedRequests.some((request) => Account.areEquals(request.getRequestRecipient(), me));
    if (shift.isAssignedTo(me) || isPromised) hadId.current = shift.id;
    else if (hadId.current === shift.id) {
      ignoreLateTaps();
      close();
      SnackBar.show({ text: t('trades.shiftChanged'), hasButton: false });
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each load is looked at once
  useEffect(() => follow(), [shift, isLoaded]);
}

interface Company {
  trainees?: Account[];
  scheduleEvent?: Schedule;
}

/** The trainees on a shift, and the shift on the other side of its trade. */
function useCompany(shift: Schedule, isWhole: boolean) {
  const token = useSelector(getUserToken);
  const [company, setCompany] = useState<Company>({});
  const tellOfFailure = useEffectEvent((name: keyof Company, ios: boolean) => {
    // Nobody has asked for them once more.
    if (!company[name]) ToastMessage({ text: t('networkError'), ios });
  });
  useEffect(() => {
    if (!isWhole) return;
    let isShown = true;
    const load = <Name extends keyof Company>(name: Name, request: Promise<Company[Name]>, ios: boolean) =>
      request.then(
        (answer) => isShown && setCompany((held) => ({ ...held, [name]: answer })),
        () => isShown && tellOfFailure(name, ios),
      );
    const otherId = shift.scheduleEventIdOfTask;
    // While nothing is proposed in return, it is the shift itself.
    if (otherId && otherId !== shift.id) load('scheduleEvent', ShiftAPI.fetchShiftDetail(token, otherId), false);
    if (shift.hasResidents()) load('trainees', ShiftAPI.fetchTrainees(token, shift), true);
    return () => {
      isShown = false;
    };
  }, [token, shift, isWhole]);
  return company;
}

const styles = StyleSheet.create({
  body: { flex: 1, backgroundColor: Colors.paleBlueBackground },
});
