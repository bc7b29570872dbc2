import { NetworkStatus } from '@apollo/client';
import { use, useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { InterestRating } from '#/core/api/schema.generated';
import { useRows } from '#/core/api/useRows';
import { AVAIL_JOB_LIST_ROUTE, SCHEDULE_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { dismissVacancy } from '#/core/store/actions';
import { useAppStore } from '#/core/store/rootState';
import { formatDateRangeLabel } from '#/core/time/dates';
import { notifyGqlError } from '#/ui/notify';
import { removeCalendarEvent } from '../calendar/syncCalendar';
import {
  type CancelAssignmentMutation,
  type GetVacancyByIdForSubQuery,
  useExpressInterestMutation,
  useGetVacancyByIdForSubQuery,
} from '../operations.generated';
import { describeDays } from '../schedule/describeDays';
import type { JobDay } from './details/JobDay';
import type { JobDetailsProps } from './details/JobDetails';
import { useAccept } from './useAccept';
import { useDismiss } from './useDismiss';
import { useGetAssignment } from './useGetAssignment';

export interface JobRoute {
  params?: { vacancyId?: string; isPartiallyAvailable?: boolean };
}

const refetchQueries = ['SubJobSearch', 'GetMobileEmployeeSchedulePageInfo', 'GetVacancyByIdForSub'];

/** One job, and what a substitute makes of it. All of it stays while a school's page lies on top. */
export function useJob({ params: { vacancyId = '', isPartiallyAvailable = false } = {} }: JobRoute) {
  const user = use(UserContext);
  const navigation = useTypedNavigation();
  const store = useAppStore();
  const [modalVisibility, setModalVisibility] = useState(false);
  const { onAccept, updateAssignmentId, accepting, ...response } = useAccept({ refetchQueries });
  const acceptLoading = accepting.length > 0;

  const vacancyQuery = useGetVacancyByIdForSubQuery({
    variables: vacancyId ? { vacancyId } : skipToken,
    // Somebody may have taken the job, or given it back, since it was last looked at.
    fetchPolicy: 'cache-and-network',
  });
  // What loads again during an accept would show the outcome before the answer does.
  const vacancy = usePaused(vacancyQuery.data?.vacancy?.getVacancyByIdForSub, acceptLoading);
  const details = useRows(vacancy?.details);
  const canBeAcceptedBySub = vacancy?.canBeAcceptedBySub ?? false;
  const [selectedDays, setSelectedDays] = usePartialSelect(details, isPartiallyAvailable);

  const orgUser = user?.orgUsers?.find((one) => one?.isReplacementEmployee && one.organization.id === vacancy?.orgId);
  const employeeId = orgUser?.id;
  // What the person took earlier, or from a notification, is not lost. Only a fresh answer knows that they still have it.
  const own = details.find(
    ({ assignment }) => employeeId && assignment?.employee?.id === employeeId && !assignment.cancelledAtUtc,
  );
  const ownId = vacancyQuery.isDone && !canBeAcceptedBySub ? own?.assignment?.id : undefined;
  const assignmentId = response.assignmentId ?? ownId;
  const { query: assignmentQuery, employeeSpecificAssignments: days } = useGetAssignment(assignmentId);
  const [first] = days;

  const interest = vacancy?.interestedEmployees?.find((one) => one?.employeeId === employeeId);
  const { onDismiss, loading: dismissLoading } = useDismiss({ vacancyId, employeeId });
  const [expressInterest] = useExpressInterestMutation({
    refetchQueries: ['GetVacancyByIdForSub'],
    awaitRefetchQueries: true,
    onError: notifyGqlError,
  });

  const getState = () => {
    if (!user) return 'loading';
    if (assignmentId) return assignmentQuery.isError ? 'failed' : assignmentQuery.isLoading ? 'loading' : 'accepted';
    if (canBeAcceptedBySub) return 'acceptable';
    // An earlier "no" may be out of date.
    if (vacancyQuery.isLoading || vacancyQuery.networkStatus === NetworkStatus.loading) return 'loading';
    if (vacancy) return 'taken';
    return vacancyQuery.isError ? 'failed' : 'missing';
  };

  return {
    state: getState(),
    retry: () => void (assignmentId ? assignmentQuery : vacancyQuery).refetch().catch(() => {}),
    ...response,
    assignmentId,
    details: {
      ...(assignmentId
        ? {
            ...describeDays(days),
            startTime: first?.assignment?.startTimeLocal,
            endTime: first?.assignment?.endTimeLocal,
            payInfoSummaryLabel: first?.vacancy?.payInfoSummary?.summaryLabel,
          }
        : { ...describeVacancy(vacancy), isPartiallyAvailable, seletedDays: selectedDays, setSelectedDays }),
      days: assignmentId ? days : details,
      locationDetails: assignmentId ? days : details,
      absenceEmployeeName: nameOf(vacancy?.absence?.employee),
      totalDayPortion: vacancy?.totalDayPortion,
    } satisfies JobDetailsProps,

    acceptLoading,
    dismissLoading,
    canAccept: !isPartiallyAvailable || selectedDays.length > 0,
    nSelectedDays: selectedDays.length,
    accept: () => onAccept({ vacancyId, employeeId, ...(isPartiallyAvailable && { vacancyDetailIds: selectedDays }) }),
    dismiss() {
      store.dispatch(dismissVacancy(vacancyId));
      onDismiss();
    },

    hasAnswered: Boolean(interest?.isInterested || interest?.isRejected),
    onDismiss,
    onSaveInterest: () =>
      void expressInterest({
        variables: { vacancyInterest: { vacancyId, employeeId, interestRatingId: InterestRating.HighInterest } },
      }),
    onBrowseAssignmentsPress: () => navigation.navigate(AVAIL_JOB_LIST_ROUTE),

    modalVisibility,
    setModalVisibility,
    cancellation: {
      orgId: orgUser?.orgId,
      rowVersion: first?.assignment?.rowVersion ?? '',
      vacancyDetailIds: days.map(({ id }) => id),
      refetchQueries,
    },
    onCancelCompleted({ assignment }: CancelAssignmentMutation) {
      const cancelledId = assignment?.cancelAssignment?.id;
      if (cancelledId) void removeCalendarEvent(store, cancelledId);
      updateAssignmentId(undefined);
      setModalVisibility(false);
      if (navigation.isFocused()) navigation.navigate(SCHEDULE_ROUTE);
    },
  };
}

/** All days are chosen until the person takes some away, and again when the job has other days than before. */
function usePartialSelect(details: readonly JobDay[], isPartiallyAvailable: boolean) {
  const offered = details.map(({ id }) => id);
  const [choice, setChoice] = useState<{ offered: string; ids: string[] }>();
  const isCurrent = choice?.offered === offered.join();
  const selectedDays = !isPartiallyAvailable ? [] : isCurrent ? choice.ids : offered;
  return [selectedDays, (ids: string[]) => setChoice({ offered: offered.join(), ids })] as const;
}

/** The value, or what it was when the pause began. */
function usePaused<Value>(value: Value, isPaused: boolean) {
  const [last, setLast] = useState(value);
  if (!isPaused && last !== value) setLast(value);
  return isPaused ? last : value;
}

type Vacancy = NonNullable<GetVacancyByIdForSubQuery['vacancy']>['getVacancyByIdForSub'];

const describeVacancy = (vacancy: Vacancy | undefined): JobDetailsProps => ({
  date: formatDateRangeLabel(vacancy?.startDate, vacancy?.endDate),
  startTime: vacancy?.startTimeLocal,
  endTime: vacancy?.endTimeLocal,
  orgName: vacancy?.organizationName,
  position: vacancy?.position?.title,
  payInfoSummaryLabel: vacancy?.payInfoSummary?.summaryLabel,
  notes: vacancy?.notesToReplacement,
});

const nameOf = (employee?: { firstName: string; lastName: string } | null) =>
  employee ? `${employee.firstName} ${employee.lastName}`.trim() : '';
