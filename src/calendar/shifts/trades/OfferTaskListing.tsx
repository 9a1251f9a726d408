import { View } from 'react-native';
import { t } from '../../../i18n';
import { AnswerBar } from '../../../main/components/cards/AnswerBar';
import { Card } from '../../../main/components/cards/Card';
import { ApplicationStyles } from '../../../main/theme';
import type { Schedule } from '../../../models/trades/schedule';
import { confirmStep } from '../confirmStep';
import { ShiftDetailInformation } from '../detail/ShiftDetailInformation';
import { ResponderStatus } from './ShiftTradeDetailHeader';

interface Props {
  tasks: Schedule[];
  /** Says whether the user is free for each, for whoever may have to do them. */
  showCalendar?: boolean;
  /** Takes a task out of the offer; absent where that can't be done. */
  onRemove?: (task: Schedule) => void;
}

/** The tasks of a mass transfer. */
export function OfferTaskListing({ tasks, showCalendar = false, onRemove }: Props) {
  const title = t('trades.multiTransfer.removeTask.title');
  return tasks.map((task) => (
    <Card listed key={task.id}>
      <ShiftDetailInformation shift={task} showAssignedTo={false} />
      {showCalendar && <ResponderStatus shift={task} />}
      {onRemove && (
        <>
          <View style={ApplicationStyles.separator} />
          <AnswerBar
            answers={[
              {
                icon: 'remove',
                text: title,
                onPress: () =>
                  confirmStep(t('trades.multiTransfer.removeTask.confirmText'), title, () => onRemove(task)),
              },
            ]}
          />
        </>
      )}
    </Card>
  ));
}

export const getTaskCountText = ({ length: count }: Schedule[], areOffered: boolean) =>
  areOffered ? t('trades.tasksOfferedCount', { count }) : t('trades.tasksCount', { count });
