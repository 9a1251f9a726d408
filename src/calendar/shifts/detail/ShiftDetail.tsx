import { ScrollView } from 'react-native';
import type { Account } from '../../../models/account';
import type { Schedule } from '../../../models/trades/schedule';
import { ShiftDetailInformation } from './ShiftDetailInformation';

interface Props {
  shift: Schedule;
  /** Absent until they have been loaded. */
  trainees?: Account[];
}

/** A shift that isn't in any trade. */
export function ShiftDetail({ shift, trainees }: Props) {
  return (
    <ScrollView bounces={false}>
      <ShiftDetailInformation shift={shift} trainees={trainees} hideNoteAndComment />
    </ScrollView>
  );
}
