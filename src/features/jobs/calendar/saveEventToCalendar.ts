/*
 * Writes one assignment day into the chosen calendar and keeps a saved record that ties the day to
 * its event. The record and the phone's own list of that day together decide whether an event is
 * changed or created.
 */
import { endOfDay, parseISO, startOfDay } from 'date-fns';
import { call, put, select } from 'redux-saga/effects';
import { saveCalendarEventsIds } from '#/core/store/actions';
import type { RootState } from '#/core/store/rootState';
import { listEvents, saveEvent } from '#/device/calendar';
import type { StoredEvent } from '#/device/calendar/calendarEvent';
import type { CalendarState } from './calendar';
import { type AssignmentDay, getCalendarEventData } from './getCalendarEventData';
import { deleteEvents } from './removeCalendarEvent';

/** Writes one day of an assignment, also one that has begun, or changes the event that it has. */
export function* saveEventToCalendar(day: AssignmentDay) {
  const { savedCalendarEvents, selectedCalendarId, reminderValue }: CalendarState = yield select(
    ({ calendar }: RootState) => calendar,
  );
  if (!selectedCalendarId || !day.assignment) return;
  const date = parseISO(day.startTimeLocal);
  const listed: StoredEvent[] | undefined = yield call(
    listEvents,
    selectedCalendarId,
    startOfDay(date),
    endOfDay(date),
  );
  // An undefined list stops the work before anything is written; an empty one goes on and leads to
  // a new event.
  if (!listed) return;

  const record = savedCalendarEvents.find(({ id, calendarId }) => id === day.id && calendarId === selectedCalendarId);
  // A record alone is not enough: if its event was deleted or lies on another date, known is
  // undefined and a new event is created.
  const known = listed.find(({ id }) => id === record?.eventId);
  const event = getCalendarEventData(day, reminderValue, selectedCalendarId);
  const eventId: string = yield call(saveEvent, event, known?.id);
  if (known) return;
  // The day was another one before.
  if (record) yield call(deleteEvents, [record.eventId]);
  const { id: assignmentId } = day.assignment;
  // Only a newly created event gets here, since a changed one keeps its id and its record.
  yield put(saveCalendarEventsIds([{ eventId, assignmentId, calendarId: selectedCalendarId, id: day.id }]));
}
