/*
 * Builds four on-call layouts, three for hospital 31 and one for hospital 32. Helpers inside
 * addConsoles share the store and a running counter: row completes a line with defaults, the lines
 * are gathered into titled blocks, and add pushes the finished layout. Names and colours are read
 * from the groups, so those have to be in the store first.
 */
import type { ConsoleLayoutFacts, ConsoleRowFacts } from '../calendar/console/layouts';
import { addDays, dayOf, momentOf } from '../frame/time';
import type { Store } from '../store';

const [emergency, cardiology, intensiveCare, radiology, intermediateCare, laboratory] = [11, 12, 13, 14, 15, 19];
const scheduleGroups = [emergency, cardiology, intensiveCare, radiology, intermediateCare];
const [hospital, west] = [31, 32];
const usualNames = ['Acute care', 'Consults', 'Evening', 'Night', 'On-call'];
/**
 * 'Reserve' and 'Duty physician', on which single rows below filter, stand in this longer list and
 * not in the usual one.
 */
const emergencyNames = [...usualNames, 'Ward', 'Clinic', 'Backup', 'Reserve', 'Duty physician'];
const floors = 6;

/** The on-call lists of both hospitals. */
export function addConsoles(store: Store): void {
  const today = dayOf(store.clock.now());
  const noonOf = (day: number) => momentOf(addDays(today, day), '12:00');
  // Counts on through all the layouts, so that no two rows share an id: the first layout takes 1
  // and 2, the second 3 to 10, the third starts at 11.
  let rows = 0;
  // The facts come last and beat the defaults: the laboratory's list ended 30 days ago instead of
  // running 90 days ahead. Its group has no colour of its own either, so it gets the grey one.
  const row = (label: string, groupId: number, facts: Partial<ConsoleRowFacts> = {}): ConsoleRowFacts => ({
    id: ++rows,
    label,
    groupId,
    colour: store.group(groupId).calendarColour ?? '#4B5563',
    publishedUntil: noonOf(90),
    ...facts,
  });
  // The id is the position plus one, which stays unique as long as layouts are only appended.
  const add = (consoleId: number, label: string, blocks: ConsoleLayoutFacts['blocks'], isFavourite = false) =>
    store.consoleLayouts.push({ id: store.consoleLayouts.length + 1, consoleId, label, isFavourite, blocks });
  const nameOf = (groupId: number) => store.group(groupId).name;

  add(hospital, 'Physicians', [
    {
      titles: ['Day and night'],
      rows: [
        row('Emergency physicians', emergency, { only: ['Acute care', 'Evening', 'Night'] }),
        row('Cardiologists', cardiology, { only: ['Acute care', 'Evening', 'Night'] }),
      ],
    },
  ]);
  add(
    hospital,
    'On call',
    [
      { titles: ['Departments'], rows: scheduleGroups.map((groupId) => row(nameOf(groupId), groupId)) },
      {
        titles: ['Support', 'Specialists'],
        rows: [
          row('Laboratory on call', laboratory, { publishedUntil: noonOf(-30) }),
          row('Emergency reserve', emergency, { only: ['Reserve'] }),
          row('Intensivist on call', intensiveCare, { only: ['On-call'] }),
        ],
      },
    ],
    true,
  );
  // Each floor repeats the same 30 rows under new ids, ten for emergency and five for each of the
  // four others: 180 in all.
  add(
    hospital,
    'Everything',
    Array.from({ length: floors }, (_, floor) => ({
      titles: [`Floor ${floor + 1}`],
      rows: scheduleGroups.flatMap((groupId) =>
        (groupId === emergency ? emergencyNames : usualNames).map((name) =>
          row(`${nameOf(groupId)}: ${name}`, groupId, { only: [name] }),
        ),
      ),
    })),
  );
  add(west, 'West campus', [
    {
      titles: ['On site'],
      rows: [
        row(nameOf(intermediateCare), intermediateCare),
        row('Emergency physicians', emergency, { only: ['Evening', 'Night'] }),
      ],
    },
    {
      titles: ['By phone'],
      rows: [
        row('Cardiologist on call', cardiology, { only: ['On-call'] }),
        row('Duty physician', emergency, { only: ['Duty physician'] }),
      ],
    },
  ]);
}
