/*
 * Sends an answer to a job and settles whether it arrived. After an error, findOut gets a way to
 * look at what the server has, so a lost reply need not count as a failure. Success refetches the
 * given queries, anything else is notified, and isSaving spans all of it.
 */
import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { findOut, type Outcome } from '#/core/api/findOut';
import { type QueriesToRefetch, refetch } from '#/core/api/refetch';
import { t } from '#/core/text';
import { notifyFailure } from '#/ui/notifyFailure';
import { type AnsweredJob, findInterest, type Interest } from './findInterest';
import { GetVacancyByIdForSubDocument } from './operations.generated';

interface Answer {
  send: () => Promise<{ error?: ErrorLike }>;
  /** Whether the server knows it, by what it has of the person. */
  isKnown: (interest: Interest) => boolean;
  refetchQueries: QueriesToRefetch;
  failed: string;
  unknown: string;
}

/** Saves what a substitute says of a job. If that fails it is told, and the promise gives false. */
export function useInterest(job: AnsweredJob) {
  const client = useApolloClient();
  const [isSaving, setIsSaving] = useState(false);

  // `titles` gathers what is left of the answer, the texts `failed` and `unknown`, for the notice.
  const save = async ({ send, isKnown, refetchQueries, ...titles }: Answer) => {
    setIsSaving(true);
    const look = async () => {
      const interest = await findInterest(job, async (variables) => {
        const query = GetVacancyByIdForSubDocument;
        // Bypasses the cache, which could still hold the state from before the answer.
        return (await client.query({ query, variables, fetchPolicy: 'no-cache' })).data;
      });
      // False becomes undefined, so the look yields either true or nothing found, in line with
      // Outcome<true>.
      return isKnown(interest) || undefined;
    };
    // A rejected promise is turned into the same shape as a resolved one with an error, so one
    // check covers both.
    const { error } = await send().catch((failure: ErrorLike) => ({ error: failure }));
    const outcome: Outcome<true> = error ? await findOut(error, look) : { type: 'done', done: true };
    // Awaited before isSaving ends, so the saving state lasts until the refetch is through.
    if (outcome.type === 'done') await refetch(client, refetchQueries);
    else notifyFailure(outcome, { ...titles, page: t('availAssignments') });
    setIsSaving(false);
    return outcome.type === 'done';
  };
  return { save, isSaving };
}
