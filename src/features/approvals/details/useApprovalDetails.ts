import { parseISO } from 'date-fns';
import { skipToken } from '#/core/api/queryLayer';
import type { ADMIN_APPROVAL_DETAILS } from '#/core/routes/routeNames';
import { useAppSelector } from '#/core/store/rootState';
import { fullName } from '#/core/utils/fullName';
import { useGetVacancyByIdQuery } from '#/features/vacancy';
import { type GetAbsenceQuery, useGetAbsenceQuery } from '../operations.generated';

interface RequestKey {
  id: string;
  /** A vacancy that stands for itself; any other request is an absence. */
  isNormalVacancy: boolean;
}

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [ADMIN_APPROVAL_DETAILS]: RequestKey;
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

/** An absence or a vacancy with its way through the approval. */
export function useApprovalDetails({ id, isNormalVacancy }: RequestKey) {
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
  const employeeName = fullName(absence?.employee);
  return {
    vacancy,
    absence,
    approvalState,
    /** Another may have been selected since the page was opened. */
    orgId: organization?.id ?? selectedOrgId,
    locationIds: present(vacancy ? vacancy.details?.map((day) => day?.locationId) : (absence?.locationIds ?? [])),
    employeeName: employeeName ?? '',
    pageTitle: isNormalVacancy ? vacancy?.position?.title : employeeName,
    canDeny: !absence || !hasStarted(absence),
    query: isNormalVacancy ? vacancyQuery : absenceQuery,
    /** Reads the request again. */
    reload: async () => {
      const state = isNormalVacancy
        ? (await vacancyQuery.refetch()).data?.vacancy?.byId?.approvalState
        : (await absenceQuery.refetch()).data?.absence?.byId?.approvalState;
      return { comments: present(state?.comments ?? []), decisions: present(state?.decisions ?? []) };
    },
  };
}
