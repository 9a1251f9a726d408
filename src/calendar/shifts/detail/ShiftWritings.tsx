import { t } from '../../../i18n';
import { Metrics } from '../../../main/theme';
import type { Schedule } from '../../../models/trades/schedule';
import { CommentSection } from '../../personal/details/CommentSection';

/** What was written about the shift, and about the place that it fills. */
export function ShiftWritings({ shift: { comment, note } }: { shift: Schedule }) {
  return (
    <>
      {!!comment && (
        <CommentSection
          hideSubTitle
          title={t('trades.assignmentComment')}
          iconSize={Metrics.icons.tiny}
          comment={comment}
        />
      )}
      {!!note && (
        <CommentSection
          hideSubTitle
          title={t('trades.taskNote')}
          icon="note"
          iconSize={Metrics.icons.tiny}
          comment={note}
        />
      )}
    </>
  );
}
