import { View } from 'react-native';
import type { Account } from '../../../models/account';
import type { ChangeRequestSummary } from '../../../models/trades/changeRequestSummary';
import type { Schedule } from '../../../models/trades/schedule';
import { ShiftDetailInformation } from '../detail/ShiftDetailInformation';

export interface ShiftTradeDetailProps {
  shift: Schedule;
  /** What was known of its trades before it was loaded. */
  changeRequestSummary?: ChangeRequestSummary;
  /** The shift on the other side of the trade, with its own trades. */
  scheduleEvent?: Schedule;
  trainees?: Account[];
}

/** A shift with what is asked, offered and answered. */
export function ShiftTradeDetail({ shift, trainees }: ShiftTradeDetailProps) {
  return (
    <View>
      <ShiftDetailInformation shift={shift} trainees={trainees} />
    </View>
  );
}
