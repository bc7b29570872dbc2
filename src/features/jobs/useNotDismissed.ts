import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { isLost } from '#/core/api/errors';
import { refetch } from '#/core/api/refetch';
import { useAppDispatch } from '#/core/store/rootState';
import { notifyGqlError } from '#/ui/notify';
import { restoreVacancy } from './restoreVacancy';

/**
 * For a job whose dismissal failed: it returns to the list. When only the answer got lost, the list is read again first,
 * or it would offer a job that is dismissed.
 */
export function useNotDismissed() {
  const client = useApolloClient();
  const dispatch = useAppDispatch();
  return async (vacancyId: string, error: ErrorLike) => {
    notifyGqlError(error);
    if (isLost(error)) await refetch(client, ['SubJobSearch']);
    dispatch(restoreVacancy(vacancyId));
  };
}
