import { useState } from 'react';
import { findOut } from '#/core/api/findOut';
import { t } from '#/core/text';
import { notifyFailure } from '#/ui/notifyFailure';
import { useIsMounted } from '#/ui/useIsMounted';
import { useQuickCreateTimeEntryMutation } from '../../operations.generated';
import { useDayParams } from '../useDayParams';
import { afterWrite } from './useSaveEntry';
import { useSheetReader } from './useSheetReader';
import { trackWrite } from './writesUnderWay';

/** Has the server fill the day with what the schedule says. Tells whether it did. */
export function useQuickCreateTimeentry() {
  const { orgId, employeeId, date } = useDayParams();
  const readEntries = useSheetReader();
  const [loading, setLoading] = useState(false);
  const isMounted = useIsMounted();
  const [quickCreate] = useQuickCreateTimeEntryMutation({ refetchQueries: afterWrite, awaitRefetchQueries: true });

  const fill = async () => {
    let failure: unknown;
    const { data } = await quickCreate({
      variables: { quickCreate: { orgId, employeeId, startDate: date } },
      onError: (error) => {
        failure = error;
      },
    });
    if (data) return true;
    const outcome = await findOut(
      failure,
      async () =>
        (await readEntries('network-only')).some((entry) => entry.startDate === date && entry.effectiveStart) ||
        undefined,
    );
    if (outcome.type === 'done') return true;
    notifyFailure(outcome, {
      failed: t('The day was not filled in'),
      unknown: t('The day may have been filled in'),
      page: t('Timesheets'),
    });
    return false;
  };

  const quickCreateTimeEnry = async () => {
    if (loading) return false;
    setLoading(true);
    const isFilled = await trackWrite(fill());
    if (isMounted.current) setLoading(false);
    return isFilled;
  };
  return { quickCreateTimeEnry, loading };
}
