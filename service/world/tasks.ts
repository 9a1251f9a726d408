/*
 * Adds shifts without a holder for the coming days, which members can take themselves. Each task
 * becomes a requirement for at most one person plus one open shift. Two more are then added under
 * a clock set back five hours: the main user asks for one, and the other is offered as a shortage.
 */
import { addRequirement, addShift, type ShiftFacts } from '../calendar/shifts/shifts';
import { offerShortage, takeTask } from '../calendar/shifts/trading';
import { addDays, type Day, hour, weekday } from '../frame/time';
import type { Store } from '../store';
import { type Clock, hours, reach } from './schedules';

const [ada, ines] = [101, 105];
const [emergency, cardiology] = [11, 12];

type Task = [name: string, hours: Clock, flexible?: boolean];

const usual: Task[] = [
  ['Extra clinic', ['09:00', '12:00']],
  ['Phone advice', ['17:00', '19:00']],
  ['Evening support', ['18:00', '22:00']],
];
/** On one day there is a bit of everything, whatever weekday it is. */
const special: Task[] = [
  ['Extra clinic', ['09:00', '12:00']],
  ['Disaster drill', ['00:00', '00:00']],
  ['Evening support', ['18:00', '22:00'], true],
];

/** What members may take by themselves, what nobody has taken yet, and what the main user has asked for. */
export function addTasks(store: Store, today: Day): void {
  // Equal start and end times, as in the drill from 00:00 to 00:00, last until the next day,
  // because `hours` moves any end that isn't after its start.
  const add = (groupId: number, day: number, [name, clock, flexible = false]: Task): ShiftFacts => {
    const requirement = addRequirement(store, {
      groupId,
      name,
      description: '',
      note: '',
      onCall: false,
      minimum: 0,
      maximum: 1,
      staff: 'clinicians',
      flexible,
      ...hours(addDays(today, day), clock),
    });
    return addShift(store, requirement);
  };

  for (let day = 0; day <= reach; day++) {
    const date = weekday(addDays(today, day));
    // Monday to Friday both groups get tasks. On Saturday `slice(0)` keeps emergency, on Sunday
    // `slice(1)` leaves no group at all. Day 2 gets both in any case.
    const groups =
      day === 2 || (date > 0 && date < 6) ? [emergency, cardiology] : [emergency].slice(date === 0 ? 1 : 0);
    for (const groupId of groups) for (const task of day === 2 ? special : usual) add(groupId, day, task);
  }
  store.clock.at(store.clock.now() - 5 * hour, () => {
    takeTask(
      store,
      ada,
      add(emergency, 20, ['Minor injuries', ['10:00', '18:00']]),
      'I would like to keep my hand in.',
    );
    offerShortage(store, ines, add(emergency, 8, ['Trauma room', ['16:00', '22:00']]));
  });
}
