import { useMemo } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { useCreateVacancyInitialParamsQuery } from '../operations.generated';
import { DAY_PART_OPTIONS } from '../record/dayParts';
import { listBellSchedules } from '../record/listBellSchedules';

interface Props {
  orgId: string | null | undefined;
  /** The school whose bell schedules are offered; without one it is the first. */
  locationId?: string;
}

export type InitialParams = ReturnType<typeof useInitialParamsCreateVacancy>;

/** What the pickers of the form and of a day offer. What is known already shows while it is asked for again. */
export function useInitialParamsCreateVacancy({ orgId, locationId }: Props) {
  const query = useCreateVacancyInitialParamsQuery({
    variables: orgId ? { orgId, forStaffAugmentation: true, includeExpired: false } : skipToken,
    fetchPolicy: 'cache-and-network',
  });
  const { data, isLoading: loading } = query;
  const POSITION_TYPE = useRows(data?.positionType?.all);
  const CONTRACT = useRows(data?.contract?.all);
  const LOCATION = useRows(data?.location?.all);
  const REASON = useRows(data?.orgRef_VacancyReason?.all);
  const ACCOUNTING_CODE = useRows(data?.orgRef_AccountingCode?.all);
  const PAY_CODE = useRows(data?.orgRef_PayCode?.all);
  return useMemo(
    () => ({
      loading,
      /** For a page that says why there is nothing to choose from. */
      query,
      POSITION_TYPE,
      CONTRACT,
      LOCATION,
      BELL_SCHEDULE: listBellSchedules(locationId ? LOCATION.find(({ id }) => id === locationId) : LOCATION[0]),
      REASON,
      ACCOUNTING_CODE,
      PAY_CODE,
      TIME: DAY_PART_OPTIONS,
    }),
    [loading, query, locationId, POSITION_TYPE, CONTRACT, LOCATION, REASON, ACCOUNTING_CODE, PAY_CODE],
  );
}
