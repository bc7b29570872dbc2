import { useApolloClient } from '@apollo/client/react';
import { use } from 'react';
import { findOut, type Outcome } from '#/core/api/findOut';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { notifyFailure } from '#/ui/notifyFailure';
import { GetUserByIdDocument } from './operations.generated';
import type { UserRecord } from './useGetUser';

interface Change {
  /** Rejects when the server refuses, or gives no answer. */
  send: () => Promise<unknown>;
  /** Whether the record tells that it was carried out. */
  isCarriedOut: (now: UserRecord, before?: UserRecord) => boolean;
  /** Where the server gave no reason of its own. */
  failed: string;
  unknown: string;
  /** The page that will tell. */
  page?: string;
}

/** Changes the signed-in person's record, and says so when that failed. The promise tells whether it was carried out. */
export function useChangeUser() {
  const client = useApolloClient();
  const id = use(UserContext)?.id ?? '';
  const question = { query: GetUserByIdDocument, variables: { id } };

  return async ({ send, isCarriedOut, failed, unknown, page = t('profile') }: Change) => {
    const before = client.readQuery(question)?.user?.byId ?? undefined;
    /** Also brings the version of the record that the next try must name. */
    const look = async () => {
      const { data } = await client.query({ ...question, fetchPolicy: 'network-only' });
      const now = data?.user?.byId;
      if (!now) throw new Error('The answer has no user');
      return isCarriedOut(now, before) || undefined;
    };
    const outcome: Outcome<unknown> = await send().then(
      (done) => ({ type: 'done', done }),
      (failure) => findOut(failure, look),
    );
    if (outcome.type !== 'done') notifyFailure(outcome, { failed, unknown, page });
    return outcome.type === 'done';
  };
}
