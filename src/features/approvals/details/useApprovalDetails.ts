import { parseISO } from 'date-fns';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { ADMIN_APPROVAL_DETAILS } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { getSchoolTime } from '#/core/time/schoolTime';
import { fullName } from '#/core/utils/fullName';
import { useGetVacancyByIdQuery } from '#/features/vacancy';
import type { Reviewed } from '#/ui/approval/useDecision';
import { useLeaveCommentData } from '../comments/useLeaveCommentData';
import { type GetAbsenceQuery, useGetAbsenceQuery } from '../operations.generated';
import { useDecision } from './useDecision';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [ADMIN_APPROVAL_DETAILS]: {
      id: string;
      /** A vacancy that stands for itself; any other request is an absence. */
      isNormalVacancy: boolean;
    };
  }
}

type Absence = NonNullable<NonNullable<GetAbsenceQuery['absence']>['byId']>;
type VacancyAnswer = NonNullable<ReturnType<typeof useGetVacancyByIdQuery>['data']>;
type Vacancy = NonNullable<NonNullable<VacancyAnswer['vacancy']>['byId']>;
type Request = { absence?: Absence | null; vacancy?: Vacancy | null };

const present = <Value>(values: readonly (Value | null | undefined)[] = []) =>
  values.filter((value) => value !== null && value !== undefined);

/** Who takes the place of somebody absent is already at work: it is too late to deny the absence. */
const hasStarted = ({ vacancies, organization }: Pick<Absence, 'vacancies' | 'organization'>) =>
  present(vacancies ?? [])
    .flatMap(({ details }) => present(details ?? []))
    .some(
      ({ assignment }) =>
        assignment?.startTimeLocal && parseISO(assignment.startTimeLocal) < getSchoolTime(organization?.id),
    );

/** What a decision rests on. What the server works out anew by itself is no change. */
function review({ absence, vacancy }: Request): Reviewed {
  const { approvalState, adminOnlyNotes } = vacancy ?? absence ?? {};
  return {
    states: approvalState ? [approvalState] : [],
    facts: {
      adminOnlyNotes,
      notesToApprover: absence?.notesToApprover,
      title: vacancy?.position?.title,
      locationIds: absence?.locationIds,
      absentDays: absence?.details?.map((day) => ({
        date: day?.startDate,
        part: day?.dayPartId,
        start: day?.startTimeLocal,
        end: day?.endTimeLocal,
        reasons: day?.reasonUsages?.map((one) => ({
          id: one?.absenceReasonId,
          days: one?.dailyAmount,
          hours: one?.hourlyAmount,
        })),
      })),
      openDays: vacancy?.details?.map((day) => ({
        start: day?.startTimeLocal,
        end: day?.endTimeLocal,
        locationId: day?.locationId,
        reasonId: day?.vacancyReasonId,
      })),
    },
  };
}

/** What is read before a decision must not join a request that has left before. */
const fresh = { fetchPolicy: 'network-only', context: { queryDeduplication: false } } as const;

/** An absence or a vacancy with its way through the approval, and what an administrator does about it. */
export function useApprovalDetails() {
  const { id, isNormalVacancy } = useRouteParams(ADMIN_APPROVAL_DETAILS);
  const selectedOrgId = useSelectedOrgId();
  const vacancyQuery = useGetVacancyByIdQuery({ ...fresh, variables: isNormalVacancy ? { id } : skipToken });
  const absenceQuery = useGetAbsenceQuery({ ...fresh, variables: isNormalVacancy ? skipToken : { id } });
  const vacancy = vacancyQuery.data?.vacancy?.byId;
  const absence = absenceQuery.data?.absence?.byId;
  const { approvalState, organization } = vacancy ?? absence ?? {};
  const query = isNormalVacancy ? vacancyQuery : absenceQuery;
  const employeeName = fullName(absence?.employee);

  const comments = approvalState?.comments ?? [];
  /** A decision waits for it also when its page has been left. */
  const handleSaveCommentSkipOrReset = async (): Promise<Request> =>
    isNormalVacancy
      ? { vacancy: (await vacancyQuery.observable.refetch().retain()).data?.vacancy?.byId }
      : { absence: (await absenceQuery.observable.refetch().retain()).data?.absence?.byId };
  const newComment = useLeaveCommentData(
    approvalState?.id ?? '',
    async () => {
      const now = await handleSaveCommentSkipOrReset();
      return (now.vacancy ?? now.absence)?.approvalState?.comments ?? [];
    },
    comments,
  );
  const decision = useDecision({
    seen: review({ absence, vacancy }),
    isUpToDate: query.isDone,
    read: async () => review(await handleSaveCommentSkipOrReset()),
    comment: newComment.loading ? '' : newComment.form.comment,
  });

  return {
    isNormalVacancy,
    vacancy,
    absence,
    approvalState,
    /** Another may have been selected since the page was opened. */
    orgId: organization?.id ?? selectedOrgId,
    locationIds: present(vacancy ? vacancy.details?.map((day) => day?.locationId) : (absence?.locationIds ?? [])),
    employeeName: employeeName ?? '',
    pageTitle: isNormalVacancy ? vacancy?.position?.title : employeeName,
    canDeny: !absence || !hasStarted(absence),
    query,
    comments,
    decisions: approvalState?.decisions ?? [],
    handleSaveCommentSkipOrReset,
    newComment,
    ...decision,
  };
}
