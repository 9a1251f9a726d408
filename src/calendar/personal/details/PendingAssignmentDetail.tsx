import { useRoute } from '@react-navigation/native';
import type { ParamsOf } from '../../../main/navigation/routes';
import { PendingApprovalShift } from '../../shifts/PendingApprovalShift';
import { DefaultEventNavBar } from './DefaultEventNavBar';

/** A task that the user asked for, until an administrator decides. */
export default function PendingAssignmentDetail() {
  const { event } = useRoute().params as ParamsOf<'pendingAssignmentDetail'>;
  return (
    <>
      <DefaultEventNavBar event={event} />
      <PendingApprovalShift event={event} />
    </>
  );
}
