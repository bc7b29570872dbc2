import { parseISO, subMinutes } from 'date-fns';
import { assignmentWebLink } from '#/core/constants/app';
import type { CalendarEvent } from '#/device/calendar';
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

const minutesBefore: Partial<Record<string, number>> = {
  onTime: 0,
  '5minBefore': 5,
  '10minBefore': 10,
  '15minBefore': 15,
  '30minBefore': 30,
  '1hBefore': 60,
  '2hBefore': 2 * 60,
  '1dBefore': 24 * 60,
  '2dBefore': 48 * 60,
  '1wBefore': 168 * 60,
};

/** When the phone reminds of an event: once or never. */
function getReminderTime(reminder: string, start: Date) {
  const minutes = minutesBefore[reminder];
  return minutes === undefined ? [] : [subMinutes(start, minutes)];
}

/** The event of one day, at the time that the school's clock shows, wherever the phone is. */
export function getCalendarEventData(day: AssignmentDay, reminder: string): CalendarEvent {
  const { assignment, location, vacancy } = day;
  const startDate = parseISO(day.startTimeLocal);
  const notes = vacancy?.notesToReplacement;
  return {
    title: `Assignment for ${nameJob(vacancy)}`,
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
    notes: [
      `Assignment #C${assignment?.id}.`,
      `To view more details or cancel this assignment, visit ${assignmentWebLink}${assignment?.id}`,
      ...(notes ? [`Notes: ${notes}.`] : []),
    ].join('\n\n'),
    startDate,
    endDate: parseISO(day.endTimeLocal),
    alarms: getReminderTime(reminder, startDate),
  };
}

function nameJob(vacancy: AssignmentDay['vacancy']) {
  const position = vacancy?.position?.title ?? '';
  if (!vacancy?.absence) return position;
  const { firstName = '', lastName = '' } = vacancy.absence.employee ?? {};
  return `${firstName} ${lastName} (${position})`;
}

/** The assignment of an event that this app wrote; nothing for any other event. */
export const readAssignmentId = ({ notes }: Pick<CalendarEvent, 'notes'>) => /Assignment #C(\d+)\./.exec(notes)?.[1];
