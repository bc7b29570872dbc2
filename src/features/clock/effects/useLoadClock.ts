/*
 * Supplies the clock with the data its loading state waits for. Memberships come straight from the
 * signed-in user, while assignments and the clock status are requested from the server once the
 * page is in front and the user is known. Every result goes back as a clock action, and a failed
 * request becomes a server error. An answer is dropped when its effect has been cleaned up in the
 * meantime.
 */
import { useApolloClient } from '@apollo/client/react';
import { use, useEffect, useEffectEvent } from 'react';
import { onServerBack } from '#/core/api/connection';
import { errorText } from '#/core/api/errors';
import { UserContext } from '#/core/session/contexts';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { truthy } from '#/core/utils/typing';
import { whenCorrected } from '../corrections/useSubmitCorrection';
import { ClockAction } from '../machine';
import { askAssignments, askStatus } from './askClock';
import { ConvertApolloErrors } from './ConvertApolloErrors';
import { employeeMemberships, substituteMemberships } from './memberships';
import { holdLastAnswer, whenSent } from './useSendClockEvent';

type Answer = ReturnType<(typeof ClockAction)[keyof typeof ClockAction]>;

/**
 * The general error text steps in when the converter finds nothing to show.
 */
const toServerError = (error: unknown) => ClockAction.setServerError(ConvertApolloErrors(error) || errorText(error));

/** Gives the clock what it waits for, while its page is in front. */
export function useLoadClock(isFocused: boolean) {
  const client = useApolloClient();
  const dispatch = useAppDispatch();
  const { id: userId, orgUsers } = use(UserContext) ?? {};

  // Once the clock leaves the loading state this is undefined, the flags below turn false, and
  // answers still under way are dropped.
  const serverData = useAppSelector(({ clock }) => (clock.type === 'loading' ? clock.serverData : undefined));
  const loading = serverData?.type === 'loading' ? serverData : undefined;
  const isLoadingEmployees = loading?.employees.type === 'loading';
  const isLoadingSubstitutes = loading?.substituteInfo.type === 'loadingSubs';
  const isLoadingAssignments = loading?.substituteInfo.type === 'loadingAssignments';
  // This looks at serverData rather than loading, so the status is also read again when everything
  // else is there already. The check for undefined keeps a clock that isn't loading from asking.
  const isLoadingClock = serverData !== undefined && serverData.currentClock.type !== 'loaded';

  useEffect(() => {
    if (isLoadingEmployees && orgUsers) {
      dispatch(ClockAction.setEmployees(employeeMemberships(orgUsers.filter(truthy))));
    }
  }, [isLoadingEmployees, orgUsers, dispatch]);

  useEffect(() => {
    if (isLoadingSubstitutes && orgUsers) {
      dispatch(ClockAction.setSubstitutes(substituteMemberships(orgUsers.filter(truthy))));
    }
  }, [isLoadingSubstitutes, orgUsers, dispatch]);

  useEffect(() => {
    if (!isLoadingAssignments || !isFocused || !userId) return;
    return whenAnswered(askAssignments(client, userId).then(ClockAction.setAssignments), dispatch);
  }, [isLoadingAssignments, isFocused, userId, client, dispatch]);

  /** What the person has just done stays shown when it can't be read again. */
  const keepLastAnswer = useEffectEvent((error: unknown) => {
    const clock = serverData?.currentClock;
    // An error thrown again here goes on to whenAnswered, which turns it into a server error.
    if (clock?.type !== 'reloading' || !holdLastAnswer(clock.previous.statuses)) throw error;
    const { statuses: clockStatus, checkInState, availableCorrections } = clock.previous;
    return { clockStatus, checkInState, availableCorrections };
  });
  useEffect(() => {
    if (!isLoadingClock || !isFocused || !userId) return;
    // The status is asked for after what is being sent has settled, or it could miss the event or
    // correction just made. If either wait fails, askStatus isn't called and the failure is
    // handled like one of the request.
    const status = Promise.all([whenSent(), whenCorrected()]).then(() => askStatus(client, userId));
    // The catch comes before setStatus, so a kept answer takes the same way as a fresh one.
    return whenAnswered(status.catch(keepLastAnswer).then(ClockAction.setStatus), dispatch);
  }, [isLoadingClock, isFocused, userId, client, dispatch]);

  const hasNotLoaded = useAppSelector(
    ({ clock }) => clock.type === 'error' && clock.value.type === 'serverError' && !clock.fallback,
  );
  useEffect(() => {
    if (hasNotLoaded) return onServerBack(() => dispatch(ClockAction.acknowledgeError()));
  }, [hasNotLoaded, dispatch]);
}

/** Tells the clock the answer, unless it no longer waits: the returned function ends the waiting. */
function whenAnswered(answer: Promise<Answer>, tell: (answer: Answer) => void) {
  // A promise can't be called off, so this flag decides whether its result still counts. If the
  // page loses focus during a request, neither the answer nor its error reaches the clock, and the
  // effect asks anew on return if the clock still waits.
  let isWaiting = true;
  void answer.catch(toServerError).then((action) => {
    if (isWaiting) tell(action);
  });
  return () => {
    isWaiting = false;
  };
}
