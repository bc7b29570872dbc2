import { useEffect, useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import type { VacancyCreateInput } from '#/core/api/schema.generated';
import { useGetVacancyProjectedIsApprovedForSubJobSearchQuery } from '../operations.generated';
import { findDayWithoutHours } from '../record/isSubmitDisabled';
import type { VacancyForm } from '../record/VacancyForm';
import { getVacancyCreateInput } from '../server/vacancyInputs';

const PAUSE_MS = 500;

/** Whether substitutes would see the vacancy at once. The server is asked when the changes pause. */
export function useProjectedVisibility(vacancy: VacancyForm, orgId: string | undefined, isWanted: boolean) {
  const [asked, setAsked] = useState<VacancyCreateInput>();
  useEffect(() => {
    const timer = setTimeout(() => {
      const isComplete = orgId && isWanted && !findDayWithoutHours(vacancy);
      setAsked(isComplete ? getVacancyCreateInput(vacancy, orgId, vacancy.SAME_FOR_ALL_DAYS) : undefined);
    }, PAUSE_MS);
    return () => clearTimeout(timer);
  }, [vacancy, orgId, isWanted]);

  const { type, data, previousData } = useGetVacancyProjectedIsApprovedForSubJobSearchQuery({
    variables: asked ? { vacancy: asked } : skipToken,
    fetchPolicy: 'network-only',
  });
  // The last answer counts until the next one is there.
  const answer = type === 'loading' ? previousData : data;
  return !isWanted || (answer?.vacancy?.projectIsApprovedForSubJobSearch ?? true);
}
