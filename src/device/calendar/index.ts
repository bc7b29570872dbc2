import { differenceInMinutes } from 'date-fns';
import {
  EntityTypes,
  ExpoCalendar,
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
  // Android leaves the alarms out when it is the calendar that is asked.
  const events = await listPhoneEvents([calendarId], from, to);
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

/** Writes a new event, or changes the given one if it is still there. Gives the event's id. */
export async function saveEvent({ title, settings }: CalendarEvent, known?: StoredEvent) {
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
  const event = known && (await findEvent(known));
  if (event) {
    await event.update(details);
    return event.id;
  }
  const calendar = await findWritableCalendar(calendarId);
  if (!calendar) throw new Error(t('The chosen calendar is no longer on this phone'));
  return (await calendar.createEvent(details)).id;
}

/** Deletes an event, unless somebody else has. */
export async function deleteEvent(known: StoredEvent) {
  await (await findEvent(known))?.delete();
}

/** iPhones look an event up by another id than the one that they give it, so it is looked for in its time. */
async function findEvent({ id, calendar: { id: calendarId }, startDate, endDate }: StoredEvent) {
  const calendar = await findWritableCalendar(calendarId);
  const events = await calendar?.listEvents(new Date(startDate), new Date(endDate));
  return events?.find((event) => event.id === id);
}

/** Android takes changes of any calendar, and undoes those that the calendar's owner doesn't allow. */
async function findWritableCalendar(id: string) {
  const calendar = await findCalendar(id);
  if (calendar?.allowsModifications === false) throw new Error(t('This calendar can’t be changed.'));
  return calendar;
}
