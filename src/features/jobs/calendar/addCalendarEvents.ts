import { endOfDay, max, parseISO, startOfDay } from 'date-fns';
import type { Dispatch } from 'redux';
import { errorText } from '#/core/api/errors';
import { removeCalendarEventIds, type SavedCalendarEvent, saveCalendarEventsIds } from '#/core/store/actions';
import { getCalendarAccess, listEvents, saveEvent } from '#/device/calendar';
import { type CalendarEvent, type StoredEvent, textOf } from '#/device/calendar/calendarEvent';
import { notify } from '#/ui/notify';
import { type AssignmentDay, getCalendarEventData, readAssignmentId } from './getCalendarEventData';
import { deleteEvents } from './removeCalendarEvent';

/**
 * Brings the chosen calendar in step with a schedule from one day ("yyyy-MM-dd") to another: one event for each day that
 * is still to begin, and none that has no day. Given an assignment, it leaves the events of all others alone.
 */
export async function addCalendarEvents(
  days: readonly AssignmentDay[],
  dispatch: Dispatch,
  savedCalendarEvents: readonly SavedCalendarEvent[],
  selectedCalendarId: string,
  reminderValue: string,
  isCalendarAccessGranted: boolean,
  startDate: string,
  endDate: string,
  dropsRecords = false,
  assignmentId?: string,
) {
  const from = max([startOfDay(parseISO(startDate)), new Date()]);
  const to = endOfDay(parseISO(endDate));
  if (!selectedCalendarId || !(from <= to) || !isCalendarAccessGranted) return;
  if ((await getCalendarAccess()) !== 'granted') return;
  const listed = await listEvents(selectedCalendarId, from, to);
  if (!listed) return;

  const isInside = (time: string) => parseISO(time) >= from && parseISO(time) <= to;
  const isOwn = (event: StoredEvent) => {
    const id = readAssignmentId(textOf(event));
    return id !== undefined && (!assignmentId || id === assignmentId);
  };
  const withoutDay = new Map(listed.filter(isOwn).map((event) => [event.id, event]));
  const records = savedCalendarEvents.filter(({ calendarId }) => calendarId === selectedCalendarId);
  const recordOf = new Map(records.map((record) => [record.id, record]));

  const written: SavedCalendarEvent[] = [];
  const failures: unknown[] = [];
  for (const [id, { assignment, ...day }] of new Map(days.map((each) => [each.id, each]))) {
    // An old link may bring an assignment that is cancelled by now.
    if (!assignment || assignment.cancelledAtUtc || !isInside(day.startTimeLocal)) continue;
    const record = recordOf.get(id);
    try {
      const event = getCalendarEventData({ ...day, assignment }, reminderValue, selectedCalendarId);
      const known = findEvent(withoutDay, event, record?.eventId);
      if (known) withoutDay.delete(known.id);
      const isRight = known !== undefined && eventEqualsAssignment(known, event);
      const eventId = isRight ? known.id : await saveEvent(event, known?.id);
      if (record?.eventId !== eventId || record.assignmentId !== assignment.id) {
        written.push({ eventId, assignmentId: assignment.id, calendarId: selectedCalendarId, id });
      }
    } catch (error) {
      failures.push(error);
    }
  }

  const gone = new Set([...withoutDay.values()].filter((event) => isInside(event.startDate)).map(({ id }) => id));
  await deleteEvents([...gone]);

  const dropped = dropsRecords ? records.filter(({ eventId }) => gone.has(eventId)) : [];
  if (dropped.length > 0) dispatch(removeCalendarEventIds(dropped));
  // The removal took all records of those assignments, also of days that keep their events.
  const touched = new Set(dropped.map((record) => record.assignmentId));
  const kept = savedCalendarEvents.filter((record) => touched.has(record.assignmentId) && !gone.has(record.eventId));
  if (written.length + kept.length > 0) dispatch(saveCalendarEventsIds([...written, ...kept]));

  // Whatever refuses one event mostly refuses them all.
  if (failures.length > 0) notify({ alertType: 'error', title: errorText(failures[0]) });
}

/** The event that was written for a day, or else one that shows the same. */
const findEvent = (events: ReadonlyMap<string, StoredEvent>, wanted: CalendarEvent, recordedId = '') =>
  events.get(recordedId) ?? [...events.values()].find((event) => eventEqualsAssignment(event, wanted));

/** Whether the phone shows an event as it is wanted. */
export const eventEqualsAssignment = (event: StoredEvent, { title, settings }: CalendarEvent) =>
  event.title === title &&
  event.location === settings.location &&
  event.startDate === settings.startDate &&
  event.endDate === settings.endDate &&
  event.calendar.id === settings.calendarId &&
  event.description === settings.description &&
  event.notes === settings.notes &&
  arrEqBy(event.alarms, settings.alarms, ({ date }) => date);

/** Whether two lists are equal in what is read of their items, or both absent. */
export function arrEqBy<Item>(one: Item[] | undefined, other: Item[] | undefined, read: (item: Item) => unknown) {
  if (!one || !other) return one === other;
  const values = other.map(read);
  return one.length === values.length && one.every((item, index) => read(item) === values[index]);
}
