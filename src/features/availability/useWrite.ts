import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { use, useRef, useState } from 'react';
import { findOut, type Outcome } from '#/core/api/findOut';
import { type QueriesToRefetch, refetch } from '#/core/api/refetch';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { announce } from '#/ui/announce';
import { notifyFailure } from '#/ui/notifyFailure';
import { useIsMounted } from '#/ui/useIsMounted';
import {
  GetAvailableAndUnavailableTimeDocument,
  type GetAvailableAndUnavailableTimeQuery,
} from './operations.generated';

interface Write<Done> {
  /** Sends it, and gives what the server answered. */
  send: (onError: (error: ErrorLike) => void) => Promise<{ data?: Done | null }>;
  /** Whether it was carried out, by what the server says of these days afterwards. */
  isCarriedOut: (answer: GetAvailableAndUnavailableTimeQuery) => boolean;
  fromDate: string;
  toDate: string;
  onDone: () => void;
}

/** Some jobs are offered only when the person can work. */
const jobs: QueriesToRefetch = ['SubJobSearch'];

/** Carries out one change of the availability at a time, and says what has become of it. */
export function useWrite(failed: string) {
  const client = useApolloClient();
  const userId = use(UserContext)?.id;
  const [isWriting, setIsWriting] = useState(false);
  const isMounted = useIsMounted();
  /** Whether the last try may have been carried out: then another one could do the same twice. */
  const mayBeDone = useRef(false);

  /** Tells whether it was carried out. */
  const write = async <Done>({ send, isCarriedOut, fromDate, toDate, onDone }: Write<Done>) => {
    if (isWriting) return false;
    setIsWriting(true);
    const look = async () => {
      const { data: answer } = await client.query({
        query: GetAvailableAndUnavailableTimeDocument,
        variables: { userId, limit: 100, offset: 0, fromDate, toDate },
        fetchPolicy: 'network-only',
      });
      if (!answer) throw new Error('There is no answer');
      return isCarriedOut(answer) || undefined;
    };
    let isAnswered = false;
    let outcome: Outcome<unknown> = mayBeDone.current ? await findOut(undefined, look) : { type: 'failed' };
    if (outcome.type === 'failed') {
      let failure: ErrorLike | undefined;
      const { data } = await send((error) => {
        failure = error;
      });
      isAnswered = Boolean(data);
      outcome = isAnswered ? { type: 'done', done: data } : await findOut(failure, look);
    }
    mayBeDone.current = outcome.type === 'unknown';
    // Without an answer now, the page asks again when the server is back.
    if (outcome.type !== 'failed') {
      void refetch(client, isAnswered ? jobs : [GetAvailableAndUnavailableTimeDocument, ...jobs]);
    }
    if (outcome.type === 'done') {
      // The person may have left the page meanwhile.
      if (isMounted.current) onDone();
      announce(t('Your availability has been saved'));
    } else {
      notifyFailure(outcome, { failed, unknown: t('Your availability may have changed'), page: t('myAvailability') });
    }
    if (isMounted.current) setIsWriting(false);
    return outcome.type === 'done';
  };
  return { write, isWriting };
}
