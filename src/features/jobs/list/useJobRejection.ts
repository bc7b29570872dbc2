/*
 * Binds dismissing and undoing to a single job, handing both hooks the same pair of vacancy and
 * employee ids. The store learns of a dismissal without waiting for the request that onDismiss
 * starts; the store's side of an undo is left to useUndo.
 */
import { use } from 'react';
import { UserContext } from '#/core/session/contexts';
import { useAppDispatch } from '#/core/store/rootState';
import { useDismiss } from '../useDismiss';
import { dismissVacancy } from './availJobFilters';
import { findEmployeeId, type Job } from './findJobs';
import { useUndo } from './useUndo';

/** Turns a job of the list down, and takes that back. Either shows at once. */
export function useJobRejection(job: Job) {
  const dispatch = useAppDispatch();
  const rejection = { vacancyId: job.vacancy.id, employeeId: findEmployeeId(use(UserContext), job) };
  const { onDismiss } = useDismiss(rejection);
  const { onUndo, loading: isUndoing } = useUndo(rejection);
  return {
    onDismiss() {
      onDismiss();
      dispatch(dismissVacancy(rejection.vacancyId));
    },
    onUndo,
    isUndoing,
  };
}
