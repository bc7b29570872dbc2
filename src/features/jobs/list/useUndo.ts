/*
 * Sends the undo through useInterest's `save` and touches the store only if that reports success.
 * The job is then restored in the list and a reload of the list is flagged, in that order.
 */
import { refetchJobsList } from '#/core/store/actions';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import type { AnsweredJob } from '../findInterest';
import { useUndoRejectVacancyMutation } from '../operations.generated';
import { restoreVacancy } from '../restoreVacancy';
import { useInterest } from '../useInterest';

/** Takes back that a job was turned down. */
export function useUndo(job: AnsweredJob) {
  const dispatch = useAppDispatch();
  const { save, isSaving } = useInterest(job);
  const [undo] = useUndoRejectVacancyMutation({ variables: { vacancyUnrejection: job } });
  const onUndo = async () => {
    const isBack = await save({
      send: undo,
      // A missing interest counts as no longer rejected, just like one whose isRejected is false.
      isKnown: (interest) => !interest?.isRejected,
      refetchQueries: ['SubJobSearch'],
      failed: t('This job is still dismissed'),
      unknown: t('This job may no longer be dismissed'),
    });
    if (!isBack) return;
    dispatch(restoreVacancy(job.vacancyId));
    dispatch(refetchJobsList(true));
  };
  // The promise is dropped here, so callers follow the progress through `loading`.
  return { onUndo: () => void onUndo(), loading: isSaving };
}
