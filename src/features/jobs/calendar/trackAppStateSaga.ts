import { AppState, type AppStateStatus } from 'react-native';
import { eventChannel } from 'redux-saga';
import { call, put, select } from 'redux-saga/effects';
import { errorText } from '#/core/api/errors';
import { type DeviceCalendar, setAvailableCalendars } from '#/core/store/actions';
import type { RootState } from '#/core/store/rootState';
import { type CalendarAccess, getCalendarAccess, getWritableCalendars } from '#/device/calendar';
import { notify } from '#/ui/notify';

/** Tells when the app comes to the front and when it leaves. */
export const trackAppState = () =>
  eventChannel<AppStateStatus>((tell) => {
    const subscription = AppState.addEventListener('change', tell);
    return () => subscription.remove();
  });

/** The person may have been away to add or remove a calendar. */
export function* trackAppStateSaga(state: AppStateStatus) {
  if (state !== 'active') return;
  try {
    const isCalendarAccessGranted: boolean = yield select(
      ({ calendar }: RootState) => calendar.isCalendarAccessGranted,
    );
    yield* getAvailableCalendars(isCalendarAccessGranted);
  } catch (error) {
    notify({ alertType: 'error', title: errorText(error) });
  }
}

/** Reads which of the phone's calendars can be written to. The chosen one stays chosen. */
export function* getAvailableCalendars(isCalendarAccessGranted: boolean) {
  const access: CalendarAccess = yield call(getCalendarAccess);
  if (!isCalendarAccessGranted || access !== 'granted') return;
  const calendars: DeviceCalendar[] = yield call(getWritableCalendars);
  yield put(setAvailableCalendars(calendars, false));
}
