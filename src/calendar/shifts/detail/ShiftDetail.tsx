import { ScrollView, StyleSheet, View } from 'react-native';
import { Card } from '../../../main/components/cards/Card';
import { openRoute } from '../../../main/navigation/NavigationService';
import { getRemoteTaskAvailable } from '../../../main/session/products';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles } from '../../../main/theme';
import type { Account } from '../../../models/account';
import type { Schedule } from '../../../models/trades/schedule';
import { ShiftDetailInformation } from './ShiftDetailInformation';
import { ShiftOptions } from './ShiftOptions';
import { ShiftToggleRemote } from './ShiftToggleRemote';
import { ShiftWritings } from './ShiftWritings';
import { TraineesSection } from './TraineesSection';

interface Props {
  shift: Schedule;
  /** Absent until they have been loaded. */
  trainees?: Account[];
}

/** A shift that isn't in any trade. */
export function ShiftDetail({ shift, trainees }: Props) {
  const me = useSelector(getSessionAccount);
  const canBeRemote = useSelector((state) => getRemoteTaskAvailable(state));
  return (
    <View style={styles.screen}>
      <ScrollView bounces={false}>
        <Card>
          <ShiftDetailInformation hideNoteAndComment shift={shift} trainees={trainees} />
          <View style={ApplicationStyles.separator} />
          {canBeRemote && <ShiftToggleRemote shift={shift} />}
          <ShiftWritings shift={shift} />
          {shift.hasResidents() && (
            <TraineesSection
              trainees={trainees}
              placeholderLength={shift.residents.length}
              onTraineePress={(account) => openRoute('calendarProfile', { account, group: shift.group })}
            />
          )}
        </Card>
      </ScrollView>
      {shift.transferable && shift.isAssignedTo(me) && <ShiftOptions shift={shift} />}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
