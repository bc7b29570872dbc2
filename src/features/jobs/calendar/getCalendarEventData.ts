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

/** When the phone reminds of an event that begins at a time of the phone's clock: once or never. */
export function getReminderTime(reminderValue: string, startTimeLocal: string) {
  const minutes = minutesBefore.get(reminderValue);
  return minutes === undefined ? [] : [{ date: subMinutes(parseISO(startTimeLocal), minutes).toISOString() }];
}

/** The event of one day, at the time that the school's clock shows, wherever the phone is. */
export function getCalendarEventData(day: AssignmentDay, reminderValue: string, calendarId: string): CalendarEvent {
  const { assignment, location, vacancy } = day;
  const notes = vacancy?.notesToReplacement;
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
      startDate: parseISO(day.startTimeLocal).toISOString(),
      endDate: parseISO(day.endTimeLocal).toISOString(),
      calendarId,
      alarms: getReminderTime(reminderValue, day.startTimeLocal),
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
