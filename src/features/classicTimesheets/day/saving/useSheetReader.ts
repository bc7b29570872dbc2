import { useApolloClient } from '@apollo/client/react';
import { GetEmployeeTimesheetDocument } from '../../operations.generated';
import type { TimeEntry } from '../../timeEntry';
import { useDayParams } from '../useDayParams';

/** Reads the entries of the day's pay period, from the phone if they are there and may be, or else from the server. */
export function useSheetReader() {
  const client = useApolloClient();
  const { orgId, employeeId, selectedPeriod } = useDayParams();
  return async (fetchPolicy: 'cache-first' | 'network-only'): Promise<TimeEntry[]> => {
    const { data } = await client.query({
      query: GetEmployeeTimesheetDocument,
      variables: { orgId, employeeId, payPeriodId: selectedPeriod.id },
      fetchPolicy,
    });
    const sheet = data?.timeEntry?.employeeTimesheetForPayPeriod;
    if (!sheet) throw new Error('The answer has no timesheet');
    return sheet.timeEntries?.filter((entry) => entry !== null) ?? [];
  };
}
