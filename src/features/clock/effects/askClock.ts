import type { ApolloClient } from '@apollo/client';
import { startOfYesterday } from 'date-fns';
import { toISODateString } from '#/core/time/dates';
import { truthy } from '#/core/utils/typing';
import { GetClockDataDocument, GetClockSubAssignmentsDocument } from '../operations.generated';

// The clock shows what is so now, not what an earlier answer said.
const fetchPolicy = 'no-cache';

/** Where the person stands, in every organisation. */
export async function askStatus(client: ApolloClient, userId: string) {
  const { data } = await client.query({ query: GetClockDataDocument, variables: { userId }, fetchPolicy });
  return {
    clockStatus: data?.timeSheet?.currentClockStatesForUser ?? [],
    checkInState: data?.timeSheet?.todaysCheckInStatesForUser ?? [],
    availableCorrections: data?.timeEntry?.userCorrectableTimeEntries?.filter(truthy) ?? [],
  };
}

/** A substitute's assignments of yesterday and today. */
export async function askAssignments(client: ApolloClient, id: string) {
  const variables = {
    id,
    fromDate: startOfYesterday().toISOString(),
    toDate: toISODateString(new Date()),
  };
  const { data } = await client.query({ query: GetClockSubAssignmentsDocument, variables, fetchPolicy });
  return data?.employee?.employeeAssignmentSchedule?.filter(truthy) ?? [];
}
