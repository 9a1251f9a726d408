import { playService, signedInStore } from '../../../main/testing/service';
import { ana, ben, meetingJson } from '../../../models/examples';
import { Meeting } from '../../../models/meeting';
import { updateOwnershipTransfer } from './ownershipTransferActions';

const service = playService();
const meeting = Meeting.parse(meetingJson);
const ofAna = { ...meetingJson, ownerAccountId: ana.id };
const ofBen = { ...meetingJson, ownerAccountId: ben.id };

test.each([
  ['an offer that was taken back', 'cancel', ofAna, true],
  ['one that the colleague has accepted first', 'cancel', ofBen, 'fails'],
  ['one that is still there', 'cancel', { ...ofAna, pendingOwnershipTransfer: true }, 'fails'],
  ['one that was declined by a guest', 'refuse', ofBen, true],
  ['one that was declined by somebody else', 'refuse', 403, false],
  ['one that was accepted', 'accept', ofAna, true],
  ['one that was taken back before', 'accept', 403, 'fails'],
] as const)('the end of a transfer without an answer is looked up: %s', async (_, action, now, canRead) => {
  const path = `api/v2/meeting_events/${meeting.id}`;
  service.answers = { [`PATCH ${path}/ownership_transfer`]: 'lost', [`GET ${path}`]: now };
  const end = signedInStore().dispatch(updateOwnershipTransfer(meeting, action));
  if (canRead === 'fails') await expect(end).rejects.toThrow();
  else expect(await end).toBe(canRead);
});
