import { Meeting } from '../../../models/meeting';
import { Schedule } from '../../../models/trades/schedule';
import { Absence } from '../absence';
import { PendingAssignment } from '../pendingAssignment';
import { canEdit, canRemove } from './eventRights';

const [me, other] = [{ id: 1 }, { id: 2 }] as Schedule['account'][];
const traded = { changeRequests: [{ id: 7 }] as unknown as Schedule['changeRequests'] };

test.each([
  ['a meeting of one’s own', new Meeting({ ownerAccountId: 1 }), true, true],
  ['a meeting of others', new Meeting({ ownerAccountId: 2 }), false, false],
  ['an own task', new Schedule({ account: me }), true, false],
  ['an own task that can be left', new Schedule({ account: me, unassignable: true }), true, true],
  ['the same while it is traded', new Schedule({ account: me, unassignable: true, ...traded }), false, false],
  ['a task of others', new Schedule({ account: other }), false, false],
  ['a task that was asked for', new PendingAssignment({ account: me }), true, false],
  ['an own absence', new Absence({ account: me }), false, true],
])('%s', (_, event, editable, removable) => {
  expect([canEdit(event, me), canRemove(event, me)]).toEqual([editable, removable]);
});
