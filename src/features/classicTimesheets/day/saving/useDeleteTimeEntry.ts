import type { ApolloCache } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { findOut } from '#/core/api/findOut';
import { t } from '#/core/text';
import { notifyFailure } from '#/ui/notifyFailure';
import { useIsMounted } from '#/ui/useIsMounted';
import { useDeleteTimeEntryMutation } from '../../operations.generated';
import { useSheetReader } from './useSheetReader';
import { trackWrite } from './writesUnderWay';

/** Deletes a saved entry. Tells whether it is gone. */
export function useDeleteTimeEntry() {
  const client = useApolloClient();
  const readEntries = useSheetReader();
  const [timeEntryDeleting, setIsDeleting] = useState(false);
  const isMounted = useIsMounted();
  const [deleteTimeEntry] = useDeleteTimeEntryMutation({
    refetchQueries: ['GetEmployeeTimesheet'],
    awaitRefetchQueries: true,
  });
  // It is gone from the lists also when they can't be read again.
  const forget = (cache: ApolloCache, id: string) =>
    cache.evict({ id: cache.identify({ __typename: 'TimeEntry', id }) });

  const remove = async (id: string) => {
    let failure: unknown;
    const { data } = await deleteTimeEntry({
      variables: { timeEntryId: id },
      update: (cache) => void forget(cache, id),
      onError: (error) => {
        failure = error;
      },
    });
    if (data) return true;
    const look = async () => !(await readEntries('network-only')).some((entry) => entry.id === id) || undefined;
    const outcome = await findOut(failure, look);
    if (outcome.type === 'done') {
      forget(client.cache, id);
      return true;
    }
    notifyFailure(outcome, {
      failed: t('The entry was not deleted'),
      unknown: t('The entry may have been deleted'),
      page: t('Timesheets'),
    });
    return false;
  };

  const removeEntry = async (id: string) => {
    if (timeEntryDeleting) return false;
    setIsDeleting(true);
    const isGone = await trackWrite(remove(id));
    if (isMounted.current) setIsDeleting(false);
    return isGone;
  };
  return { removeEntry, timeEntryDeleting };
}
