import { look } from '#/core/platform';
import type { DeviceCalendar } from '#/core/store/actions';
import { t } from '#/core/text';
import { type CalendarEvent, type StoredEvent, textOf } from './calendarEvent';
import type { CalendarAccess } from './index';

/** Each look is a phone of its own. */
const key = `calendarEvents.${look}`;

/** What the phone keeps, for tests to look at and to change by hand. */
export const events = new Map<string, StoredEvent>(JSON.parse(globalThis.localStorage?.getItem(key) ?? '[]'));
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
        ({ calendar, startDate, endDate }) =>
          calendar.id === calendarId && new Date(endDate) >= from && new Date(startDate) <= to,
      );

let count = 0;

export async function saveEvent({ title, settings: { calendarId, ...details } }: CalendarEvent, id?: string) {
  if (id && !events.has(id)) throw new Error('The event is gone');
  if (!calendars.has(calendarId)) throw new Error(t('The chosen calendar is no longer on this phone'));
  if (details.endDate < details.startDate) throw new Error('The start date must be before the end date.');
  count += 1;
  const eventId = id ?? `${Date.now()}.${count}`;
  events.set(eventId, { ...details, title, id: eventId, calendar: { id: calendarId } });
  store();
  return eventId;
}

export async function deleteEvent(id: string, isRight: (text: string) => boolean) {
  const event = events.get(id);
  if (!event) throw new Error('The event is gone');
  if (isRight(textOf(event))) events.delete(id);
  store();
}
