/*
 * Sends the dismissal of a job through useInterest and acts on the result. Success refreshes the
 * list and leads there; otherwise the vacancy is restored and the user stays on the page.
 */
import { AVAIL_JOB_LIST_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { refetchJobsList } from '#/core/store/actions';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import type { AnsweredJob } from './findInterest';
import { useDismissVacancyMutation } from './operations.generated';
import { restoreVacancy } from './restoreVacancy';
import { useInterest } from './useInterest';

/** Turns a job down, then leads from its page to the list. If that fails it is not hidden there. */
export function useDismiss(job: AnsweredJob) {
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  const { save, isSaving } = useInterest(job);
  const [dismiss] = useDismissVacancyMutation({ variables: { vacancyRejection: job } });
  const onDismiss = async () => {
    const isDismissed = await save({
      send: dismiss,
      // Compared with true, so that no interest at all counts as not dismissed.
      isKnown: (interest) => interest?.isRejected === true,
      refetchQueries: ['SubJobSearch'],
      failed: t('Job not dismissed'),
      unknown: t('This job may have been dismissed'),
    });
    // False stands for any outcome but 'done', so a dismissal that remains uncertain is restored
    // as well.
    if (!isDismissed) {
      dispatch(restoreVacancy(job.vacancyId));
      return;
    }
    dispatch(refetchJobsList(true));
    // The user may have left the page while the answer was awaited, and is then not pulled to the
    // list.
    if (navigation.isFocused()) navigation.navigate(AVAIL_JOB_LIST_ROUTE);
  };
  return { onDismiss: () => void onDismiss(), loading: isSaving };
}
