/*
 * Plays the phone's calendars in the browser, with the events in a map that is read from
 * `localStorage` at load and written back whole after each save or deletion. The calendars and the
 * permission live in memory only, so changes made to them by hand are gone after a reload.
 */
import { look } from '#/core/platform';
import type { DeviceCalendar } from '#/core/store/actions';
import { t } from '#/core/text';
import type { CalendarEvent, StoredEvent } from './calendarEvent';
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

/**
 * Kept as pairs of id and event, the form that the `Map` constructor takes back at the next load.
 */
const store = () => globalThis.localStorage?.setItem(key, JSON.stringify([...events]));

export const getCalendarAccess = async () => permission.access;
export const askForCalendarAccess = async () => permission.access;

export const getWritableCalendars = async (): Promise<DeviceCalendar[]> =>
  [...calendars].filter(([, { isReadOnly }]) => !isReadOnly).map(([id, { title }]) => ({ id, title }));

/**
 * An event that only touches the span counts: one that ends at 14:00 is found from 14:00 on. An
 * unknown calendar gives an empty list, a hidden one `undefined`.
 */
export const listEvents = async (calendarId: string, from: Date, to: Date): Promise<StoredEvent[] | undefined> =>
  calendars.get(calendarId)?.isHidden
    ? undefined
    : [...events.values()].filter(
        ({ calendar, startDate, endDate }) =>
          calendar.id === calendarId && new Date(endDate) >= from && new Date(startDate) <= to,
      );

let count = 0;

export async function saveEvent({ title, settings: { calendarId, ...details } }: CalendarEvent, known?: StoredEvent) {
  const calendar = calendars.get(calendarId);
  if (!calendar) throw new Error(t('The chosen calendar is no longer on this phone'));
  if (calendar.isReadOnly) throw new Error(READ_ONLY);
  // These are compared as texts, which gives the order in time because both are UTC in the one
  // form that `toISOString` writes.
  if (details.endDate < details.startDate) throw new Error('The start date must be before the end date.');
  count += 1;
  // An event deleted meanwhile is written anew under a fresh id. The count keeps two ids apart
  // that are made within the same millisecond.
  const id = known && events.has(known.id) ? known.id : `${Date.now()}.${count}`;
  events.set(id, { ...details, title, id, calendar: { id: calendarId } });
  store();
  return id;
}

export async function deleteEvent({ id, calendar }: StoredEvent) {
  if (calendars.get(calendar.id)?.isReadOnly) throw new Error(READ_ONLY);
  events.delete(id);
  store();
}

const READ_ONLY = 'This calendar can’t be changed.';
