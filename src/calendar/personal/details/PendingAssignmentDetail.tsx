import { useParams } from '../../../main/navigation/useParams';
import { PendingApprovalShift } from '../../shifts/PendingApprovalShift';
import { DefaultEventNavBar } from './DefaultEventNavBar';
import { useShownItem } from './useShownItem';

/** A task that the user asked for, until an administrator decides. */
export default function PendingAssignmentDetail() {
  const event = useShownItem(useParams<'pendingAssignmentDetail'>().event);
  return (
    <>
      <DefaultEventNavBar event={event} />
      <PendingApprovalShift event={event} />
    </>
  );
}
