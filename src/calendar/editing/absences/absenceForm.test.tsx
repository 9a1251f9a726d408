import { act, renderHook, waitFor } from '@testing-library/react-native';
import moment from 'moment-timezone';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { setLanguage } from '../../../i18n';
import { Alert } from '../../../main/components/overlays/Alert';
import { playService, signedInStore } from '../../../main/testing/service';
import { describeValidations } from './AbsenceValidationInformation';
import { type AbsenceForm, forAllGroups, getAskedGroups } from './absenceForm';
import { AbsenceGroup } from './absenceGroup';
import { AbsenceValidation } from './absenceValidation';
import { useAbsenceSave } from './useAbsenceSave';

const mockClose = jest.fn();
jest.mock('../../../main/navigation/useClose', () => ({ useClose: () => mockClose }));

const service = playService();
beforeEach(() => {
  setLanguage('en');
  mockClose.mockClear();
});

const [vacation, training] = ['Vacation', 'Training'].map((text, index) => ({ id: index + 1, text }));
const slots = [{ mnemonic: 'morning' }, { mnemonic: 'night' }];
const locked = { locked: true, startDate: '2026-03-10T00:00', endDate: '2026-03-12T23:59' };
const groupOf = (id: number, acronym: string, json = {}) =>
  AbsenceGroup.parse({ id, acronym, absenceSlotKinds: slots, categories: [vacation, training], ...json });
const card = groupOf(12, 'CARD');
const emerg = groupOf(11, 'EMERG', {
  categories: [
    { ...vacation, id: 7 },
    { ...training, id: 8, default: true },
  ],
  absenceDateRanges: [locked],
  invalidChangeRequestBehavior: 'prevent_request',
});

const formOf = (groups: AbsenceGroup[], day = '2026-03-03'): AbsenceForm => ({
  startDate: moment(day),
  endDate: moment(day),
  groups,
  allGroupsEnabled: false,
  comment: '',
});
const on = (group: AbsenceGroup) => group.set('enabled', true);

test('the category shown for all groups is the one that each sends', () => {
  const chosen = (groups: AbsenceGroup[]) =>
    forAllGroups(groups, card.categories, true).map(({ currentCategory }) => currentCategory?.id);
  expect(chosen([card, emerg])).toEqual([1, 7]);
  expect(chosen([emerg, card])).toEqual([8, 2]);
});

test('a group asks for nothing while its days are closed', () => {
  const groups = [on(card), on(emerg)];
  expect(getAskedGroups(formOf(groups, '2026-03-11'))).toEqual([groups[0]]);
  expect(getAskedGroups(formOf(groups))).toEqual(groups);
});

test('existing absences share a notice after those of limits that need approval, and none comes twice', () => {
  const radio = groupOf(14, 'RADIO');
  const found = [
    { groupId: 11, type: 'duplicate_absences', isError: true },
    { groupId: 12, type: 'duplicate_absences', isError: true },
    { groupId: 14, type: 'duplicate_absences', isError: true },
    { groupId: 12, type: 'limit_exceeded', approvalRequired: true },
    { groupId: 11, type: 'limit_exceeded', isError: true },
    { groupId: 14, type: 'approval_limit_exceeded', approvalRequired: true },
    { groupId: 14, type: 'approval_limit_exceeded', approvalRequired: true, startDate: '2026-03-04' },
    { groupId: 14, type: 'duplicate_absences', isError: true, startDate: '2026-03-04' },
  ];
  const notices = describeValidations(found.map(AbsenceValidation.parse), [card, emerg, radio]);
  expect(notices.map(({ isError, title, subtitle }) => `${isError ? 'no' : 'perhaps'}: ${title} ${subtitle}`)).toEqual([
    'perhaps: Limit reached for RADIO Approval required',
    'no: Existing absences for EMERG, CARD and RADIO. Please modify your request.',
    'perhaps: Limit reached for CARD Approval required',
    'no: Limit reached for EMERG Cannot make an entry',
  ]);
});

