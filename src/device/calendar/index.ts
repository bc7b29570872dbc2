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
import { isIos } from '#/core/platform';
import type { DeviceCalendar } from '#/core/store/actions';
import { t } from '#/core/text';
import { type CalendarEvent, type StoredEvent, textOf } from './calendarEvent';

/** Denied may be asked again; blocked can only be changed in the phone's settings. */
export type CalendarAccess = 'granted' | 'denied' | 'blocked';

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
      calendar: { id: calendarId },
      title: event.title,
      location: event.location ?? '',
      startDate: startDate.toISOString(),
      endDate: new Date(event.endDate).toISOString(),
      alarms: (event.alarms ?? []).map(({ absoluteDate, relativeOffset = 0 }) => ({
        date: new Date(absoluteDate ?? startDate.getTime() + relativeOffset * 60_000).toISOString(),
      })),
      [isIos ? 'notes' : 'description']: event.notes ?? '',
    };
  });
}

/** Writes a new event, or changes the one whose id is given. Gives the event's id. */
export async function saveEvent({ title, settings }: CalendarEvent, id?: string) {
  const { calendarId, location, alarms } = settings;
  const startDate = new Date(settings.startDate);
  const details = {
    title,
    location,
    notes: textOf(settings),
    startDate,
    endDate: new Date(settings.endDate),
    // Android knows no other form.
    alarms: alarms.map(({ date }) => ({ relativeOffset: differenceInMinutes(date, startDate) })),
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
export async function deleteEvent(id: string, isRight: (text: string) => boolean) {
  const event = await ExpoCalendarEvent.get(id);
  if (isRight(event.notes ?? '')) await event.delete();
}
