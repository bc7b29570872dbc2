import { useEffect, useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import type { VacancyCreateInput } from '#/core/api/schema.generated';
import { useAppStore } from '#/core/store/rootState';
import { useGetVacancyProjectedIsApprovedForSubJobSearchQuery } from '../operations.generated';
import { findDayWithoutHours } from '../record/isSubmitDisabled';
import type { VacancyForm } from '../record/VacancyForm';
import { getVacancyCreateInput } from '../server/vacancyInputs';

const PAUSE_MS = 500;

/** Whether substitutes would see the vacancy at once. The server is asked when the changes pause. */
export function useProjectedVisibility(orgId: string | undefined, isWanted: boolean) {
  const store = useAppStore();
  const [asked, setAsked] = useState<VacancyCreateInput>();
  useEffect(() => {
    let vacancy: VacancyForm | undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    // It listens by itself: the page isn't drawn again for each letter of the title.
    const onChange = () => {
      const { creatingVacancy } = store.getState().vacancy;
      if (creatingVacancy === vacancy) return;
      vacancy = creatingVacancy;
      clearTimeout(timer);
      timer = setTimeout(() => {
        const isComplete = orgId && isWanted && !findDayWithoutHours(creatingVacancy);
        setAsked(
          isComplete ? getVacancyCreateInput(creatingVacancy, orgId, creatingVacancy.SAME_FOR_ALL_DAYS) : undefined,
        );
      }, PAUSE_MS);
    };
    onChange();
    const stop = store.subscribe(onChange);
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, [store, orgId, isWanted]);

  const { type, data, previousData } = useGetVacancyProjectedIsApprovedForSubJobSearchQuery({
    variables: asked ? { vacancy: asked } : skipToken,
    fetchPolicy: 'network-only',
  });
  // The last answer counts until the next one is there.
  const answer = type === 'loading' ? previousData : data;
  return !isWanted || (answer?.vacancy?.projectIsApprovedForSubJobSearch ?? true);
}
