import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { createContext, type PropsWithChildren, use, useState } from 'react';
import { findOut } from '#/core/api/findOut';
import { ClockEventAction } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { toISODateString } from '#/core/time/dates';
import { notifyGqlError } from '#/ui/notify';
import { notifyFailure } from '#/ui/notifyFailure';
import { useGeolocation } from '../effects/useGeolocation';
import { useSender } from '../effects/useSender';
import { GetTodaysCheckInStateDocument, useCreateV2ClockEventMutation } from '../operations.generated';
import { useEmployment } from '../useEmployment';

interface CheckIns {
  /** When the person has checked in to a position here, today: the list may be older. */
  getOwnTime: (positionId: string) => string | undefined;
  /** The position whose check-in is on its way: there is one at a time. */
  sendingId?: string;
  checkIn: (positionId: string, locationId?: string) => Promise<void>;
}

const CheckInContext = createContext<CheckIns | undefined>(undefined);

export function useCheckInContext() {
  const context = use(CheckInContext);
  if (!context) throw new Error('useCheckInContext hook called outside of context provider.');
  return context;
}

const keyOf = (positionId: string) => `${positionId} ${toISODateString(new Date())}`;

/** Sends check-ins for all pages of the stack. */
export const CheckInProvider = ({ children }: PropsWithChildren) => {
  const client = useApolloClient();
  const employment = useEmployment();
  const { locate } = useGeolocation(employment?.orgId);
  const [create] = useCreateV2ClockEventMutation();
  const beginSending = useSender();
  const [sendingId, setSendingId] = useState<string>();
  const [ownTimes, setOwnTimes] = useState<Readonly<Record<string, string>>>({});

  const checkIn = async (positionId: string, locationId?: string) => {
    if (!employment || sendingId) return;
    setSendingId(positionId);
    const hasLeft = beginSending();
    const { orgId, id: employeeId } = employment;
    const clockTimeUtc = new Date().toISOString();
    const event = { action: ClockEventAction.ClockIn, positionId, orgId, employeeId, clockTimeUtc, locationId };
    let failure: ErrorLike | undefined;
    const { data } = await create({
      variables: { clockEvent: { ...event, ...(await locate()) } },
      refetchQueries: ['GetTodaysCheckInState'],
      onError: (error) => {
        failure = error;
      },
    });
    const look = async () => {
      const query = GetTodaysCheckInStateDocument;
      const answer = await client.query({ query, variables: { orgId, employeeId }, fetchPolicy: 'no-cache' });
      const all = answer.data?.timeSheet?.todaysCheckInStateForEmployee?.all;
      return all?.find((one) => one?.positionId === positionId)?.checkInTimeLocal ?? undefined;
    };
    const outcome = data ? { type: 'done' as const, done: clockTimeUtc } : await findOut(failure, look);
    setSendingId(undefined);
    if (hasLeft()) return;
    if (outcome.type === 'done') setOwnTimes((times) => ({ ...times, [keyOf(positionId)]: outcome.done }));
    else if (outcome.type === 'failed' && failure) notifyGqlError(failure);
    else {
      notifyFailure(outcome, {
        failed: t('You are not checked in.'),
        unknown: t('You may have been checked in.'),
        page: t('Check in'),
      });
    }
  };

  return (
    <CheckInContext value={{ getOwnTime: (positionId) => ownTimes[keyOf(positionId)], sendingId, checkIn }}>
      {children}
    </CheckInContext>
  );
};
