import type { CalendarEvents } from '../entities/calendar';
import { overlap, type Span } from '../frame/time';
import type { Viewer } from '../store';
import { meetingsOf, occurrences } from './meetings/meetings';
import { meetingView } from './meetings/views';
import { groupOf, shiftsHeldBy } from './shifts/shifts';
import { shiftPreviews } from './shifts/views';

/** Every item of somebody's calendar that touches the span, of one group or of all. */
export function calendarEvents(viewer: Viewer, span: Span, groupId?: number): CalendarEvents {
  const { store, me } = viewer;
  const isWanted = (id?: number) => groupId === undefined || id === groupId;
  return {
    absences: [],
    meetings: meetingsOf(store, me.id)
      .filter((meeting) => isWanted(meeting.groupId))
      .flatMap((meeting) => occurrences(store, meeting, span).map((occurrence) => ({ meeting, occurrence })))
      .sort((a, b) => a.occurrence.start - b.occurrence.start || a.meeting.id - b.meeting.id)
      .map(({ meeting, occurrence }) => meetingView(viewer, meeting, occurrence)),
    marketplace: [],
    pendingAssignments: [],
    schedules: shiftPreviews(
      viewer,
      shiftsHeldBy(store, me.id).filter((shift) => overlap(shift, span) && isWanted(groupOf(store, shift).id)),
    ),
  };
}
