/*
 * Loads today's check-in state of an employee, turns it into lists of options and shares them
 * through a context, together with the function that sends a check-in. A press on an option with
 * at most one location is sent at once; otherwise the location screen opens and the choice comes
 * back as route params. A successful check-in is kept in local state and laid over the fetched
 * lists until the server gives a time itself. While sendingId is set, no other check-in starts.
 */
import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { createContext, type PropsWithChildren, use, useEffect, useEffectEvent, useState } from 'react';
import { findOut } from '#/core/api/findOut';
import { skipToken } from '#/core/api/queryLayer';
import { ClockEventAction } from '#/core/api/schema.generated';
import { CheckInRoutes } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { notifyGqlError } from '#/ui/notify';
import { notifyFailure } from '#/ui/notifyFailure';
import { useGeolocation } from '../effects/useGeolocation';
import { useSender } from '../effects/useSender';
import {
  GetTodaysCheckInStateDocument,
  useCreateV2ClockEventMutation,
  useGetTodaysCheckInStateQuery,
} from '../operations.generated';
import { makeGetOptions, type PositionOption } from './positionOptions';
import { useGetEmployee } from './useGetEmployee';

interface CheckInContextValue {
  scheduled: readonly PositionOption[];
  unscheduled: readonly PositionOption[];
  /** There is no answer yet. */
  loading: boolean;
  /** What today's positions come from. */
  query: ReturnType<typeof useGetTodaysCheckInStateQuery>;
  /** Hands the place that was chosen for a position back to the main page. */
  selectLocation: (locationId: string, positionId: string) => void;
  /**
   * Resolves without telling the outcome, which shows in the lists or in a notice. The location
   * stays undefined for a position that has none.
   */
  checkIn: (positionId: string, locationId?: string) => Promise<void>;
  /** The position whose check-in is on its way: there is one at a time. */
  sendingId?: string;
  refresh: () => Promise<void>;
}

/**
 * Has the field names of a fetched entry, so that spreading it over one replaces both its time and
 * its location.
 */
interface OwnCheckIn {
  checkInTimeLocal: string;
  locationId: string | null;
}

const CheckInContext = createContext<CheckInContextValue | undefined>(undefined);

export function useCheckInContext() {
  const context = use(CheckInContext);
  if (!context) throw new Error('useCheckInContext hook called outside of context provider.');
  return context;
}

