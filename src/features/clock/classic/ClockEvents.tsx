/*
 * Sends clock events for the classic clock and finds out what became of them. Each send first asks
 * the server for the current status, creates the event if it is still needed, and asks again when
 * no status came back. The outcome ends up in the Apollo cache or in a notice. The cached status
 * is what ties the sending to pages that watch the same query.
 */
import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { createContext, type PropsWithChildren, use, useState } from 'react';
import { errorText } from '#/core/api/errors';
import { findOut, type Outcome } from '#/core/api/findOut';
import { refetch } from '#/core/api/refetch';
import { ClockDirection, type ClockEventCreateInput } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { learnSchoolTime } from '#/core/time/schoolTime';
import { notify } from '#/ui/notify';
import { notifyFailure } from '#/ui/notifyFailure';
import { useSender } from '../effects/useSender';
import { GetClockStatusDocument, type GetClockStatusQuery, useCreateClockEventMutation } from '../operations.generated';

export type ClassicStatus = NonNullable<NonNullable<GetClockStatusQuery['user']>['clockInStatus']>;

interface Events {
  createEventLoading: boolean;
  /** Answers whether the event is recorded. */
  send: (event: ClockEventCreateInput) => Promise<boolean>;
}

/**
 * Outside the provider nothing is sent, and the answer is false.
 */
const EventsContext = createContext<Events>({ createEventLoading: false, send: async () => false });

export const useClockEvents = () => use(EventsContext);

/** Whether the status is the one that an event leads to. */
const isCarriedOut = (event: ClockEventCreateInput, { currentStatus, location, job }: ClassicStatus) =>
  currentStatus === event.intendedDirection &&
  (currentStatus === ClockDirection.Out ||
    (location?.id === event.locationId && (!event.jobId || job?.id === event.jobId)));

/** Sends one clock event at a time, also when the person goes to another page and comes back meanwhile. */
export const ClockEvents = ({ children }: PropsWithChildren) => {
  const client = useApolloClient();
  const [create] = useCreateClockEventMutation();
  const [createEventLoading, setCreateEventLoading] = useState(false);
  const beginSending = useSender();

  // Replaces the cached status, so that queries watching it update without another request.
  const write = (clockInStatus: ClassicStatus) =>
    client.writeQuery({
      query: GetClockStatusDocument,
      data: { user: { __typename: 'UserQueries', clockInStatus } },
    });

  /** The clock's page shows the answer, too. */
  const askStatus = async () => {
    // Goes past the cache to the server but stores the answer there, which a no-cache request
    // would not do.
    const { data } = await client.query({ query: GetClockStatusDocument, fetchPolicy: 'network-only' });
    return data?.user?.clockInStatus ?? undefined;
  };

  const send = async (clockEvent: ClockEventCreateInput) => {
    // False here means that this event was not sent, because another one is under way.
    if (createEventLoading) return false;
    setCreateEventLoading(true);
    const { intendedDirection, clockTimeUtc } = clockEvent;
    const hasLeft = beginSending();
    let failure: ErrorLike | undefined;
    // Returns undefined, so that a failed status request leaves no status in "before" and the
    // failure is kept for the message.
    const noteFailure = (error: ErrorLike) => {
      failure = error;
      return undefined;
    };
    const record = async (): Promise<Outcome<ClassicStatus>> => {
      // The person may have pressed a kiosk since the page was read, or this clock, with the answer lost.
      const before = await askStatus().catch(noteFailure);
      // The clock already stands where the event would bring it: clocking in while the status is
      // In creates no second event, and the status found counts as the result.
      if (before && before.currentStatus === intendedDirection) return { type: 'done', done: before };
      // Nothing has been created yet, so this failure is certain and the server needn't be asked
      // again.
      if (failure || hasLeft()) return { type: 'failed' };
      const { data } = await create({ variables: { clockEvent }, onError: noteFailure });
      const status = data?.clockEvent?.create?.clockInStatus;
      // Compares the UTC time that was sent with the time answered for it, which is undefined when
      // the event failed.
      if (intendedDirection === ClockDirection.In)
        learnSchoolTime(clockEvent.orgId, clockTimeUtc, status?.clockedInTime);
      if (status) return { type: 'done', done: status };
      // Without a status in the answer the event may still have arrived. Clocking out is confirmed
      // by the direction alone; clocking in also needs the same location, and the same job if one
      // was sent.
      return findOut(failure, async () => {
        const now = await askStatus();
        return now && isCarriedOut(clockEvent, now) ? now : undefined;
      });
    };
    const outcome = await record();
    setCreateEventLoading(false);
    // After leaving, the result is neither written to the cache nor told, and the answer is false
    // whatever the outcome.
    if (hasLeft()) return false;
    if (outcome.type === 'done') write(outcome.done);
    else if (outcome.type === 'failed' && failure) {
      // A certain failure with a known error gives its reason as the title; the other cases go to
      // notifyFailure.
      notify({ alertType: 'error', title: errorText(failure), description: t('Your time was not recorded.') });
    } else {
      notifyFailure(outcome, {
        failed: t('Your time was not recorded.'),
        unknown: t('Your time may have been recorded.'),
        page: t('Time clock'),
      });
    }
    // What the page says is old, until the server can be asked again.
    if (outcome.type === 'unknown') void refetch(client, [GetClockStatusDocument]);
    // An unknown outcome counts as false, too.
    return outcome.type === 'done';
  };

  return <EventsContext value={{ createEventLoading, send }}>{children}</EventsContext>;
};
