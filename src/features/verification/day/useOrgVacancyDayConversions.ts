import { useApolloClient } from '@apollo/client/react';
import {
  GetOrgConfigVacancyDayConversionsDocument,
  useGetOrgConfigVacancyDayConversionsQuery,
} from '../operations.generated';

/**
 * An organisation's day conversions. They are asked for when the page opens, and what needs them waits for them: paid
 * without, a whole day would be sent as so many minutes.
 */
export function useOrgVacancyDayConversions(orgId: string) {
  const client = useApolloClient();
  useGetOrgConfigVacancyDayConversionsQuery({ variables: { orgId }, fetchPolicy: 'cache-first' });
  return async () => {
    const { data } = await client.query({
      query: GetOrgConfigVacancyDayConversionsDocument,
      variables: { orgId },
      fetchPolicy: 'cache-first',
    });
    return data?.organization?.byId?.config?.vacancyDayConversions?.filter((one) => one !== null) ?? [];
  };
}
