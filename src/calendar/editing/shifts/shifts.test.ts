import moment from 'moment-timezone';
import { InDoubt } from '../../../main/rest/changes';
import { playService, signedInStore } from '../../../main/testing/service';
import { Assignable } from '../../../models/assignableEvent';
import { Group } from '../../../models/group';
import { clinicJson } from '../../../models/trades/examples';
import { parseSchedule } from '../../../models/trades/parse';
import { updateAssignableEvent } from '../../personal/eventActions';
import { assignableEventsFetched, updateSelectedEvents } from '../../personal/eventState';
import { addNewEvents, editAssignable, sendScheduleModifications } from './scheduleActions';
import { getModifiedScheduleValues, modifySchedule, setPlannerComment, setScheduleToModify } from './scheduleState';

const service = playService();

const drillJson = {
  id: 5,
  name: 'Disaster drill',
  startTime: '2026-03-10T08:00:00-04:00',
  endTime: '2026-03-11T08:00:00-04:00',
  groupId: 12,
  block: '24H',
  hasConflicts: true,
};

test.each([
  [
    'with other hours is no whole day, and may overlap nothing',
    { allDay: false, endTime: moment('2026-03-10T16:00:00-04:00') },
    false,
  ],
  ['with a note only keeps both', { annotation: 'Bay 2' }, true],
])('a task on offer %s', (_, changes, isKept) => {
  const store = signedInStore();
  const drill = Assignable.parse(drillJson);
  store.dispatch(assignableEventsFetched([Group.parse({ id: 12, availableEvents: [drillJson] })]));
  store.dispatch(updateSelectedEvents([drill]));
  store.dispatch(editAssignable(drill));
  store.dispatch(modifySchedule(changes));
  store.dispatch(updateAssignableEvent());
  const [chosen] = store.getState().event.selectedEvents;
  expect(chosen).toMatchObject({ id: 5, ...changes });
  expect([chosen?.isAllDay(), !!chosen?.hasConflicts]).toEqual([isKept, isKept]);
});

test('loaded again, tasks stay ticked and as they were changed, without the one that somebody else has taken', () => {
  const store = signedInStore();
  const offer = (...ids: number[]) => {
    const availableEvents = ids.map((id) => ({ ...drillJson, id }));
    store.dispatch(assignableEventsFetched([Group.parse({ id: 12, availableEvents })]));
    return store.getState().event.assignableGroups.flatMap((group) => group.availableEvents ?? []);
  };
  const [first, second] = offer(5, 6, 7);
  if (!first || !second) throw new Error();
  store.dispatch(updateSelectedEvents([first, second]));
  store.dispatch(editAssignable(first));
  store.dispatch(modifySchedule({ annotation: 'Bay 2' }));
  store.dispatch(updateAssignableEvent());
  expect(offer(5, 7)).toMatchObject([{ annotation: 'Bay 2' }, { annotation: '' }]);
  expect(store.getState().event.selectedEvents).toMatchObject([{ id: 5, annotation: 'Bay 2' }]);
});

test('tasks go to the planner of each group with their comment, and a refusal is told', async () => {
  const store = signedInStore();
  store.dispatch(setPlannerComment('Please', 12));
  const add = 'POST api/v2.1/schedule_events';
  service.answers[add] = 403;
  const tasks = [Assignable.parse(drillJson), Assignable.parse({ ...drillJson, id: 6, groupId: 11 })];
  await expect(store.dispatch(addNewEvents(tasks))).rejects.toMatchObject({ status: 403 });
  const sent = service.asked.find(({ line }) => line === add);
  expect(sent?.body.groups).toMatchObject([{ id: '11' }, { id: '12', request_comment: 'Please' }]);
});

test.each([
  ['count as taken once they stand in the calendar', { id: 12 }, true],
  ['do not when those of another group stand there', { id: 11 }, false],
])('tasks that came without an answer %s', async (_, group, isTaken) => {
  const others = { absences: [], marketplace: [], meetings: [], schedules: [] };
  const pendingAssignments = [{ ...drillJson, id: 70, group }];
  service.answers = {
    'POST api/v2.1/schedule_events': 'lost',
    'GET api/v2.2/schedule_events/': { events: { ...others, pendingAssignments } },
  };
  const added = signedInStore().dispatch(addNewEvents([Assignable.parse(drillJson)]));
  await (isTaken ? expect(added).resolves.toBeUndefined() : expect(added).rejects.toThrow());
});

test.each([
  ['is saved', {}, 1],
  ['is not once a planner has moved it', { endTime: '2026-12-23T20:00:00-05:00' }, 0],
])('a shift that was corrected %s', async (_, now, sent) => {
  const save = `PATCH api/v2/schedule_events/${clinicJson.id}`;
  service.answers = { [`GET api/v2.2/schedule_events/${clinicJson.id}`]: { ...clinicJson, ...now }, [save]: {} };
  const store = signedInStore();
  store.dispatch(setScheduleToModify(parseSchedule(clinicJson)));
  const opened = getModifiedScheduleValues(store.getState());
  store.dispatch(modifySchedule({ comment: 'With Ida' }));
  await store.dispatch(sendScheduleModifications([opened])).catch(() => {});
  expect(service.lines().filter((line) => line === save)).toHaveLength(sent);
});

test('who has changed a shift without an answer goes on from there, also as a whole day and in another form', async () => {
  const save = `PATCH api/v2/schedule_events/${clinicJson.id}`;
  const look = `GET api/v2.2/schedule_events/${clinicJson.id}`;
  const wholeDay = { startTime: '2026-12-23T00:00:00-05:00', endTime: '2026-12-24T00:00:00-05:00', allDay: true };
  const store = signedInStore();
  const saveAnew = (changes: Parameters<typeof modifySchedule>[0]) => {
    store.dispatch(setScheduleToModify(parseSchedule(clinicJson)));
    const opened = getModifiedScheduleValues(store.getState());
    store.dispatch(modifySchedule(changes));
    return store.dispatch(sendScheduleModifications([opened]));
  };
  service.answers = {
    [look]: clinicJson,
    [save]() {
      service.answers[look] = 'lost';
      return 'lost';
    },
  };
  await expect(saveAnew({ allDay: true })).rejects.toThrow(InDoubt);
  service.answers = { [look]: { ...clinicJson, ...wholeDay }, [save]: {} };
  await expect(saveAnew({ comment: 'With Ida' })).resolves.toBeUndefined();
});
