import { useApolloClient } from '@apollo/client/react';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { VacancyCreateInput } from '#/core/api/schema.generated';
import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import type { VacancyForm } from '../record/VacancyForm';
import { type DayAtSchool, dayOf, listVacancyIds } from './findCreatedVacancy';

/** So long a list is as good as one that is read now. */
const FRESH_MS = 10_000;

/**
 * Lists what a new vacancy must not be taken for, should its answer get lost. It is read at each change of the form, so that
 * hardly anybody waits for it.
 */
export function useKnownVacancies(orgId: string | undefined, vacancy: VacancyForm) {
  const client = useApolloClient();
  const last = useRef<{ day: DayAtSchool; at: number; ids: Promise<readonly string[]> }>(undefined);
  const read = (day: DayAtSchool) => {
    const ids = listVacancyIds(client, day);
    last.current = { day, at: Date.now(), ids };
    return ids;
  };

  const readAhead = useEffectEvent(({ id, underWay, DATES, LOCATION }: VacancyForm) => {
    const [date] = Object.keys(DATES ?? {});
    // Whoever sends the vacancy asks again.
    if (!id && !underWay && orgId && date && LOCATION) read({ orgId, date, locationId: LOCATION.id }).catch(() => {});
  });
  useEffect(() => readAhead(vacancy), [vacancy]);

  return (sent: VacancyCreateInput) => {
    const { day, at, ids } = last.current ?? {};
    const isFresh = at !== undefined && Date.now() - at < FRESH_MS && isDeepEqual(day, dayOf(sent));
    return isFresh && ids ? ids : read(dayOf(sent));
  };
}
