import { AVAIL_JOB_LIST_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { refetchJobsList } from '#/core/store/actions';
import { useAppDispatch } from '#/core/store/rootState';
import { useDismissVacancyMutation } from './operations.generated';
import { useNotDismissed } from './useNotDismissed';

type Job = { vacancyId: string; employeeId?: string };

/** Turns a job down, then leads from its page to the list. After a refusal it is not hidden there. */
export function useDismiss({ vacancyId, employeeId }: Job) {
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  const onNotDismissed = useNotDismissed();
  const [dismiss, { loading }] = useDismissVacancyMutation({
    variables: { vacancyRejection: { vacancyId, employeeId } },
    refetchQueries: ['SubJobSearch'],
    awaitRefetchQueries: true,
    onCompleted() {
      dispatch(refetchJobsList(true));
      if (navigation.isFocused()) navigation.navigate(AVAIL_JOB_LIST_ROUTE);
    },
    onError: (error) => void onNotDismissed(vacancyId, error),
  });
  return { onDismiss: () => void dismiss(), loading };
}
