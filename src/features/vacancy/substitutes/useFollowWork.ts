import { useApolloClient } from '@apollo/client/react';
import { useEffect, useEffectEvent } from 'react';
import { followWork } from '../record/changes';
import { splitWork } from '../record/chosenFor';
import type { VacancyForm } from '../record/VacancyForm';
import { findBusyDays } from '../server/findBusyDays';

type Props = {
  orgId: string | undefined;
  vacancy: VacancyForm;
  change: (by: (present: VacancyForm) => VacancyForm) => void;
};

/**
 * The substitute of a new vacancy was chosen for the work that it had then. Where it has more by now, they keep the days on
 * which the server says that they are free; the others stay open. Gives the days that are theirs and those that are open.
 */
export function useFollowWork({ orgId, vacancy, change }: Props) {
  const client = useApolloClient();
  const { id, SUBSTITUTE: substitute } = vacancy;
  const { work, isSameKind, open, openDates, theirs } = splitWork(vacancy);
  const ask = useEffectEvent(async (isCurrent: () => boolean) => {
    if (!orgId || id || !substitute || open.length === 0) return;
    const busy = await findBusyDays(client, { orgId, vacancy, substitute, work: open, isSameKind });
    const free = openDates.filter((date) => !busy.includes(date));
    if (isCurrent()) change((present) => followWork(present, work, free));
  });
  const question = JSON.stringify([substitute?.employeeId, work.positionTypeId, work.locationId, open]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each question is asked once
  useEffect(() => {
    let isCurrent = true;
    // Without an answer it stays open, as the form says.
    ask(() => isCurrent).catch(() => {});
    return () => {
      isCurrent = false;
    };
  }, [question]);
  return { openDates, theirs };
}
