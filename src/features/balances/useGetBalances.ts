import { useTimeOffBalances } from '#/core/organisation/useTimeOffBalances';
import { useEmployment } from '#/core/session/useEmployment';

/** What the signed-in employee has of each kind of leave. */
export function useGetBalances() {
  const employment = useEmployment();
  const { absenceReasonBalances, ...rest } = useTimeOffBalances({
    orgId: employment?.orgId,
    employeeId: employment?.employee?.id,
  });
  return { ...rest, absenceReasonBalance: absenceReasonBalances };
}
