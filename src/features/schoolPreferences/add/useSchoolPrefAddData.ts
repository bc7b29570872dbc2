import { use, useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { SCHOOL_PREFERENCES_ADD } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import type { Query } from '#/ui/page/QueryContent';
import {
  findSchools,
  getSubstituteOrgs,
  makeDistricts,
  marksOfStatus,
  readGroups,
  readPreferences,
} from '../districts';
import { useGetLocationGroupsQuery } from '../operations.generated';
import { useSubPreferences } from '../useSubPreferences';

/** The schools of a district that can still be favoured or hidden. */
export function useSchoolPrefAddData(searchText: string) {
  const navigation = useTypedNavigation();
  const { status } = useRouteParams(SCHOOL_PREFERENCES_ADD);
  const orgs = getSubstituteOrgs(use(UserContext));
  const [districtData, setDistrict] = useState<string>();
  const org = orgs.length === 1 ? orgs[0] : orgs.find(({ orgId }) => orgId === districtData);

  const preferencesQuery = useSubPreferences({ orgId: org?.orgId, skip: !org });
  const groupsQuery = useGetLocationGroupsQuery({
    variables: org ? { orgId: org.orgId } : skipToken,
    fetchPolicy: 'no-cache',
  });
  const queries: readonly Query[] = [preferencesQuery, groupsQuery];
  const [district] = makeDistricts(
    org ? [org] : [],
    readGroups(groupsQuery.data),
    readPreferences(preferencesQuery.data),
  );
  const { mark, preferenceId } = marksOfStatus[status];
  return {
    status,
    /** Which mark the schools get. */
    mark,
    preferenceId,
    orgOptions: orgs.map(({ orgId, orgName }) => ({ value: orgId, label: orgName })),
    districtData,
    setDistrict,
    /** Nothing, as long as there is no district to ask for. */
    queries: org && queries,
    filteredGroups: findSchools(district, mark, searchText),
    onRefresh: () => Promise.allSettled(queries.map(({ refetch }) => refetch())),
    onDone: navigation.goBack,
  };
}
