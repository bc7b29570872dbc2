import { NetworkStatus } from '@apollo/client';
import { use } from 'react';
import { listMeantDays } from '#/core/access/isSettled';
import { skipToken } from '#/core/api/queryLayer';
import { InterestRating } from '#/core/api/schema.generated';
import { useRows } from '#/core/api/useRows';
import { AVAIL_JOB_LIST_ROUTE, AVAIL_JOB_ROUTE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { dismissVacancy } from '../list/availJobFilters';
import {
  type GetVacancyByIdForSubQuery,
  useExpressInterestMutation,
  useGetVacancyByIdForSubQuery,
} from '../operations.generated';
import { useDismiss } from '../useDismiss';
import { useInterest } from '../useInterest';
import { usePaused } from '../usePaused';
import { describeJobPage } from './describeJob';
import type { JobDay } from './details/JobDay';
import type { JobPage } from './JobPage';
import type { Accepting } from './useAccept';
import { useOwnJob } from './useOwnJob';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [AVAIL_JOB_ROUTE]: { vacancyId: string; isPartiallyAvailable?: boolean };
  }
}

/** The days that a substitute has taken out of a job, once they have chosen, and how to change them. */
export type UnwantedDays = [readonly string[] | undefined, (ids: readonly string[]) => void];

/** One job, and what a substitute makes of it. */
export function useJob(
  { onAccept, accepting, assignmentId: acceptedId, forgetAssignment }: Accepting,
  unwantedDays: UnwantedDays,
): JobPage {
  const { vacancyId } = useRouteParams(AVAIL_JOB_ROUTE);
  const user = use(UserContext);
  const navigation = useTypedNavigation();
  const dispatch = useAppDispatch();
  const isAccepting = accepting.length > 0;

  const query = useGetVacancyByIdForSubQuery({
    variables: vacancyId ? { vacancyId } : skipToken,
    // Somebody may have taken the job, or given it back, since it was last looked at.
    fetchPolicy: 'cache-and-network',
    // Who returns must not join a request that has left before.
    context: { queryDeduplication: false },
  });
  // What loads again during an accept would show the outcome before the answer does.
  const vacancy = usePaused(query.data?.vacancy?.getVacancyByIdForSub, isAccepting);
  const days = useRows(vacancy?.details);
  const { selectedDays, isPartiallyAvailable, ...choice } = usePartialSelect({ details: days, unwantedDays });
  // An older copy can't deny that the job is open by now, or the person's own.
  const isFresh = query.isDone || (query.isUpdating && query.networkStatus !== NetworkStatus.loading);

  const employeeId = useGetOrgUser(query.data)?.id;
  const { onDismiss, loading: isDismissing } = useDismiss({ vacancyId, employeeId });
  const { save } = useInterest({ vacancyId, employeeId });
  const [expressInterest] = useExpressInterestMutation();
  const browse = () => navigation.navigate(AVAIL_JOB_LIST_ROUTE);

  const isOwn = ({ assignment }: (typeof days)[number]) =>
    employeeId && assignment?.employee?.id === employeeId && !assignment.cancelledAtUtc;
  // Accepted earlier, or from a notification. Of several assignments it is the one that is still to be worked.
  const [own] = listMeantDays(days.filter(isOwn));
  const ownPage = useOwnJob({
    assignmentId: acceptedId ?? (isFresh && !vacancy?.canBeAcceptedBySub ? own?.assignment?.id : undefined),
    totalDayPortion: vacancy?.totalDayPortion,
    onCancelled: forgetAssignment,
  });
  if (ownPage) return ownPage;

  if (user && vacancy?.canBeAcceptedBySub) {
    const vacancyDetailIds = isPartiallyAvailable ? selectedDays : undefined;
    return {
      type: 'open',
      query,
      details: { ...describeJobPage(vacancy, days), isPartiallyAvailable, seletedDays: selectedDays, ...choice },
      nSelectedDays: selectedDays.length,
      busyWith: isAccepting ? 'accept' : isDismissing ? 'dismiss' : undefined,
      accept:
        vacancyDetailIds?.length === 0 ? undefined : () => onAccept({ job: vacancy, employeeId, vacancyDetailIds }),
      dismiss() {
        dispatch(dismissVacancy(vacancyId));
        onDismiss();
      },
    };
  }
  if (!user || !isFresh) return { type: 'pending', isOwn: false, query: { ...query, data: undefined } };
  if (!vacancy) return { type: 'missing', query, browse };

  const employeeInterest = vacancy.interestedEmployees?.find((one) => one?.employeeId === employeeId);
  return {
    type: 'taken',
    query,
    details: describeJobPage(vacancy, days),
    hasAnswered: Boolean(employeeInterest?.isInterested || employeeInterest?.isRejected),
    saveInterest: () =>
      void save({
        send: () =>
          expressInterest({
            variables: { vacancyInterest: { vacancyId, employeeId, interestRatingId: InterestRating.HighInterest } },
          }),
        isKnown: (interest) => interest?.isInterested === true,
        refetchQueries: ['GetVacancyByIdForSub'],
        failed: t('Your answer was not saved'),
        unknown: t('Your answer may have been saved'),
      }),
    dismiss: onDismiss,
    browse,
  };
}

/** Who the person is as a substitute in the district of a job. */
const useGetOrgUser = (answer?: GetVacancyByIdForSubQuery) =>
  use(UserContext)?.orgUsers?.find(
    (one) => one?.isReplacementEmployee && one.organization.id === answer?.vacancy?.getVacancyByIdForSub?.orgId,
  );

/** All days are chosen but those that the person has taken out, whatever becomes of the others. */
function usePartialSelect({ details, unwantedDays }: { details: readonly JobDay[]; unwantedDays: UnwantedDays }) {
  const { isPartiallyAvailable = false } = useRouteParams(AVAIL_JOB_ROUTE);
  const [unwanted, setUnwanted] = unwantedDays;
  const offered = details.map(({ id }) => id);
  return {
    selectedDays: isPartiallyAvailable ? offered.filter((id) => !unwanted?.includes(id)) : [],
    listsOnlyDay: unwanted !== undefined,
    setSelectedDays: (ids: string[]) => setUnwanted(offered.filter((id) => !ids.includes(id))),
    isPartiallyAvailable,
  };
}
