import { Account, type Availability } from '../../../models/account';
import { getAvailabilities } from './ParticipantListItem';

test.each<[string, boolean, Availability | undefined, string[]]>([
  ['free', true, undefined, ['Available']],
  ['busy, nobody says with what', false, undefined, []],
  ['an absence of another group is none of this one’s business', false, { absenceInOtherGroup: true }, ['Available']],
  ['an absence', false, { absenceInSameGroup: true, text: 'Holiday' }, ['Holiday']],
  [
    'a shift here and one elsewhere',
    false,
    { taskInOtherGroup: true, taskInSameGroup: true, text: 'Ward' },
    ['Other group', 'Ward'],
  ],
  ['something personal', false, { personalEvent: true, text: 'Dentist' }, ['Personal']],
])('%s', (_, isAvailable, availability, texts) => {
  expect(getAvailabilities(new Account({ isAvailable, availability })).map(([text]) => text)).toEqual(texts);
});
