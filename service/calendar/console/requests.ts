/*
 * Answers what a console asks for: its layouts, the rows of one layout on one day, and a single
 * requirement with phone numbers. Each request first passes `readableConsole`, which refuses
 * consoles the caller may not read. The rows are then numbered, searched and cut into pages, in
 * that order. Lists leave out the phone numbers, and only the single requirement applies the rule
 * from `shownOnConsoles`.
 */
import { consolesOf, type GroupFacts, groupsOf, mayInGroup } from '../../contacts/groups';
import type { ContactMethod } from '../../entities/people';
import type { ConsoleRow, ConsoleSeparator, Requirement } from '../../entities/shifts';
import { forbidden, notFound } from '../../frame/failure';
import type { Requests, ServiceRequest } from '../../frame/request';
import { timeText } from '../../frame/time';
import { zoneName } from '../../profile/references';
import type { Viewer } from '../../store';
import { requirementView } from '../groups/requirements';
import { type ConsoleRowFacts, requirementsOf, searchLayout } from './layouts';

const rowsOfPage = 150;

export const consoleRequests: Requests = {
  'GET api/v2/hospitals/{hospital}/layouts': (request) => {
    const console = readableConsole(request, request.id('hospital'));
    const layouts = request.store.consoleLayouts.filter(({ consoleId }) => consoleId === console.id);
    return { layouts: layouts.map(({ id, label, isFavourite }) => ({ id, label, is_favorite: isFavourite })) };
  },

  'GET api/v2.1/hospitals/{hospital}/dashboards/console_layout_rows': (request): (ConsoleRow | ConsoleSeparator)[] => {
    const { store } = request;
    const console = readableConsole(request, request.id('hospital'));
    // The layout must also belong to the console just checked. Otherwise the id of another
    // console's layout would get around that check.
    const layout = store.consoleLayouts.find(
      ({ id, consoleId }) => id === Number(request.text('layoutId')) && consoleId === console.id,
    );
    if (!layout) throw notFound();
    const day = request.day('startTime');

    // Both kinds share one order.
    const places = new Map<object | string, number>();
    // Places are given before the search, so an entry keeps its number whatever is found. A first
    // block with two titles and three rows takes 1 to 5, and the next block starts at 6.
    for (const { titles, rows } of layout.blocks)
      for (const item of [...titles, ...rows]) places.set(item, places.size + 1);
    // Titles are found by their text, rows by identity. `searchLayout` must therefore pass on the
    // same row objects; a copy would get place 0.
    const placeOf = (item: object | string) => places.get(item) ?? 0;

    const found = searchLayout(store, layout, day, request.text('search'));
    const titles = found.flatMap((block) => block.titles);
    const rows = found.flatMap((block) => block.rows);
    // Only rows are counted, not titles. With 180 rows there are two pages, and with none there
    // are zero.
    request.answerHeaders['x-total-count'] = String(rows.length);
    request.answerHeaders['x-total-pages'] = String(Math.ceil(rows.length / rowsOfPage));

    const rowView = (row: ConsoleRowFacts): ConsoleRow => {
      const { id, acronym, name, kind } = store.group(row.groupId);
      // Times follow the console's zone, not that of the group the row belongs to.
      const zone = zoneName(console.timeZone);
      return {
        id: row.id,
        label: row.label,
        displaySequence: placeOf(row),
        colorHex: row.colour,
        group: { id, acronym, name, kind, publishedUntil: timeText(row.publishedUntil, zone) },
        requirementsPerDay: {
          // Numbers come with a single requirement only.
          [day]: requirementsOf(store, console.id, row, day).map((requirement) =>
            requirementView(request, requirement, { zone, isShown: () => false }),
          ),
        },
      };
    };
    // Each page carries all the titles found but only its share of the rows. The list is not
    // sorted by place, so `displaySequence` is what puts titles and rows in order.
    return [
      ...titles.map((label) => ({ id: placeOf(label), label, displaySequence: placeOf(label) })),
      ...request.page(rows, rowsOfPage).map(rowView),
    ];
  },

  'GET api/v2/requirements/{requirement}': (request): Requirement => {
    // Access is checked before the requirement is looked up, so somebody without the console gets
    // a refusal and does not learn whether the id exists.
    const console = readableConsole(request, Number(request.text('hospital_id')));
    const requirement = request.store.requirements.get(request.id('requirement'));
    if (!requirement) throw notFound();
    const isShown = shownOnConsoles(request);
    return requirementView(request, requirement, { zone: zoneName(console.timeZone), isShown });
  },
};

function readableConsole({ store, me }: ServiceRequest, id: number): GroupFacts {
  // A console that does not exist and one that may not be read give the same answer.
  const console = consolesOf(store, me.id).find((group) => group.id === id);
  if (!console) throw forbidden();
  return console;
}

/** With a phone registry each number says who may see it. */
function shownOnConsoles({ store, me }: Viewer): (method: ContactMethod) => boolean {
  const groups = groupsOf(store, me.id);
  // It is enough that the person or one of their groups has the product.
  const hasRegistry = [me, ...groups].some(({ products }) => products.includes('HOSPITAL_CONTACT_PHONE_REGISTRY'));
  if (!hasRegistry) return (method) => method.consoleEnabled;
  const mayReadRegistry = groups.some((group) => mayInGroup(group, me.id, 'access_phone_registry'));
  // The permission in a single group opens the 'registry_only' numbers. A number with any other
  // visibility than these two stays hidden, whatever its `consoleEnabled` says.
  return ({ visibility }) => visibility === 'display' || (visibility === 'registry_only' && mayReadRegistry);
}
