import { differenceInMinutes } from 'date-fns';
import {
  EntityTypes,
  ExpoCalendar,
  ExpoCalendarEvent,
  getCalendarPermissions,
  getCalendars,
  listEvents as listPhoneEvents,
  type PermissionResponse,
  requestCalendarPermissions,
} from 'expo-calendar';
import type { DeviceCalendar } from '#/core/store/actions';
import { t } from '#/core/text';

/** Denied may be asked again; blocked can only be changed in the phone's settings. */
export type CalendarAccess = 'granted' | 'denied' | 'blocked';

export interface CalendarEvent {
  title: string;
  location: string;
  notes: string;
  startDate: Date;
  endDate: Date;
  alarms: Date[];
}

export type StoredEvent = CalendarEvent & { id: string };

const toAccess = ({ granted, canAskAgain }: PermissionResponse): CalendarAccess => {
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
};

/** Whether the app may read and write the phone's calendars. */
export const getCalendarAccess = async () => toAccess(await getCalendarPermissions());
export const askForCalendarAccess = async () => toAccess(await requestCalendarPermissions());

export const getWritableCalendars = async (): Promise<DeviceCalendar[]> =>
  (await getCalendars(EntityTypes.EVENT))
    .filter(({ allowsModifications }) => allowsModifications)
    .map(({ id, title }) => ({ id, title }));

/** One phone fails for a calendar that is gone, the other answers nothing. */
const findCalendar = (id: string) => ExpoCalendar.get(id).catch(() => undefined);

/**
 * The events that touch a span of time, or nothing where they can't be had: Android keeps those of a calendar that
 * the person has hidden to itself.
 */
export async function listEvents(calendarId: string, from: Date, to: Date): Promise<StoredEvent[] | undefined> {
  const calendar = await findCalendar(calendarId);
  if (!calendar) return [];
  if (calendar.isVisible === false) return undefined;
  const events = await listPhoneEvents([calendar], from, to);
  return events.map((event) => {
    const startDate = new Date(event.startDate);
    return {
      id: event.id,
      title: event.title,
      location: event.location ?? '',
      notes: event.notes ?? '',
      startDate,
      endDate: new Date(event.endDate),
      alarms: (event.alarms ?? []).map(
        ({ absoluteDate, relativeOffset = 0 }) =>
          new Date(absoluteDate ?? startDate.getTime() + relativeOffset * 60_000),
      ),
    };
  });
}

/** Writes a new event, or changes the one whose id is given. Gives the event's id. */
export async function saveEvent(calendarId: string, { alarms, ...event }: CalendarEvent, id?: string) {
  const details = {
    ...event,
    // Android knows no other form.
    alarms: alarms.map((date) => ({ relativeOffset: differenceInMinutes(date, event.startDate) })),
  };
  if (id) {
    await (await ExpoCalendarEvent.get(id)).update(details);
    return id;
  }
  const calendar = await findCalendar(calendarId);
  if (!calendar) throw new Error(t('The chosen calendar is no longer on this phone'));
  return (await calendar.createEvent(details)).id;
}

/**
 * Deletes an event if it is the right one: the phone may have given the id of an event that is gone to another. Fails
 * when there is none.
 */
export async function deleteEvent(id: string, isRight: (event: Pick<CalendarEvent, 'notes'>) => boolean) {
  const event = await ExpoCalendarEvent.get(id);
  if (isRight({ notes: event.notes ?? '' })) await event.delete();
}
