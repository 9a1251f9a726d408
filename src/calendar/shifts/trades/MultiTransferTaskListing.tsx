import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useClose } from '../../../main/navigation/useClose';
import { useParams } from '../../../main/navigation/useParams';
import { Outdated } from '../../../main/rest/changes';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { Colors, Metrics } from '../../../main/theme';
import type { Schedule } from '../../../models/trades/schedule';
import { useShiftHost } from '../detail/useShiftHost';
import { ShiftNavBar } from '../ShiftNavBar';
import { removeTask } from './answerActions';
import { ShiftAssignee } from './MultiChangeRequestsGroupCard';
import { getTaskCountText, OfferTaskListing } from './OfferTaskListing';
import { GroupTitle } from './ShiftTradeDetailHeader';
import { TradeHost, useTradeSteps } from './TradeHost';

/** The tasks of a mass transfer, which its initiator can take out of it until one is left. */
export default function MultiTransferTaskListing() {
  const { shift } = useParams<'multiTransferTaskListing'>();
  // The shift itself may be taken out: then it knows nothing of the others any more.
  const [tasks, setTasks] = useState(shift.offerTasks);
  const isMine = shift.isAssignedTo(useSelector(getSessionAccount));
  const isOffering = isMine && !shift.agreedRequests.length;
  const drop = (task: Schedule) => setTasks((held) => held.filter((other) => !other.is(task)));
  return (
    <TradeHost {...useShiftHost(shift)}>
      <ShiftNavBar title={getTaskCountText(tasks, isOffering)} group={shift.group} />
      <ScrollView style={styles.area} contentContainerStyle={styles.content}>
        {isMine ? <GroupTitle shift={shift} /> : <ShiftAssignee hideInitiator shift={shift} />}
        <Tasks tasks={tasks} onRemoved={isOffering && tasks.length > 1 ? drop : undefined} />
      </ScrollView>
    </TradeHost>
  );
}

interface TasksProps {
  tasks: Schedule[];
  onRemoved?: (task: Schedule) => void;
}

function Tasks({ tasks, onRemoved }: TasksProps) {
  const { take } = useTradeSteps();
  const close = useClose();
  const remove = (task: Schedule) =>
    take(undefined, async (dispatch) => {
      await dispatch(removeTask(task)).catch((failure) => {
        // What has become of the tasks is shown by the screen below.
        if (failure instanceof Outdated) close();
        throw failure;
      });
      onRemoved?.(task);
      return undefined;
    });
  return <OfferTaskListing tasks={tasks} onRemove={onRemoved && remove} />;
}

const styles = StyleSheet.create({
  area: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  content: { paddingBottom: Metrics.largerMargin },
});
