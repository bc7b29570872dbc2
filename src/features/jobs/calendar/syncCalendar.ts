import type { Action, Store } from 'redux';
import { log } from '#/core/log';
import type { RootState } from '#/core/store/rootState';
import { addCalendarEvents } from './addCalendarEvents';
import type { AssignmentDay } from './getCalendarEventData';
import { removeCalendarEvent } from './removeCalendarEvent';

type AppStore = Pick<Store<RootState, Action>, 'getState' | 'dispatch'>;

interface Schedule {
  days: readonly AssignmentDay[];
  /** "yyyy-MM-dd" */
  startDate: string;
  endDate: string;
  /** Of the only assignment that the days belong to; without it they are everything that the person has. */
  assignmentId?: string;
}

let lastRun: Promise<unknown> = Promise.resolve();

/** Two runs at once would both write the event that is missing. */
export function inTurn<Result>(run: () => Promise<Result>) {
  const done = lastRun.then(run);
  lastRun = done.catch(() => {});
  return done;
}

/**
 * Brings the phone's calendar in step with a schedule, by the settings and records of when its turn comes. Nobody needs
 * to wait for it, and it never rejects.
 */
export const syncCalendar = ({ getState, dispatch }: AppStore, { days, startDate, endDate, assignmentId }: Schedule) =>
  inTurn(async () => {
    const { calendar, user } = getState();
    // The phone is the administrator's own, whomever they act as.
    if (user.impersonation.actingUserId) return;
    await addCalendarEvents(
      days,
      dispatch,
      calendar.savedCalendarEvents,
      calendar.selectedCalendarId ?? '',
      calendar.reminderValue,
      calendar.isCalendarAccessGranted,
      startDate,
      endDate,
      true,
      assignmentId,
    );
  }).catch((error) => log.error('The calendar is not in step', { error: String(error) }));

/** Takes a cancelled assignment out of the phone's calendar. Nobody needs to wait for it, and it never rejects. */
export const leaveCalendar = ({ getState, dispatch }: AppStore, assignmentId: string) =>
  inTurn(() => {
    const { savedCalendarEvents, isCalendarAccessGranted } = getState().calendar;
    return removeCalendarEvent(savedCalendarEvents, assignmentId, dispatch, isCalendarAccessGranted);
  }).catch((error) => log.error('The calendar may still show a cancelled assignment', { error: String(error) }));
