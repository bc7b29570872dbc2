import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { use, useEffect, useEffectEvent } from 'react';
import { findOut, type Outcome } from '#/core/api/findOut';
import type { QueriesToRefetch } from '#/core/api/refetch';
import { log } from '#/core/log';
import { UserContext } from '#/core/session/contexts';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { learnSchoolTime } from '#/core/time/schoolTime';
import { notifyGqlError } from '#/ui/notify';
import { lookLater } from '#/ui/notifyFailure';
import { useForgetComment } from '../confirmation/CommentDraft';
import { whenCorrected } from '../corrections/useSubmitCorrection';
import { ClockAction, type ClockState, type ClockStatusRecord } from '../machine';
import { CreateV2ClockEventDocument } from '../operations.generated';
import { askStatus } from './askClock';
import { findCarriedOut, toClockEvent } from './clockEvent';
import { getFreshPosition } from './position';
import { useSender } from './useSender';

const shownElsewhere = ['GetEmployeeTimesheet', 'GetTodaysCheckInState'] satisfies QueriesToRefetch;

/** The clock event under way. It goes on when the person leaves the clock, and none other begins meanwhile. */
let sending: Promise<void> | undefined;

/** Settles once the server knows of the last clock event, or never will. */
export const whenSent = () => sending ?? Promise.resolve();

/** What the server answered to the last clock event. */
let answered: ClockStatusRecord | undefined;

/** Whether these are of the last clock event itself: they hold, even if the server can't be asked again. */
export const holdLastAnswer = (statuses: readonly ClockStatusRecord[]) =>
  answered !== undefined && statuses.includes(answered);

/**
 * Sends each confirmed clock event once, and tells the clock what has become of it. It waits until it is known whether
 * the district wants the position.
 */
export function useSendClockEvent(isLocationRequired: boolean | undefined) {
  const client = useApolloClient();
  const dispatch = useAppDispatch();
  const beginSending = useSender();
  const clock = useAppSelector((state) => state.clock);
  const userId = use(UserContext)?.id;
  const forgetComment = useForgetComment();

  const send = useEffectEvent(async (state: Extract<ClockState, { type: 'submitting' }>, person: string) => {
    const fail = (text: string) => void dispatch(ClockAction.setServerError(text));
    const hasLeft = beginSending();
    // The time is that of the press, however long the position takes.
    const event = toClockEvent(state, new Date());
    if (!event) return fail(t('Something went wrong. Please try again.'));
    const coordinates = isLocationRequired ? await getFreshPosition() : undefined;
    // Work begins after the end that somebody has just entered for the last.
    await whenCorrected();
    if (hasLeft()) return;
    if (isLocationRequired && !coordinates) {
      return fail(t('Your location could not be determined, so your time was not recorded. Please try again.'));
    }

    let failure: ErrorLike | undefined;
    const variables = { clockEvent: { ...event, ...coordinates } };
    const done = await client
      .mutate({ mutation: CreateV2ClockEventDocument, variables, refetchQueries: shownElsewhere })
      .then(({ data }) => data?.clockEvent?.createV2)
      .catch((error) => {
        log.error('A clock event failed', { error: String(error) });
        failure = error;
      });
    if (hasLeft()) return;
    const before = state.data.serverData.currentClock;
    // An answer may also be from before the event.
    if (done && findCarriedOut(event, before, { ...before, statuses: [done] })) {
      learnSchoolTime(event.orgId, event.clockTimeUtc, done.clockedInInfo?.lastClockEventTimeLocal);
    }
    const look = async () => {
      const { clockStatus, ...now } = await askStatus(client, person);
      return findCarriedOut(event, before, { ...now, statuses: clockStatus });
    };
    const outcome: Outcome<ClockStatusRecord> = done ? { type: 'done', done } : await findOut(failure, look);
    if (hasLeft() || outcome.type === 'left') return;
    if (outcome.type === 'done') {
      answered = outcome.done;
      forgetComment();
      dispatch(ClockAction.returnClockEvent(outcome.done));
      dispatch(ClockAction.reloadStatus());
    } else if (outcome.type === 'unknown') {
      fail(`${t('Your time may have been recorded.')} ${lookLater(t('Time Clock'))}`);
    } else {
      if (failure) notifyGqlError(failure);
      fail(outcome.reason ?? t('Something went wrong. Please try again.'));
    }
  });

  useEffect(() => {
    // Whoever isn't known yet has confirmed nothing: the clock is still the one that the phone has stored.
    if (clock.type !== 'submitting' || !userId || sending || isLocationRequired === undefined) return;
    sending = send(clock, userId)
      .catch(() => void dispatch(ClockAction.setServerError(t('Something went wrong. Please try again.'))))
      .finally(() => {
        sending = undefined;
      });
  }, [clock, userId, isLocationRequired, dispatch]);
}
