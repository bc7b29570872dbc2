/*
 * Gathers the state, the data and the actions for the list of marked schools. Preferences are read
 * first; the location groups follow once there are both districts and marks, and together they
 * form the sections for the chosen status. Removals go through useChangeMarks.
 */
import { use, useEffect, useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import type { Query } from '#/ui/page/QueryContent';
import {
  getSubstituteOrgs,
  groupDistricts,
  makeDistricts,
  readGroups,
  readPreferences,
  SchoolStatus,
} from '../districts';
import { useGetLocationGroupsQuery } from '../operations.generated';
import { useChangeMarks } from '../useChangeMarks';
import { useSubPreferences } from '../useSubPreferences';

/** The schools that a substitute favours or hides, in all districts. */
export function useSchoolPreferenceData() {
  const navigation = useTypedNavigation();
  const orgs = getSubstituteOrgs(use(UserContext));
  const [editMode, setEditMode] = useState(false);
  const [status, setStatus] = useState<SchoolStatus>(SchoolStatus.Favorites);
  // The listener's unsubscribe function is returned as the effect's cleanup. Coming back to the
  // page ends edit mode.
  useEffect(() => navigation.addListener('focus', () => setEditMode(false)), [navigation]);

  const preferencesQuery = useSubPreferences({});
  const preferences = readPreferences(preferencesQuery.data);
  // Without a district or a mark there is nothing to group, so the second query is skipped.
  const needsGroups = orgs.length > 0 && preferences.length > 0;
  const groupsQuery = useGetLocationGroupsQuery({
    variables: needsGroups ? { orgIds: orgs.map(({ orgId }) => orgId) } : skipToken,
    fetchPolicy: 'no-cache',
  });
  const selectedGroup = groupDistricts(makeDistricts(orgs, readGroups(groupsQuery.data), preferences))[status];
  const change = useChangeMarks();
  // A skipped query stays out, so neither the page nor onRefresh deals with it.
  const queries: readonly Query[] = needsGroups ? [preferencesQuery, groupsQuery] : [preferencesQuery];
  return {
    editMode,
    setEditMode,
    status,
    setStatus,
    navigation,
    selectedGroup,
    deleteOne: (orgUserId: string, orgId: string, locationId: string) =>
      change({ orgUserId, orgId, locationIds: [locationId] }),
    deleteGroup(orgUserId: string, orgId: string, locationGroupId: string) {
      // The group's schools go along so that their rows change with it.
      const schools = selectedGroup
        .flatMap(({ schoolGroups }) => schoolGroups)
        .find(({ id }) => id === locationGroupId)?.data;
      return change({ orgUserId, orgId, locationGroupId, locationIds: schools?.map(({ id }) => id) ?? [] });
    },
    queries,
    // One failed query doesn't keep the other from finishing.
    onRefresh: () => Promise.allSettled(queries.map(({ refetch }) => refetch())),
  };
}
