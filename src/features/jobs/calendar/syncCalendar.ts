import { addDays, addYears, subDays } from 'date-fns';
import type { Action, Store } from 'redux';
import { onServerBack } from '#/core/api/connection';
import { isRefusal } from '#/core/api/errors';
import { postOperation } from '#/core/api/postOperation';
import { UserInterfaceType } from '#/core/constants/interface';
import { log } from '#/core/log';
import { sendSignedIn } from '#/core/session/getAccessToken';
import type { RootState } from '#/core/store/rootState';
import { toISODateString } from '#/core/time/dates';
import { truthy } from '#/core/utils/typing';
import { GetAssignmentDays } from '../operations.generated';
import { addCalendarEvents } from './addCalendarEvents';

type AppStore = Pick<Store<RootState, Action>, 'getState' | 'dispatch'>;

let timesAsked = 0;
let timesSettled = 0;
let lastRun: Promise<void> = Promise.resolve();

/**
 * Brings the phone's calendar in step with the assignments that the person has by now. Whatever may have changed them, or
 * the calendar's settings, calls it: only what was asked for last is written. Nobody needs to wait for it, and it never
 * rejects.
 */
export function syncCalendar(store: AppStore) {
  timesAsked += 1;
  const asked = timesAsked;
  const isLast = () => asked === timesAsked;
  lastRun = lastRun
    .then(() => (isLast() ? run(store, isLast) : undefined))
    .catch((error) => {
      log.error('The calendar is not in step', { error: String(error) });
      if (isRefusal(error) || !isLast()) return;
      const stopWaiting = onServerBack(() => {
        stopWaiting();
        void syncCalendar(store);
      });
    })
    .finally(() => {
      timesSettled += 1;
    });
  return lastRun;
}

/** The same for who knows of no change: a run that has begun will do. */
export const shareCalendarSync = (store: AppStore) => (timesSettled < timesAsked ? lastRun : syncCalendar(store));

async function run({ getState, dispatch }: AppStore, isLast: () => boolean) {
  const { calendar, user } = getState();
  if (!calendar.isCalendarAccessGranted || !calendar.selectedCalendarId) return;
  // On a shared phone, a person without assignments leaves those of the one before.
  if (!user.availableInterfaceTypes.includes(UserInterfaceType.SUBSTITUTE_TYPE)) return;
  // Whom an administrator acts as has a phone of their own.
  const actualUserId = user.userAccess?.me?.actualUser?.id;
  if (actualUserId && actualUserId !== user.userId) return;

  const today = new Date();
  const end = addYears(today, 1);
  // The schools' days may begin and end at other times than the phone's.
  const variables = {
    id: user.userId,
    fromDate: subDays(today, 1).toISOString(),
    toDate: toISODateString(addDays(end, 1)),
  };
  const { employee } = await sendSignedIn(getState, dispatch, (token) =>
    postOperation(token, GetAssignmentDays, variables),
  );
  const days = employee?.employeeAssignmentSchedule?.filter(truthy);
  // Without a list the server has said nothing, and the calendar keeps what it has.
  if (!days || !isLast() || getState().user.userId !== user.userId) return;
  const { savedCalendarEvents, selectedCalendarId = '', reminderValue, isCalendarAccessGranted } = getState().calendar;
  const assignmentIds = [
    ...days.map(({ assignment }) => assignment?.id),
    ...savedCalendarEvents.map((record) => record.assignmentId),
  ];
  await addCalendarEvents(
    days,
    dispatch,
    savedCalendarEvents,
    selectedCalendarId,
    reminderValue,
    isCalendarAccessGranted,
    toISODateString(today),
    toISODateString(end),
    true,
    new Set(assignmentIds.filter(truthy)),
  );
}
