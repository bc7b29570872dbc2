import { useApolloClient } from '@apollo/client/react';
import { useEffect, useEffectEvent, useState } from 'react';
import { useToday } from '#/core/time/useToday';
import { useServerBack } from '#/ui/page/useServerBack';
import { followWork } from '../record/changes';
import { splitWork } from '../record/chosenFor';
import { findDayWithoutHours } from '../record/isSubmitDisabled';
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
  const { SUBSTITUTE: substitute } = vacancy;
  const { work, isSameKind, open, openDates, theirs } = splitWork(vacancy, useToday());
  // Until the hours are chosen nobody can say. What is being created stays as the form has said.
  const isAsked = !vacancy.id && !vacancy.underWay && vacancy.BELL_SCHEDULE && !findDayWithoutHours(vacancy);
  const question = isAsked && JSON.stringify([substitute?.employeeId, work.positionTypeId, work.locationId, open]);
  const ask = useEffectEvent(async (isCurrent: () => boolean) => {
    if (!orgId || !isAsked || !substitute || open.length === 0) return;
    const busy = await findBusyDays(client, { orgId, vacancy, substitute, work: open, isSameKind });
    const free = openDates.filter((date) => !busy.includes(date));
    if (isCurrent()) change((present) => followWork(present, work, free));
  });
  const [returns, setReturns] = useState(0);
  useServerBack(() => setReturns(returns + 1));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each question is asked once, and again when the server is back
  useEffect(() => {
    let isCurrent = true;
    // Without an answer it stays open, as the form says.
    ask(() => isCurrent).catch(() => {});
    return () => {
      isCurrent = false;
    };
  }, [question, returns]);
  return { openDates, theirs };
}
