import { parseISO, subMinutes } from 'date-fns';
import { assignmentWebLink } from '#/core/constants/app';
import { isIos } from '#/core/platform';
import { hoursToMinutes } from '#/core/time/durations';
import type { CalendarEvent } from '#/device/calendar/calendarEvent';
import type { Place } from '#/ui/links/formatLocationAddress';

type Text = string | null;

/** What the calendar shows of one day of an assignment. */
export interface AssignmentDay {
  id: string;
  /** The school's clock, without an offset. */
  startTimeLocal: string;
  endTimeLocal: string;
  startTimeUtc?: Text;
  endTimeUtc?: Text;
  assignment: { id: string; cancelledAtUtc?: string | null } | null;
  location: Place | null;
  vacancy: {
    notesToReplacement: Text;
    position: { title: Text } | null;
    absence: { employee: { firstName: string; lastName: string } | null } | null;
  } | null;
}

const minutesBefore = new Map([
  ['onTime', 0],
  ['5minBefore', 5],
  ['10minBefore', 10],
  ['15minBefore', 15],
  ['30minBefore', 30],
  ['1hBefore', 60],
  ['2hBefore', 120],
  ['1dBefore', Number(hoursToMinutes(24))],
  ['2dBefore', Number(hoursToMinutes(48))],
  ['1wBefore', Number(hoursToMinutes(168))],
]);

/** When the phone reminds of an event: once or never. A start without an offset is of the phone's clock. */
export function getReminderTime(reminderValue: string, start: string) {
  const minutes = minutesBefore.get(reminderValue);
  return minutes === undefined ? [] : [{ date: subMinutes(parseISO(start), minutes).toISOString() }];
}

/** The event of one day. It begins when the school does, also on a phone that is in another time zone for a while. */
export function getCalendarEventData(day: AssignmentDay, reminderValue: string, calendarId: string): CalendarEvent {
  const { assignment, location, vacancy } = day;
  const notes = vacancy?.notesToReplacement;
  const [start, end] = [day.startTimeUtc ?? day.startTimeLocal, day.endTimeUtc ?? day.endTimeLocal];
  const text = [
    `Assignment #C${assignment?.id}.`,
    `To view more details or cancel this assignment, visit ${assignmentWebLink}${assignment?.id}`,
    ...(notes ? [`Notes: ${notes}.`] : []),
  ].join('\n\n');
  return {
    title: `Assignment for ${nameJob(vacancy)}`,
    settings: {
      location: [
        location?.name,
        location?.address?.address1,
        location?.address?.address2,
        location?.address?.city,
        location?.address?.state,
        location?.address?.postalCode,
      ]
        .filter(Boolean)
        .join(', '),
      startDate: parseISO(start).toISOString(),
      endDate: parseISO(end).toISOString(),
      calendarId,
      alarms: getReminderTime(reminderValue, start),
      [isIos ? 'notes' : 'description']: text,
    },
  };
}

function nameJob(vacancy: AssignmentDay['vacancy']) {
  const position = vacancy?.position?.title ?? '';
  if (!vacancy?.absence) return position;
  const { firstName = '', lastName = '' } = vacancy.absence.employee ?? {};
  return `${firstName} ${lastName} (${position})`;
}

/** The assignment of an event that this app wrote, by the event's text; nothing for any other event. */
export const readAssignmentId = (text: string) => /Assignment #C(\d+)\./.exec(text)?.[1];
