/*
 * Supplies the adding page: it settles which organisation is meant, asks for its location groups
 * and the person's preferences, and joins the two into one district. That district is then
 * narrowed by the mark and the search text. Changes go out through `useChangeMarks`, for one
 * school or for a whole group.
 */
import { use, useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { log } from '#/core/log';
import { SCHOOL_PREFERENCES_ADD } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import type { Query } from '#/ui/page/QueryContent';
import {
  type DistrictOption,
  findSchools,
  getSubstituteOrgs,
  makeDistricts,
  marksOfStatus,
  readGroups,
  readPreferences,
} from '../districts';
import { useGetLocationGroupsQuery } from '../operations.generated';
import { useChangeMarks } from '../useChangeMarks';
import { useSubPreferences } from '../useSubPreferences';

/** The monitoring service's searches know it by this name. */
const MONITORED_AS = 'src/pages/SchoolPreferences/utils/useSchoolPrefAddData';

/** The schools of a district that can still be favoured or hidden. */
export function useSchoolPrefAddData(searchText: string) {
  const navigation = useTypedNavigation();
  const { status } = useRouteParams(SCHOOL_PREFERENCES_ADD);
  const orgs = getSubstituteOrgs(use(UserContext));
  const [districtData, setDistrict] = useState<DistrictOption>();
  // With a single organisation there is nothing to choose, and `districtData` stays undefined.
  // With several, `org` is undefined until one is chosen; both queries are skipped till then.
  const org = orgs.length === 1 ? orgs[0] : orgs.find(({ orgId }) => orgId === districtData?.value);

  const preferencesQuery = useSubPreferences({ orgId: org?.orgId, skip: !org });
  // With "no-cache" Apollo neither reads the groups from its cache nor writes them there.
  const groupsQuery = useGetLocationGroupsQuery({
    variables: org ? { orgId: org.orgId } : skipToken,
    fetchPolicy: 'no-cache',
  });
  const queries: readonly Query[] = [preferencesQuery, groupsQuery];
  // At most one organisation goes in, so at most one district comes out. It is undefined without
  // an organisation, and also if that has no groups.
  const [district] = makeDistricts(
    org ? [org] : [],
    readGroups(groupsQuery.data),
    readPreferences(preferencesQuery.data),
  );
  const { mark, preferenceId } = marksOfStatus[status];
  const change = useChangeMarks();
  // `name` serves only the log entry that is written if no organisation is known; nothing is
  // changed then. `locationGroupId` is given only for a whole group.
  const set = async (name: 'setOne' | 'setGroup', locationIds: string[], locationGroupId?: string) => {
    if (!org) return log.error(`${MONITORED_AS} ${name}`);
    const { orgId, orgUserId } = org;
    await change({ orgId, orgUserId, locationIds, locationGroupId, preferenceId });
  };
  return {
    status,
    /** Which mark the schools get. */
    mark,
    preferenceId,
    orgOptions: orgs.map(
      ({ orgId, orgName, orgUserId }): DistrictOption => ({ value: orgId, label: orgName, orgUserId }),
    ),
    districtData,
    setDistrict,
    /** Nothing, as long as there is no district to ask for. */
    queries: org && queries,
    filteredGroups: findSchools(district, mark, searchText),
    setOne: (locationId: string) => set('setOne', [locationId]),
    // The ids come from `district` and not from `filteredGroups`: if a search shows one school of
    // a group of three, all three ids are sent, including any that have the mark already.
    setGroup(locationGroupId: string) {
      // All of them, also those that the search leaves out.
      const schools = district?.schoolGroups.find(({ id }) => id === locationGroupId)?.data;
      return set('setGroup', schools?.map(({ id }) => id) ?? [], locationGroupId);
    },
    // `allSettled` waits for both queries and does not reject, so one that fails does not cut
    // short the wait for the other.
    onRefresh: () => Promise.allSettled(queries.map(({ refetch }) => refetch())),
    navigation,
  };
}
