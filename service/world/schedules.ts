import {
  addRequirement,
  addShift,
  isQualified,
  type RequirementFacts,
  type ShiftFacts,
} from '../calendar/shifts/shifts';
import { addDays, type Day, daysBetween, momentOf, overlap, type Span, weekday } from '../frame/time';
import type { Store } from '../store';

/** Everything personal lies within so many days of the day on which the world is built. */
export const reach = 60;

export type Clock = [start: string, end: string];

/** One line of the weekly pattern. Hours that end before they begin end on the next day. */
interface Line {
  name: string;
  hours: Clock;
  people: number;
  /** Less time than is needed. */
  staffedHours?: Clock;
  facts?: Partial<RequirementFacts>;
}

const pattern: Line[] = [
  { name: 'Acute care', hours: ['08:00', '16:00'], people: 3 },
  { name: 'Consults', hours: ['08:00', '12:00'], people: 1 },
  { name: 'Consults', hours: ['13:00', '17:00'], people: 1 },
  { name: 'Evening', hours: ['16:00', '23:00'], people: 1 },
  { name: 'Night', hours: ['23:00', '08:00'], people: 1 },
  { name: 'On-call', hours: ['17:00', '08:00'], people: 1, facts: { onCall: true } },
  { name: 'Ward', hours: ['08:00', '16:00'], people: 8, facts: { staff: 'clinicians' } },
  { name: 'Clinic', hours: ['09:00', '17:00'], people: 1, staffedHours: ['09:00', '12:00'] },
  { name: 'Backup', hours: ['08:00', '16:00'], people: 0, facts: { minimum: 1 } },
  { name: 'Reserve', hours: ['08:00', '16:00'], people: 0 },
  { name: 'Duty physician', hours: ['08:00', '08:00'], people: 1 },
];
const emergency = 11;
/** Smaller groups have no more lines than these, each with one person. */
const smallPattern = pattern.slice(0, 6).map((line) => ({ ...line, people: 1 }));
const clinicPattern: Line[] = [{ name: 'Clinic', hours: ['09:00', '17:00'], people: 1 }];

const patternOf = (groupId: number) => {
  if (groupId === emergency) return pattern;
  return groupId < 50 ? smallPattern : clinicPattern;
};

export const isWeekend = (day: Day) => [0, 6].includes(weekday(day));

/** Where a day begins in the row of those who can work: somewhere else each week, and at the weekend. */
const firstTurn = (day: Day) => Math.floor(daysBetween('2024-01-01', day) / 7) * 5 + (isWeekend(day) ? 3 : 0);

export function hours(day: Day, [start, end]: Clock): Span {
  return { start: momentOf(day, start), end: momentOf(end > start ? day : addDays(day, 1), end) };
}

/** One line on one day. */
interface Slot {
  day: Day;
  line: Line;
  requirement: RequirementFacts;
}

/** The schedules of all groups: first what is needed, then who does it. */
export class Roster {
  private readonly slots: Slot[] = [];

  constructor(
    private readonly store: Store,
    readonly today: Day,
  ) {
    // The largest group comes last, so that it takes nobody whom the small ones need.
    for (const group of [...store.groups].reverse()) {
      if (group.calendarColour) this.addNeeds(group.id);
    }
  }

  private addNeeds(groupId: number): void {
    for (let distance = -reach; distance <= reach; distance++) {
      const day = addDays(this.today, distance);
      if (groupId > 50 && isWeekend(day)) continue;
      for (const line of patternOf(groupId)) {
        const requirement = addRequirement(this.store, {
          groupId,
          name: line.name,
          description: '',
          note: '',
          onCall: false,
          minimum: line.people,
          maximum: Math.max(1, line.people),
          staff: 'physicians',
          flexible: groupId !== emergency,
          ...hours(day, line.hours),
          ...line.facts,
        });
        this.slots.push({ day, line, requirement });
      }
    }
  }

  /** Puts somebody where the pattern would otherwise choose; the day counts from today. */
  assign(accountId: number, groupId: number, day: number, name: string, facts: Partial<ShiftFacts> = {}): ShiftFacts {
    const wanted = addDays(this.today, day);
    const slot = this.slots.find(
      ({ day, requirement }) => day === wanted && requirement.groupId === groupId && requirement.name === name,
    );
    if (!slot) throw new Error(`Group ${groupId} has no ${name} on ${wanted}`);
    return addShift(this.store, slot.requirement, { holderId: accountId, ...facts });
  }

  /** Fills the places that are left, in weekly turns. Nobody is in two places at once. */
  fill(mayWork: (accountId: number, groupId: number, day: number) => boolean): void {
    const { store } = this;
    const engaged = new Map<number, Span[]>();
    const taken = new Map<number, number>();
    const engage = (accountId: number, shift: ShiftFacts) => {
      const spans = engaged.get(accountId);
      if (spans) spans.push(shift);
      else engaged.set(accountId, [shift]);
      taken.set(shift.requirementId, (taken.get(shift.requirementId) ?? 0) + 1);
    };
    for (const shift of store.shifts.values()) if (shift.holderId) engage(shift.holderId, shift);

    let turn = 0;
    for (const [index, { day, line, requirement }] of this.slots.entries()) {
      if (day !== this.slots[index - 1]?.day) turn = firstTurn(day);
      const staff = [...store.group(requirement.groupId).memberIds].filter((id) =>
        isQualified(store, store.account(id), requirement),
      );
      const distance = daysBetween(this.today, day);
      for (let place = 0; place < line.people; place++) {
        turn++;
        if (place < (taken.get(requirement.id) ?? 0)) continue;
        const span = line.staffedHours ? hours(day, line.staffedHours) : requirement;
        const isFree = (id: number) =>
          mayWork(id, requirement.groupId, distance) && !engaged.get(id)?.some((other) => overlap(other, span));
        const first = turn % staff.length;
        const holderId = staff.slice(first).concat(staff.slice(0, first)).find(isFree);
        if (holderId) engage(holderId, addShift(store, requirement, { holderId, start: span.start, end: span.end }));
      }
    }
  }
}
