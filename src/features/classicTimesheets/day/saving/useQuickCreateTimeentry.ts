/*
 * Fills a day through one mutation, guarded by a read before and, if need be, after. A day that
 * already has an entry with a start is left alone. When no data comes back, the day is read again,
 * and an entry with exactly the scheduled hours counts as success.
 */
import { errorText } from '#/core/api/errors';
import { findOut } from '#/core/api/findOut';
import { t } from '#/core/text';
import { notify } from '#/ui/notify';
import { notifyFailure } from '#/ui/notifyFailure';
import {
  type QuickCreateTimeEntryMutationVariables,
  useQuickCreateTimeEntryMutation,
} from '../../operations.generated';
import type { TimeEntry } from '../../timeEntry';
import { useSingleRun } from '../../useSingleRun';
import { afterWrite } from './useSaveEntry';
import { useSheetReader } from './useSheetReader';
import { trackWrite } from './writesUnderWay';

/** Somebody may have clocked in meanwhile, or entered other hours. */
const isAsScheduled = ({ effectiveStart, effectiveEnd, scheduledStart, scheduledEnd }: TimeEntry) =>
  effectiveStart === scheduledStart && effectiveEnd === scheduledEnd;

/** Has the server fill the day with what the schedule says. Tells whether that was anything. */
export function useQuickCreateTimeentry() {
  const readEntries = useSheetReader();
  const [quickCreate] = useQuickCreateTimeEntryMutation({ refetchQueries: afterWrite, awaitRefetchQueries: true });

  const fill = async (variables: QuickCreateTimeEntryMutationVariables) => {
    const { startDate } = variables.quickCreate;
    // Goes to the server each time, as the cache can't show hours entered elsewhere. Entries
    // without a start are left out, so blank ones don't block the filling.
    const readDay = async () =>
      (await readEntries('network-only')).filter((entry) => entry.startDate === startDate && entry.effectiveStart);
    const failed = t('The day was not filled in');
    try {
      // Somebody who has clocked in since the page was opened would be paid twice.
      if ((await readDay()).length > 0) {
        notify({ alertType: 'info', title: t('This day has hours already') });
        return false;
      }
    } catch (error) {
      notify({ alertType: 'error', title: failed, description: errorText(error) });
      return false;
    }
    let failure: unknown;
    const { data } = await quickCreate({
      variables,
      onError: (error) => {
        failure = error;
      },
    });
    // An empty list is a successful answer that created nothing, so it must be caught before the
    // check for data below.
    if (data?.timeEntry?.quickCreateTimeEntriesForDate?.length === 0) {
      notify({ alertType: 'info', title: t('Nothing is scheduled on this day') });
      return false;
    }
    if (data) return true;
    // With 08:00 to 16:00 scheduled, an entry from 08:03 to 16:00 is no proof. Entries lacking
    // both start and schedule can't match by accident, since readDay drops them.
    const outcome = await findOut(failure, async () => (await readDay()).some(isAsScheduled) || undefined);
    if (outcome.type === 'done') return true;
    notifyFailure(outcome, { failed, unknown: t('The day may have been filled in'), page: t('Timesheets') });
    return false;
  };

  // The check and the mutation share one run, so loading lasts from the first read to the outcome.
  const [quickCreateTimeEnry, loading] = useSingleRun(
    ({ variables }: { variables: QuickCreateTimeEntryMutationVariables }) => trackWrite(fill(variables)),
  );
  return { quickCreateTimeEnry, loading };
}
