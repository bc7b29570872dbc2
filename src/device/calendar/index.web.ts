import { look } from '#/core/platform';
import type { DeviceCalendar } from '#/core/store/actions';
import { t } from '#/core/text';
import type { CalendarAccess, CalendarEvent, StoredEvent } from './index';

type KeptEvent = StoredEvent & { calendarId: string };

/** Each look is a phone of its own. */
const key = `calendar.${look}`;

const isDate = (name: string) => name === 'startDate' || name === 'endDate';
const readStored = (text: string): [string, KeptEvent][] =>
  JSON.parse(text, (name, value) => {
    if (name === 'alarms') return value.map((date: string) => new Date(date));
    return isDate(name) ? new Date(value) : value;
  });

/** What the phone keeps, for tests to look at and to change by hand. */
export const events = new Map(readStored(globalThis.localStorage?.getItem(key) ?? '[]'));
export const calendars = new Map<string, { title: string; isReadOnly?: boolean; isHidden?: boolean }>([
  ['1', { title: 'Personal' }],
  ['2', { title: 'Work' }],
  ['3', { title: 'Holidays', isReadOnly: true }],
]);
export const permission: { access: CalendarAccess } = { access: 'granted' };

const store = () => globalThis.localStorage?.setItem(key, JSON.stringify([...events]));

export const getCalendarAccess = async () => permission.access;
export const askForCalendarAccess = async () => permission.access;

export const getWritableCalendars = async (): Promise<DeviceCalendar[]> =>
  [...calendars].filter(([, { isReadOnly }]) => !isReadOnly).map(([id, { title }]) => ({ id, title }));

export const listEvents = async (calendarId: string, from: Date, to: Date): Promise<StoredEvent[] | undefined> =>
  calendars.get(calendarId)?.isHidden
    ? undefined
    : [...events.values()].filter(
        (event) => event.calendarId === calendarId && event.endDate >= from && event.startDate <= to,
      );

let count = 0;

export async function saveEvent(calendarId: string, event: CalendarEvent, id?: string) {
  if (id && !events.has(id)) throw new Error('The event is gone');
  if (!calendars.has(calendarId)) throw new Error(t('The chosen calendar is no longer on this phone'));
  if (event.endDate < event.startDate) throw new Error('The start date must be before the end date.');
  count += 1;
  const eventId = id ?? `${Date.now()}.${count}`;
  events.set(eventId, { ...event, id: eventId, calendarId });
  store();
  return eventId;
}

export async function deleteEvent(id: string, isRight: (event: Pick<CalendarEvent, 'notes'>) => boolean) {
  const event = events.get(id);
  if (!event) throw new Error('The event is gone');
  if (isRight(event)) events.delete(id);
  store();
}
