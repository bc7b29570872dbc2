import { parseISO } from 'date-fns';
import { skipToken } from '#/core/api/queryLayer';
import { ADMIN_APPROVAL_DETAILS } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useAppSelector } from '#/core/store/rootState';
import { fullName } from '#/core/utils/fullName';
import { useGetVacancyByIdQuery } from '#/features/vacancy';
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

const present = <Value>(values: readonly (Value | null | undefined)[] = []) =>
  values.filter((value) => value !== null && value !== undefined);

/** Who takes the place of somebody absent is already at work: it is too late to deny the absence. */
const hasStarted = ({ vacancies }: Pick<Absence, 'vacancies'>) =>
  present(vacancies ?? [])
    .flatMap(({ details }) => present(details ?? []))
    .some(({ assignment }) => assignment?.startTimeLocal && parseISO(assignment.startTimeLocal) < new Date());

/** An absence or a vacancy with its way through the approval, and what an administrator does about it. */
export function useApprovalDetails() {
  const { id, isNormalVacancy } = useRouteParams(ADMIN_APPROVAL_DETAILS);
  const selectedOrgId = useAppSelector((state) => state.user.selectedOrgUser?.orgId);
  const vacancyQuery = useGetVacancyByIdQuery({
    variables: isNormalVacancy ? { id } : skipToken,
    fetchPolicy: 'network-only',
  });
  const absenceQuery = useGetAbsenceQuery({
    variables: isNormalVacancy ? skipToken : { id },
    fetchPolicy: 'network-only',
  });
  const vacancy = vacancyQuery.data?.vacancy?.byId;
  const absence = absenceQuery.data?.absence?.byId;
  const { approvalState, organization } = vacancy ?? absence ?? {};
  const query = isNormalVacancy ? vacancyQuery : absenceQuery;
  const employeeName = fullName(absence?.employee);

  const approvalStateId = approvalState?.id ?? '';
  const comments = approvalState?.comments ?? [];
  const decisions = approvalState?.decisions ?? [];
  /** Reads the request again. */
  const handleSaveCommentSkipOrReset = async () => {
    const state = isNormalVacancy
      ? (await vacancyQuery.refetch()).data?.vacancy?.byId?.approvalState
      : (await absenceQuery.refetch()).data?.absence?.byId?.approvalState;
    return { comments: present(state?.comments ?? []), decisions: present(state?.decisions ?? []) };
  };
  const { form, handleComment, ...comment } = useLeaveCommentData(
    approvalStateId,
    async () => (await handleSaveCommentSkipOrReset()).comments,
    comments,
  );
  const decision = useDecision({
    approvalStateId,
    decisions,
    isUpToDate: query.isDone,
    reload: handleSaveCommentSkipOrReset,
    // What was typed and not yet sent would be lost with the page.
    prepare: async () => !form.comment.trim() || handleComment(form),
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
    decisions,
    handleSaveCommentSkipOrReset,
    newComment: { form, handleComment, ...comment },
    ...decision,
  };
}
