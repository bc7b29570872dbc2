import type { Dispatch } from 'redux';
import { removeCalendarEventId, type SavedCalendarEvent } from '#/core/store/actions';
import { deleteEvent, getCalendarAccess } from '#/device/calendar';
import { readAssignmentId } from './getCalendarEventData';

/** Takes the days of an assignment out of the phone's calendars. */
export async function removeCalendarEvent(
  savedCalendarEvents: readonly SavedCalendarEvent[],
  assignmentId: string,
  dispatch: Dispatch,
  isCalendarAccessGranted: boolean,
) {
  if (!isCalendarAccessGranted || (await getCalendarAccess()) !== 'granted') return;
  const records = savedCalendarEvents.filter((record) => record.assignmentId === assignmentId);
  // It drops the assignment's other records, too.
  if (records[0]) dispatch(removeCalendarEventId(records[0]));
  await deleteEvents(records.map(({ eventId }) => eventId));
}

const isOwn = (text: string) => readAssignmentId(text) !== undefined;

/** Somebody may have deleted an event by hand. What else stays goes with the next whole schedule. */
export async function deleteEvents(eventIds: string[]) {
  for (const eventId of eventIds) await deleteEvent(eventId, isOwn).catch(() => {});
}