describe('the check', () => {
  const check = 'POST api/v2.1/mass_absences/group_validation';
  const save = 'POST api/v2.1/mass_absences';
  const warning = { groupId: 12, type: 'limit_exceeded', isError: false, approvalRequired: true };
  const error = { groupId: 12, type: 'blocking_limit_exceeded', isError: true };

  function openForm(form = formOf([on(card)])) {
    const store = signedInStore();
    const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
    return renderHook(useAbsenceSave, { wrapper, initialProps: form });
  }

  test('that was asked last counts, whichever answers last', async () => {
    service.answers[check] = [error];
    const answerFirst = service.hold(check);
    const { result, rerender } = openForm();
    rerender(formOf([on(card)], '2026-03-04'));
    await waitFor(() => expect(result.current.validations).toHaveLength(1));
    await act(async () => answerFirst([]));
    expect(result.current.isAllowed).toBe(false);
  });

  test.each([
    ['an error that has come up stops the save', [error], false],
    ['so does a warning that nobody has read', [warning, { ...warning, groupId: 11 }], false],
    ['one that was read does not', [warning], true],
  ])('is made again before a save: %s', async (_, found, isSaved) => {
    service.answers = { [check]: [warning], [save]: {} };
    const { result } = openForm();
    await waitFor(() => expect(result.current.isAllowed).toBe(true));
    service.answers[check] = found;
    await act(result.current.save);
    expect(service.lines().includes(save)).toBe(isSaved);
    expect(mockClose).toHaveBeenCalledTimes(isSaved ? 1 : 0);
    expect(result.current.validations).toHaveLength(found.length);
  });

  test('that failed leaves it to the save to ask again', async () => {
    jest.spyOn(Alert, 'alert').mockImplementation();
    service.answers = { [check]: [error], [save]: {} };
    const { result, rerender } = openForm();
    await waitFor(() => expect(result.current.validations).toHaveLength(1));
    service.answers[check] = 500;
    rerender(formOf([on(card)], '2026-03-04'));
    await waitFor(() => expect(result.current.isAllowed).toBe(true));
    service.answers[check] = [error];
    await act(result.current.save);
    expect(service.lines()).not.toContain(save);
    expect(result.current.isAllowed).toBe(false);
  });

  test('and the save say when they fail, and leave the form open', async () => {
    const alert = jest.spyOn(Alert, 'alert').mockImplementation();
    service.answers = { [check]: [], [save]: 500 };
    const { result } = openForm();
    await waitFor(() => expect(result.current.isAllowed).toBe(true));
    await act(result.current.save);
    service.answers[check] = 400;
    await act(result.current.save);
    expect(alert.mock.calls.map(([text]) => text)).toEqual([
      'An error occurred when adding an absence',
      'There was a network error. Please try again.',
    ]);
    expect(mockClose).not.toHaveBeenCalled();
    expect(result.current).toMatchObject({ isAllowed: true, saving: false });
  });

  test.each([
    ['that of the night before', '2026-03-02', false],
    ['that night itself', '2026-03-03', true],
  ])('of a save without an answer asks the calendar, where stands %s', async (_, day, isMade) => {
    jest.spyOn(Alert, 'alert').mockImplementation();
    const night = {
      group: { id: 12 },
      categoryId: 2,
      slots: ['night'],
      startTime: `${day}T23:00:00-05:00`,
      endTime: moment(day).add(1, 'day').format('YYYY-MM-DD[T07:00:00-05:00]'),
    };
    const events = { absences: [night], meetings: [], marketplace: [], pendingAssignments: [], schedules: [] };
    service.answers = { [check]: [], [save]: 500, 'GET api/v2.2/schedule_events/': { events } };
    const asked = on(card)
      .set('currentSlots', [{ mnemonic: 'night' }])
      .set('currentCategory', training);
    const { result } = openForm(formOf([asked]));
    await waitFor(() => expect(result.current.isAllowed).toBe(true));
    await act(result.current.save);
    expect(mockClose).toHaveBeenCalledTimes(isMade ? 1 : 0);
  });
});
