import type { ApolloClient } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { use } from 'react';
import { UserContext } from '#/core/session/contexts';
import { rememberEach, rememberRecent } from '#/core/utils/remember';
import type { SavedEntry } from './useSaveEntry';

interface Writing {
  sent: SavedEntry;
  /** What it has become meanwhile. */
  next?: SavedEntry;
}

const MOST_PEOPLE = 5;

const writesOf = rememberEach((_: ApolloClient) => ({
  writing: new Map<string, Writing>(),
  /** The version that each entry had before its last write. */
  usedVersions: new Map<string, unknown>(),
  unsentOf: rememberRecent(MOST_PEOPLE, (_userId?: string) => new Map<string, SavedEntry>()),
}));

/** What is written now, and what the person could not save before the day was closed. Both outlive the day's page. */
export function useEntryWrites() {
  const { writing, usedVersions, unsentOf } = writesOf(useApolloClient());
  return { writing, usedVersions, unsent: unsentOf(use(UserContext)?.id) };
}
