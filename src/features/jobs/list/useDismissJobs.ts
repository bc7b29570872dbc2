/*
 * Gives the list one pair of handlers for all its jobs, so each handler takes the job as an
 * argument. Dismissing changes the store first and asks the server afterwards, while undoing
 * changes the store only once the server has agreed. In between, the ids in `undoing` tell which
 * jobs are still waiting.
 */
import { use, useState } from 'react';
import type { QueriesToRefetch } from '#/core/api/refetch';
import { UserContext } from '#/core/session/contexts';
import { dismissVacancy, refetchJobsList } from '#/core/store/actions';
import { useAppDispatch } from '#/core/store/rootState';
import { notifyGqlError } from '#/ui/notify';
import { useDismissVacancyMutation, useUndoRejectVacancyMutation } from '../operations.generated';
import { restoreVacancy } from '../restoreVacancy';
import { useNotDismissed } from '../useNotDismissed';
import { findEmployeeId, type Job } from './findJobs';

const refetchQueries: QueriesToRefetch = ['SubJobSearch'];
/**
 * Because the refetch is awaited, a mutation's promise settles only after SubJobSearch has loaded
 * again. With onError set, a failure resolves without data instead of rejecting, which is why the
 * handlers check `data`.
 */
const options = { refetchQueries, awaitRefetchQueries: true, onError: notifyGqlError };

/** Turns jobs of the list down, and takes that back. The person stays where they are, perhaps at another job by now. */
export function useDismissJobs() {
  const user = use(UserContext);
  const dispatch = useAppDispatch();
  const [dismiss] = useDismissVacancyMutation(options);
  const [undo] = useUndoRejectVacancyMutation(options);
  const onNotDismissed = useNotDismissed();
  const [undoing, setUndoing] = useState<readonly string[]>([]);
  const rejectionOf = (job: Job) => ({ vacancyId: job.vacancy.id, employeeId: findEmployeeId(user, job) });
  return {
    onDismiss: async (job: Job) => {
      const { id } = job.vacancy;
      dispatch(dismissVacancy(id));
      const { data } = await dismiss({
        variables: { vacancyRejection: rejectionOf(job) },
        // Given with the call, this takes the place of the onError in the shared options, so a
        // failed dismissal is handled with its id.
        onError: (error) => void onNotDismissed(id, error),
      });
      if (data) dispatch(refetchJobsList(true));
    },
    /** The jobs that are on their way back from the dismissed ones. */
    undoing,
    onUndo: async (job: Job) => {
      const { id } = job.vacancy;
      setUndoing((ids) => [...ids, id]);
      const { data } = await undo({ variables: { vacancyUnrejection: rejectionOf(job) } });
      // Runs after success and failure alike. The updater form keeps overlapping undos apart: with
      // a and b under way, the end of a leaves just b.
      setUndoing((ids) => ids.filter((other) => other !== id));
      if (!data) return;
      dispatch(restoreVacancy(id));
      dispatch(refetchJobsList(true));
    },
  };
}
