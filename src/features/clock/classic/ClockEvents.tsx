import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { createContext, type PropsWithChildren, use, useState } from 'react';
import { findOut, type Outcome } from '#/core/api/findOut';
import { ClockDirection, type ClockEventCreateInput } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { notifyGqlError } from '#/ui/notify';
import { notifyFailure } from '#/ui/notifyFailure';
import { useSender } from '../effects/useSender';
import { GetClockStatusDocument, type GetClockStatusQuery, useCreateClockEventMutation } from '../operations.generated';
import { learnSchoolTime } from '../schoolTime';

export type ClassicStatus = NonNullable<NonNullable<GetClockStatusQuery['user']>['clockInStatus']>;

interface Events {
  createEventLoading: boolean;
  /** Answers whether the event is recorded. */
  send: (event: ClockEventCreateInput) => Promise<boolean>;
}

const EventsContext = createContext<Events>({ createEventLoading: false, send: async () => false });

export const useClockEvents = () => use(EventsContext);

/** Whether the status is the one that an event leads to, and wasn't so before it. */
const isCarriedOut = (event: ClockEventCreateInput, before: ClassicStatus | null | undefined, now: ClassicStatus) =>
  now.currentStatus === event.intendedDirection &&
  now.currentStatus !== before?.currentStatus &&
  (now.currentStatus === ClockDirection.Out ||
    (now.location?.id === event.locationId && (!event.jobId || now.job?.id === event.jobId)));

/** Sends one clock event at a time, also when the person goes to another page and comes back meanwhile. */
export const ClockEvents = ({ children }: PropsWithChildren) => {
  const client = useApolloClient();
  const [create] = useCreateClockEventMutation();
  const [createEventLoading, setCreateEventLoading] = useState(false);
  const beginSending = useSender();

  const write = (clockInStatus: ClassicStatus) =>
    client.writeQuery({
      query: GetClockStatusDocument,
      data: { user: { __typename: 'UserQueries', clockInStatus } },
    });

  const send = async (clockEvent: ClockEventCreateInput) => {
    if (createEventLoading) return false;
    setCreateEventLoading(true);
    const before = client.readQuery({ query: GetClockStatusDocument })?.user?.clockInStatus;
    const hasLeft = beginSending();
    let failure: ErrorLike | undefined;
    const { data } = await create({
      variables: { clockEvent },
      onError: (error) => {
        failure = error;
      },
    });
    const look = async () => {
      const answer = await client.query({ query: GetClockStatusDocument, fetchPolicy: 'no-cache' });
      const status = answer.data?.user?.clockInStatus;
      return status && isCarriedOut(clockEvent, before, status) ? status : undefined;
    };
    const status = data?.clockEvent?.create?.clockInStatus;
    if (clockEvent.intendedDirection === ClockDirection.In) {
      learnSchoolTime(clockEvent.clockTimeUtc, status?.clockedInTime);
    }
    const outcome: Outcome<ClassicStatus> = status ? { type: 'done', done: status } : await findOut(failure, look);
    setCreateEventLoading(false);
    if (hasLeft()) return false;
    if (outcome.type === 'done') write(outcome.done);
    else if (outcome.type === 'failed' && failure) notifyGqlError(failure);
    else {
      notifyFailure(outcome, {
        failed: t('Your time was not recorded.'),
        unknown: t('Your time may have been recorded.'),
        page: t('Time clock'),
      });
    }
    return outcome.type === 'done';
  };

  return <EventsContext value={{ createEventLoading, send }}>{children}</EventsContext>;
};
