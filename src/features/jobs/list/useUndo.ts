import { refetchJobsList } from '#/core/store/actions';
import { useAppDispatch } from '#/core/store/rootState';
import { notifyGqlError } from '#/ui/notify';
import { useUndoRejectVacancyMutation } from '../operations.generated';
import { restoreVacancy } from '../restoreVacancy';

/** Takes back that a job was turned down. */
export function useUndo({ vacancyId, employeeId }: { vacancyId: string; employeeId?: string }) {
  const dispatch = useAppDispatch();
  const [undo, { loading }] = useUndoRejectVacancyMutation({
    variables: { vacancyUnrejection: { vacancyId, employeeId } },
    refetchQueries: ['SubJobSearch'],
    awaitRefetchQueries: true,
    onCompleted() {
      dispatch(restoreVacancy(vacancyId));
      dispatch(refetchJobsList(true));
    },
    onError: notifyGqlError,
  });
  return { onUndo: () => void undo(), loading };
}
