import { use } from 'react';
import { useAppSelector } from '#/core/store/rootState';
import { UserContext } from './contexts';

/** Whose records to ask for. It is known from last time, so that a start doesn't first wait for all about the person. */
export function useUserId() {
  const last = useAppSelector(({ user }) => user.userId);
  return use(UserContext)?.id ?? (last || undefined);
}
