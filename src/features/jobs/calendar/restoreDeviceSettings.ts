/*
 * Reads the stored settings as one JSON text and puts each one found into the store by its own
 * action. Without a text the store keeps what it has.
 */
import { call, put } from 'redux-saga/effects';
import { log } from '#/core/log';
import {
  setAvailableCalendars,
  setCalendarAccessGranted,
  setReminderCalendarValue,
  setSelectedCalendar,
} from '#/core/store/actions';
import { saveCalendarEventsIds } from './calendar';
import { getDeviceSettings } from './deviceSettings';

/** Puts back the calendar settings with which somebody signed out on this phone. What can't be read is left out. */
export function* restoreDeviceSettings() {
  try {
    const text: string | null = yield call(getDeviceSettings);
    if (!text) return;
    const stored = JSON.parse(text);
    // The test is for the key, not the value, so a stored false or null is put back too.
    if ('reminderValue' in stored) yield put(setReminderCalendarValue(stored.reminderValue));
    if ('isCalendarAccessGranted' in stored) yield put(setCalendarAccessGranted(stored.isCalendarAccessGranted));
    if ('selectedCalendarId' in stored) yield put(setSelectedCalendar(stored.selectedCalendarId));
    if ('availableCalendars' in stored) yield put(setAvailableCalendars(stored.availableCalendars, false));
    if ('savedCalendarEvents' in stored) yield put(saveCalendarEventsIds(stored.savedCalendarEvents));
  } catch (error) {
    // Unreadable JSON ends here before any put; after a later failure, the settings already put
    // stay.
    log.error('The device settings can’t be restored', { message: String(error) });
  }
}
