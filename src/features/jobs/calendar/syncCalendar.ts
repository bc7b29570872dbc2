import { endOfDay, max, min, parseISO, startOfDay } from 'date-fns';
import type { Action, Store } from 'redux';
import { errorText } from '#/core/api/errors';
import { log } from '#/core/log';
import {
  removeCalendarEventId,
  removeCalendarEventIds,
  type SavedCalendarEvent,
  saveCalendarEventsIds,
} from '#/core/store/actions';
import type { RootState } from '#/core/store/rootState';
import { type CalendarEvent, deleteEvent, getCalendarAccess, listEvents, saveEvent } from '#/device/calendar';
import { notify } from '#/ui/notify';
import type { CalendarState } from './calendar';
import { type AssignmentDay, getCalendarEventData, readAssignmentId } from './getCalendarEventData';

type AppStore = Pick<Store<RootState, Action>, 'getState' | 'dispatch'>;

/** All the days of one assignment, or everything that the person has from one day ("yyyy-MM-dd") to another. */
type Schedule = { days: readonly AssignmentDay[] } & (
  | { assignmentId: string }
  | { startDate: string; endDate: string }
);

/**
 * Brings the phone's calendar in step with a schedule: one event for each day, and none that has no day. Nobody needs
 * to wait for it, and it never rejects.
 */
export const addCalendarEvents = (store: AppStore, schedule: Schedule) =>
  syncCalendar(store, schedule).catch((error) => {
    log.error('The calendar is not in step', { error: String(error) });
    notify({ alertType: 'error', title: errorText(error) });
  });

/** Takes an assignment out of the phone's calendar. Nobody needs to wait for it, and it never rejects. */
export const removeCalendarEvent = (store: AppStore, assignmentId: string) =>
  inTurn(() => remove(store, assignmentId)).catch((error) =>
    log.error('The calendar may still show a cancelled assignment', { error: String(error) }),
  );

/** Writes what can be written, then rejects with the first failure. */
export const syncCalendar = (store: AppStore, schedule: Schedule) => inTurn(() => sync(store, schedule));

let lastRun: Promise<void> = Promise.resolve();

/** Two runs at once would both write the event that is missing. */
function inTurn(run: () => Promise<void>) {
  const done = lastRun.then(run);
  lastRun = done.catch(() => {});
  return done;
}

const isOn = async ({ isCalendarAccessGranted }: CalendarState) =>
  isCalendarAccessGranted && (await getCalendarAccess()) === 'granted';

async function remove({ getState, dispatch }: AppStore, assignmentId: string) {
  const { calendar } = getState();
  if (!(await isOn(calendar))) return;
  const records = calendar.savedCalendarEvents.filter((record) => record.assignmentId === assignmentId);
  if (records.length > 0) dispatch(removeCalendarEventId({ assignmentId }));
  await deleteEvents(records.map(({ eventId }) => eventId));
}

async function sync(store: AppStore, schedule: Schedule) {
  const { calendar, user } = store.getState();
  // The phone is the administrator's own, whomever they act as.
  if (user.impersonation.actingUserId) return;
  const { selectedCalendarId: calendarId } = calendar;
  const [from, to] = windowOf(schedule);
  if (!calendarId || !(from <= to) || !(await isOn(calendar))) return;
  const listed = await listEvents(calendarId, from, to);
  if (!listed) return;

  const assignmentId = 'assignmentId' in schedule ? schedule.assignmentId : undefined;
  const isInside = ({ startDate }: CalendarEvent) => startDate >= from && startDate <= to;
  const isOwn = (event: CalendarEvent) => {
    const id = readAssignmentId(event);
    return id !== undefined && (!assignmentId || id === assignmentId);
  };
  const withoutDay = new Map(listed.filter(isOwn).map((event) => [event.id, textOf(event)]));
  const records = calendar.savedCalendarEvents.filter((record) => record.calendarId === calendarId);
  const recordOf = new Map(records.map((record) => [record.id, record]));

  const written: SavedCalendarEvent[] = [];
  const failures: unknown[] = [];
  for (const [id, day] of new Map(schedule.days.map((each) => [each.id, each]))) {
    // A year of events takes its time, in which the person may choose another reminder.
    const event = getCalendarEventData(day, store.getState().calendar.reminderValue);
    // A late message, or an old link, may bring an assignment that is cancelled by now.
    if (!day.assignment || day.assignment.cancelledAtUtc || !isInside(event)) continue;
    const record = recordOf.get(id);
    const text = textOf(event);
    const known = findEvent(withoutDay, text, record?.eventId);
    const isRight = known !== undefined && withoutDay.get(known) === text;
    if (known) withoutDay.delete(known);
    try {
      const eventId = isRight ? known : await saveEvent(calendarId, event, known);
      const { id: ownerId } = day.assignment;
      if (record?.eventId !== eventId || record.assignmentId !== ownerId) {
        written.push({ eventId, assignmentId: ownerId, calendarId, id });
      }
    } catch (error) {
      failures.push(error);
    }
  }

  // A day that has moved, or left the assignment, may have its event outside the days that are given.
  const isListed = new Set(listed.map(({ id }) => id));
  const elsewhere = records.filter((record) => record.assignmentId === assignmentId && !isListed.has(record.eventId));
  const left = listed.filter((event) => withoutDay.has(event.id) && isInside(event));
  const gone = [...left.map(({ id }) => id), ...elsewhere.map(({ eventId }) => eventId)];
  await deleteEvents(gone);
  record(store, written, new Set(gone));
  if (failures.length > 0) throw failures[0];
}

/** The event that was written for a day, or else one that shows the same. */
const findEvent = (events: Map<string, string>, text: string, recordedId = '') =>
  events.has(recordedId) ? recordedId : [...events.keys()].find((id) => events.get(id) === text);

function record({ getState, dispatch }: AppStore, written: SavedCalendarEvent[], gone: Set<string>) {
  const saved = getState().calendar.savedCalendarEvents;
  const dropped = saved.filter(({ eventId }) => gone.has(eventId));
  if (dropped.length > 0) dispatch(removeCalendarEventIds(dropped));
  // The removal took all records of those assignments, also of days that keep their events.
  const touched = new Set(dropped.map(({ assignmentId }) => assignmentId));
  const kept = saved.filter(({ assignmentId, eventId }) => touched.has(assignmentId) && !gone.has(eventId));
  if (written.length + kept.length > 0) dispatch(saveCalendarEventsIds([...written, ...kept]));
}

/** A whole schedule is only looked at from now on: what has begun stays as it is. */
function windowOf(schedule: Schedule): [Date, Date] {
  if ('startDate' in schedule) {
    return [max([startOfDay(parseISO(schedule.startDate)), new Date()]), endOfDay(parseISO(schedule.endDate))];
  }
  const starts = schedule.days.map(({ startTimeLocal }) => parseISO(startTimeLocal));
  return [startOfDay(min(starts)), endOfDay(max(starts))];
}

/** Two events with the same text show the same. */
const textOf = ({ title, location, notes, startDate, endDate, alarms }: CalendarEvent) =>
  JSON.stringify([title, location, notes, startDate, endDate, alarms]);

/** Somebody may have deleted an event by hand. What else stays goes with the next whole schedule. */
async function deleteEvents(eventIds: string[]) {
  const isOwn = (event: Pick<CalendarEvent, 'notes'>) => readAssignmentId(event) !== undefined;
  for (const eventId of eventIds) await deleteEvent(eventId, isOwn).catch(() => {});
}