/** Knows today's positions of somebody who only checks in, and sends each check-in. */
export const CheckInProvider = ({ children }: PropsWithChildren) => {
  const client = useApolloClient();
  const navigation = useTypedNavigation();
  // The location screen mounts a provider of its own, and its params hold locations. The query is
  // skipped there, as that screen needs nothing but selectLocation.
  const isChoosingLocation = 'locations' in useRouteParams(CheckInRoutes.default, CheckInRoutes.locationSelection);
  const employee = useGetEmployee();
  const { locate } = useGeolocation(employee?.orgId);
  const [create] = useCreateV2ClockEventMutation();
  const beginSending = useSender();
  const [sendingId, setSendingId] = useState<string>();
  /** When and where the person has checked in here: the list may be older. */
  const [ownCheckIns, setOwnCheckIns] = useState<Readonly<Record<string, OwnCheckIn>>>({});
  const query = useGetTodaysCheckInStateQuery({
    variables: employee && !isChoosingLocation ? { orgId: employee.orgId, employeeId: employee.id } : skipToken,
    fetchPolicy: 'network-only',
  });

  const refresh = async () => {
    // A failure shows in the page, and what was there stays.
    if (!query.isSkipped) await query.refetch().catch(() => {});
  };
  // Reads the query of the latest render, although the listener is added once per navigation
  // object. A focus during loading asks nothing, so that the first load isn't doubled.
  const onFocus = useEffectEvent(() => {
    if (!query.loading) void refresh();
  });
  useEffect(() => navigation.addListener('focus', () => onFocus()), [navigation]);

  const checkIn = async (positionId: string, locationId?: string) => {
    if (!employee || sendingId) return;
    setSendingId(positionId);
    const hasLeft = beginSending();
    const { orgId, id: employeeId } = employee;
    // Taken before the wait for the coordinates, so that a slow answer doesn't shift the time of
    // the check-in.
    const clockTimeUtc = new Date().toISOString();
    const event = { action: ClockEventAction.ClockIn, positionId, orgId, employeeId, clockTimeUtc, locationId };
    const coordinates = await locate();
    // Nothing has been sent up to here, so leaving during the wait drops the check-in altogether.
    if (hasLeft()) return setSendingId(undefined);
    let failure: ErrorLike | undefined;
    const { data } = await create({
      variables: { clockEvent: { ...event, ...coordinates } },
      refetchQueries: ['GetTodaysCheckInState'],
      onError: (error) => {
        failure = error;
      },
    });
    // Asks the server, past the cache, whether the position has a check-in time by now. A position
    // that is not in the list, or has no time, gives undefined.
    const look = async () => {
      const document = GetTodaysCheckInStateDocument;
      const answer = await client.query({
        query: document,
        variables: { orgId, employeeId },
        fetchPolicy: 'no-cache',
      });
      const all = answer.data?.timeSheet?.todaysCheckInStateForEmployee?.all;
      const { checkInTimeLocal, locationId: place = null } = all?.find((one) => one?.positionId === positionId) ?? {};
      return checkInTimeLocal ? { checkInTimeLocal, locationId: place } : undefined;
    };
    // The answer to the mutation isn't read for a time: the moment of the press is shown instead.
    const own: OwnCheckIn = { checkInTimeLocal: clockTimeUtc, locationId: locationId ?? null };
    const outcome = data ? { type: 'done' as const, done: own } : await findOut(failure, look);
    setSendingId(undefined);
    // Comes after sendingId is cleared, so that the buttons are freed even when the outcome is no
    // longer told.
    if (hasLeft()) return;
    if (outcome.type === 'done') setOwnCheckIns((others) => ({ ...others, [positionId]: outcome.done }));
    else if (outcome.type === 'failed' && failure) notifyGqlError(failure);
    else {
      notifyFailure(outcome, {
        failed: t('You are not checked in.'),
        unknown: t('You may have been checked in.'),
        page: t('Check in'),
      });
    }
  };

  const { scheduled, unscheduled, all } = query.data?.timeSheet?.todaysCheckInStateForEmployee ?? {};
  const getOptions = makeGetOptions({
    employee,
    all,
    onCheckIn(positionId, locations) {
      // Without locations the id is undefined and the check-in still goes out; from two on, the
      // person has to choose.
      if (locations.length <= 1) return void checkIn(positionId, locations[0]?.id);
      const items = locations.map(({ id, name }) => ({ label: name, value: id, hasMoreInfo: false }));
      navigation.navigate(CheckInRoutes.locationSelection, { positionId, locations: items });
    },
  });
  // A time from the server wins. An entry without one takes the own check-in, if there is any:
  // with { p1: 9:00 } kept, a fetched p1 without a time shows 9:00, and p2 stays as it is.
  const withOwn = (checkIns: typeof all = null) =>
    checkIns?.map((one) => one && (one.checkInTimeLocal ? one : { ...one, ...ownCheckIns[one.positionId ?? ''] })) ??
    null;

  return (
    <CheckInContext
      value={{
        scheduled: getOptions(withOwn(scheduled)),
        unscheduled: getOptions(withOwn(unscheduled)),
        loading: query.isLoading,
        query,
        // Sends nothing itself: the main screen finds both params and checks in.
        selectLocation: (selectedLocation, positionId) =>
          navigation.navigate(CheckInRoutes.default, { selectedLocation, positionId }),
        checkIn,
        sendingId,
        refresh,
      }}
    >
      {children}
    </CheckInContext>
  );
};
