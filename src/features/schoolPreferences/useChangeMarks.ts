import type { ApolloClient } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { use } from 'react';
import { findOut } from '#/core/api/findOut';
import type { PersonalPreference } from '#/core/api/schema.generated';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { notifyFailure } from '#/ui/notifyFailure';
import { readPreferences, type SchoolGroup } from './districts';
import {
  AddOrChangeSubLocationGroupPreferenceDocument,
  AddOrChangeSubLocationPreferenceDocument,
  GetSubPreferencesDocument,
  RemoveSubLocationGroupPreferenceDocument,
  RemoveSubLocationPreferenceDocument,
} from './operations.generated';
import { SchoolMarksContext } from './SchoolMarksProvider';

/** What is marked anew: a school of a group, or without one the whole group. */
interface Change {
  group: Pick<SchoolGroup, 'id' | 'orgId' | 'orgUserId' | 'data'>;
  locationId?: string;
  /** Nothing takes the mark away. */
  preferenceId?: PersonalPreference;
}

/** The row of a school or a group, for as long as its mark is new. */
export const keyOf = ({ group, locationId, preferenceId }: Change) =>
  [group.orgUserId, locationId ?? `group ${group.id}`, preferenceId].join(' ');

/** Not by hooks: with each press they would draw the whole list anew. */
function send({ mutate }: ApolloClient, { group, locationId, preferenceId }: Change): Promise<unknown> {
  const { id: locationGroupId, orgId, orgUserId } = group;
  const school = locationId && { orgId, orgUserId, locationId };
  const all = { orgId, orgUserId, locationGroupId };
  if (preferenceId) {
    return school
      ? mutate({ mutation: AddOrChangeSubLocationPreferenceDocument, variables: { ...school, preferenceId } })
      : mutate({ mutation: AddOrChangeSubLocationGroupPreferenceDocument, variables: { ...all, preferenceId } });
  }
  return school
    ? mutate({ mutation: RemoveSubLocationPreferenceDocument, variables: school })
    : mutate({ mutation: RemoveSubLocationGroupPreferenceDocument, variables: all });
}

/** Marks schools as favourite or hidden, or as neither, and says what the server refused. */
export function useChangeMarks() {
  const client = useApolloClient();
  const userId = use(UserContext)?.id;
  const marks = use(SchoolMarksContext);

  return async (change: Change) => {
    const { group, locationId, preferenceId } = change;
    const locationIds = locationId ? [locationId] : group.data.map(({ id }) => id);
    const look = async () => {
      const { data } = await client.query({
        query: GetSubPreferencesDocument,
        variables: { userId: userId ?? '', orgId: group.orgId },
        fetchPolicy: 'network-only',
      });
      if (!data) throw new Error('There is no answer');
      const kept = new Map(readPreferences(data).map((one) => [one.locationId, one.preferenceId]));
      return locationIds.every((id) => kept.get(id) === preferenceId) || undefined;
    };
    const keys = locationIds.map((id) => keyOf({ ...change, locationId: id }));
    await marks?.change(locationId ? keys : [keyOf(change), ...keys], async () => {
      const outcome = await send(client, change).then(
        () => ({ type: 'done' as const }),
        (failure) => findOut(failure, look),
      );
      if (outcome.type === 'done') return true;
      notifyFailure(outcome, {
        failed: t('School preferences not saved'),
        unknown: t('Your school preferences may have changed'),
        page: t('schoolPreferences'),
      });
      return false;
    });
  };
}
