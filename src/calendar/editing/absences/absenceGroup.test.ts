import moment from 'moment-timezone';
import { playService } from '../../../main/testing/service';
import { GroupAPI } from '../../groups/GroupAPI';
import { AbsenceGroup } from './absenceGroup';

const service = playService();

const vacation = { id: 1, text: 'Vacation', default: false };
const training = { id: 2, text: 'Training', default: true };
const slots = [{ mnemonic: 'morning' }, { mnemonic: 'afternoon' }];
const json = { id: 11, acronym: 'EMERG', absenceSlotKinds: slots, categories: [vacation, training] };

test('the service tells the groups with what is proposed in each, and the categories that all have', async () => {
  const other = { ...json, id: 12, categories: [{ id: 7, text: 'Vacation' }] };
  service.answers['GET api/v2/groups'] = { groups: [json, null, other], commonCategories: ['Vacation', 'Unknown'] };
  const { groups, commonCategories } = await GroupAPI.fetchGroups('token');
  expect(groups).toMatchObject([
    { id: 11, enabled: false, currentCategory: training, currentSlots: slots, restriction: 'both' },
    { id: 12, currentCategory: { id: 7 } },
  ]);
  expect(commonCategories).toEqual([vacation]);
  expect(groups[1]?.withCategory(commonCategories[0]).currentCategory?.id).toBe(7);
});

test.each([
  ['its first moment', '2026-03-03', '2026-03-10T00:00', true],
  ['its last moment', '2026-03-12T23:59', '2026-03-20', true],
  ['neither end', '2026-03-03', '2026-03-20', false],
])('locked days count when an absence touches them with %s', (_, start, end, isLocked) => {
  const range = { locked: true, startDate: '2026-03-10T00:00', endDate: '2026-03-12T23:59' };
  const group = AbsenceGroup.parse({ ...json, absenceDateRanges: [range] });
  expect(group.isPeriodLocked(moment(start), moment(end))).toBe(isLocked);
});
