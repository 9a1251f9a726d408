/*
 * Answers the requests for the calendar as a whole: its entries between two days, the menu of
 * calendars to choose from, and the choice of which kinds of entry are visible.
 */
import { consolesOf, groupsOf } from '../contacts/groups';
import { fullName, zoneOf } from '../contacts/people';
import type { CalendarEvents, CalendarMenu } from '../entities/calendar';
import type { CalendarItemKind } from '../entities/session';
import type { Requests } from '../frame/request';
import { spanOfDays } from '../frame/time';
import { calendarEvents } from './range';

export const calendarRequests: Requests = {
  'GET api/v2.2/schedule_events': (request): { events: CalendarEvents } => {
    // The days are taken in the zone of the person asking, so the same dates can mean different
    // instants for two people.
    const span = spanOfDays(request.day('startDate'), request.day('endDate'), zoneOf(request.me));
    // Only the first group id counts; with none the entries of all groups are returned.
    const [groupId] = request.ids('groupId');
    return { events: calendarEvents(request, span, groupId) };
  },

  'GET api/v2/accounts/{me}/calendars': ({ store, me }): CalendarMenu => {
    // A group without a calendar colour gets no entry in either list.
    const scheduled = groupsOf(store, me.id).flatMap((group) =>
      group.calendarColour ? [{ id: group.id, label: group.name, color_hex: group.calendarColour }] : [],
    );
    return {
      schedule: scheduled.map(({ id, label }) => ({ id, label })),
      personal: [
        { id: me.id, label: fullName(me), own: true, color_hex: '#0C3C60' },
        ...scheduled.map((group) => ({ ...group, own: false })),
      ],
      hospital: consolesOf(store, me.id).map(({ id, name }) => ({ id, label: name })),
    };
  },

  'PATCH api/v2/account/profile_preferences': (request) => {
    const { value } = request.body<{ key: string; value: { payload: CalendarItemKind[] } }>();
    const { me } = request;
    // The old entry is filtered out before the new one is added, so the key occurs once. A missing
    // value is stored as an empty list.
    me.preferences = [
      ...me.preferences.filter(({ key }) => key !== 'personalCalendarVisibleEventTypes'),
      { key: 'personalCalendarVisibleEventTypes', value: { payload: value?.payload ?? [] } },
    ];
  },
};
