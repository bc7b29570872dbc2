/*
 * Carries a change of marks from a press to the server and back to the rows. The hook turns a
 * change into keys, hands them with a write function to the school marks, and these show the rows
 * as changed before anything is sent. The write tells them by true or false whether the marks
 * stand. When sending fails, findOut gets a way to look up what the server holds, and any outcome
 * but done is reported to the user.
 */
import type { ApolloClient } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { use } from 'react';
import { findOut } from '#/core/api/findOut';
import { refetch } from '#/core/api/refetch';
import type { PersonalPreference } from '#/core/api/schema.generated';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { notifyFailure } from '#/ui/notifyFailure';
import { readPreferences } from './districts';
import {
  AddOrChangeSubLocationGroupPreferenceDocument,
  AddOrChangeSubLocationPreferenceDocument,
  GetSubPreferencesDocument,
  RemoveSubLocationGroupPreferenceDocument,
  RemoveSubLocationPreferenceDocument,
} from './operations.generated';
import { SchoolMarksContext } from './SchoolMarksProvider';

/** What is marked anew: one school, or a group with all its schools. */
interface Change {
  orgUserId: string;
  orgId: string;
  /**
   * For a group these only name the rows to change and the schools to check; the request itself
   * carries the group's id.
   */
  locationIds: readonly string[];
  locationGroupId?: string;
  /** Nothing takes the mark away. */
  preferenceId?: PersonalPreference;
}

/** Under which a row knows its own change. */
export const keyOfSchool = (orgUserId: string, locationId: string, preferenceId?: PersonalPreference) =>
  [orgUserId, locationId, preferenceId].join(' ');
/**
 * The word before the id keeps a group apart from a school with the same id: school 7 of u1 gives
 * "u1 7 FAVORITE", group 7 gives "u1 group 7 FAVORITE".
 */
export const keyOfGroup = (orgUserId: string, locationGroupId: string, preferenceId?: PersonalPreference) =>
  keyOfSchool(orgUserId, `group ${locationGroupId}`, preferenceId);

/** Not by hooks: with each press they would draw the whole list anew. */
function send({ mutate }: ApolloClient, change: Change): Promise<unknown> {
  const { orgId, orgUserId, locationGroupId, locationIds, preferenceId } = change;
  const [locationId = ''] = locationIds;
  const school = { orgId, orgUserId, locationId };
  const group = locationGroupId && { orgId, orgUserId, locationGroupId };
  // A preference sets or replaces the mark, its absence removes it; the group id then decides
  // between the two mutations of each kind.
  if (preferenceId) {
    return group
      ? mutate({ mutation: AddOrChangeSubLocationGroupPreferenceDocument, variables: { ...group, preferenceId } })
      : mutate({ mutation: AddOrChangeSubLocationPreferenceDocument, variables: { ...school, preferenceId } });
  }
  return group
    ? mutate({ mutation: RemoveSubLocationGroupPreferenceDocument, variables: group })
    : mutate({ mutation: RemoveSubLocationPreferenceDocument, variables: school });
}

/** Marks schools as favourite or hidden, or as neither, and says what the server refused. */
export function useChangeMarks() {
  const client = useApolloClient();
  const userId = use(UserContext)?.id ?? '';
  // The write runs inside marks.change, so without marks in the context nothing is sent.
  const marks = use(SchoolMarksContext);

  return async (change: Change) => {
    const { orgUserId, orgId, locationIds, locationGroupId, preferenceId } = change;
    // Reads past the cache, as only the server knows whether a change with a lost answer took
    // hold.
    const look = async () => {
      const { data } = await client.query({
        query: GetSubPreferencesDocument,
        variables: { userId, orgId },
        fetchPolicy: 'no-cache',
      });
      if (!data) throw new Error('There is no answer');
      const kept = new Map(readPreferences(data).map((one) => [one.locationId, one.preferenceId]));
      // Schools without a mark are missing from the map, so after a removal undefined equals
      // undefined and counts as done. A mismatch gives undefined, not false.
      return locationIds.every((id) => kept.get(id) === preferenceId) || undefined;
    };
    const keys = locationIds.map((id) => keyOfSchool(orgUserId, id, preferenceId));
    if (locationGroupId) keys.push(keyOfGroup(orgUserId, locationGroupId, preferenceId));
    await marks?.change(keys, async () => {
      // Both handlers stand in one then, so the second sees only a failure of send.
      const outcome = await send(client, change).then(
        () => ({ type: 'done' as const }),
        (failure) => findOut(failure, look),
      );
      if (outcome.type === 'done') return true;
      // The lists get no answer now, and ask again when the server is back.
      if (outcome.type === 'unknown') void refetch(client, ['GetSubPreferences']);
      notifyFailure(outcome, {
        failed: t('School preferences not saved'),
        unknown: t('Your school preferences may have changed'),
        page: t('schoolPreferences'),
      });
      return false;
    });
  };
}
