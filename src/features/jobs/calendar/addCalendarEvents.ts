import { endOfDay, max, parseISO, startOfDay, startOfToday } from 'date-fns';
import type { Dispatch } from 'redux';
import { errorText } from '#/core/api/errors';
import { deleteEvent, getCalendarAccess, listEvents, saveEvent } from '#/device/calendar';
import { type CalendarEvent, type StoredEvent, textOf } from '#/device/calendar/calendarEvent';
import { notify } from '#/ui/notify';
import { removeCalendarEventIds, type SavedCalendarEvent, saveCalendarEventsIds } from './calendar';
import { type AssignmentDay, getCalendarEventData, readAssignmentId } from './getCalendarEventData';

/**
 * Brings the chosen calendar in step with everything that the person has from one day ("yyyy-MM-dd") to another: one
 * event for each day of an assignment, and none without a day, also in the calendars that were chosen before. What was
 * before today stays, and so do the events of other assignments than `ownAssignments`, where they are given: a family may
 * share a calendar.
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
  ownAssignments?: ReadonlySet<string>,
) {
  const from = max([startOfDay(parseISO(startDate)), startOfToday()]);
  const to = endOfDay(parseISO(endDate));
  if (!selectedCalendarId || !(from <= to) || !isCalendarAccessGranted) return;
  if ((await getCalendarAccess()) !== 'granted') return;

  const isInside = (event: { startDate: string }) => {
    const start = parseISO(event.startDate);
    return start >= from && start <= to;
  };
  const isOwn = (event: StoredEvent) => {
    const assignmentId = readAssignmentId(textOf(event));
    return assignmentId !== undefined && (ownAssignments?.has(assignmentId) ?? true);
  };
  const listOwn = async (calendarId: string) =>
    (await listEvents(calendarId, from, to))?.filter((event) => isInside(event) && isOwn(event));
  const listed = await listOwn(selectedCalendarId);
  if (!listed) return;

  const elsewhere: StoredEvent[] = [];
  for (const calendarId of new Set(savedCalendarEvents.map((record) => record.calendarId))) {
    if (calendarId !== selectedCalendarId) elsewhere.push(...((await listOwn(calendarId)) ?? []));
  }

  const withoutDay = new Map(listed.map((event) => [event.id, event]));
  const recordOf = new Map(
    savedCalendarEvents
      .filter(({ calendarId }) => calendarId === selectedCalendarId)
      .map((record) => [record.id, record]),
  );
  const wanted = new Map<string, CalendarEvent>();
  const written: SavedCalendarEvent[] = [];
  const failures: unknown[] = [];
  for (const { assignment, ...day } of days) {
    if (!assignment || assignment.cancelledAtUtc || wanted.has(day.id)) continue;
    const record = recordOf.get(day.id);
    try {
      const event = getCalendarEventData({ ...day, assignment }, reminderValue, selectedCalendarId);
      if (!isInside(event.settings)) continue;
      wanted.set(day.id, event);
      const known = findEvent(withoutDay, event, record?.eventId);
      if (known) withoutDay.delete(known.id);
      const isRight = known !== undefined && eventEqualsAssignment(known, event);
      const eventId = isRight ? known.id : await saveEvent(event, known);
      if (record?.eventId !== eventId || record.assignmentId !== assignment.id) {
        written.push({ eventId, assignmentId: assignment.id, calendarId: selectedCalendarId, id: day.id });
      }
    } catch (error) {
      failures.push(error);
    }
  }

  const isShown = new Set([...wanted.values()].map(({ settings }) => nameDay(settings)));
  const outdated = [...withoutDay.values(), ...elsewhere.filter((event) => !isShown.has(nameDay(event)))];
  const gone = new Set<string>();
  /** The assignments with events that are still to go. */
  const unfinished = new Set<string | undefined>();
  for (const event of outdated) {
    try {
      await deleteEvent(event);
      gone.add(event.id);
    } catch (error) {
      unfinished.add(readAssignmentId(textOf(event)));
      failures.push(error);
    }
  }

  const isDropped = ({ calendarId, id, eventId, assignmentId }: SavedCalendarEvent) =>
    dropsRecords &&
    !unfinished.has(assignmentId) &&
    (calendarId === selectedCalendarId ? !wanted.has(id) : gone.has(eventId));
  const dropped = savedCalendarEvents.filter(isDropped);
  if (dropped.length > 0) dispatch(removeCalendarEventIds(dropped));
  // The removal took all records of those assignments, also of days that keep their events.
  const touched = new Set(dropped.map(({ assignmentId }) => assignmentId));
  const kept = savedCalendarEvents.filter((record) => touched.has(record.assignmentId) && !isDropped(record));
  if (written.length + kept.length > 0) dispatch(saveCalendarEventsIds([...written, ...kept]));

  // Whatever refuses one event mostly refuses them all.
  const title = failures.length > 0 ? errorText(failures[0]) : undefined;
  const trouble = title && [title, selectedCalendarId, reminderValue, startDate].join();
  if (title && trouble !== told.get(dispatch)) notify({ alertType: 'error', title });
  told.set(dispatch, trouble);
}

/** What each store's person was told last. Whoever comes back to the app needn't hear it again until tomorrow. */
const told = new WeakMap<Dispatch, string | undefined>();

/** The assignment and the time that an event is for. */
const nameDay = (event: Pick<StoredEvent, 'startDate' | 'notes' | 'description'>) =>
  `${readAssignmentId(textOf(event))} ${event.startDate}`;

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
