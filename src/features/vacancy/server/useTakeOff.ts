import { useApolloClient } from '@apollo/client/react';
import { findOut, type Outcome } from '#/core/api/findOut';
import { log } from '#/core/log';
import { useCancelAssignment } from '#/features/jobs';
import type { Holding } from '../record/holdings';
import type { SavedDay, SavedDetail } from '../record/VacancyForm';
import { readDays } from './readDays';

/** Takes days of a saved vacancy from the one who was shown to have them. */
export function useTakeOff() {
  const client = useApolloClient();
  const { cancelAssignment } = useCancelAssignment();

  const takeOne = async (id: string, heldBy: string, days: readonly SavedDay[]): Promise<Outcome<unknown>> => {
    const details = await readDays(client, id, 'cache-first').catch(() => undefined);
    if (!details) return { type: 'failed' };
    const isHeld = (day: SavedDetail) => day.assignmentId === heldBy && days.some((shown) => shown.id === day.id);
    const held = details.filter(isHeld);
    const current = held[0]?.assignment;
    if (!current) {
      log.error('src/pages/PrearrangeSubForVacancy/utils/useAssignSubstitute');
      return { type: 'done', done: true };
    }
    let failure: unknown;
    const cancelRequest = {
      assignmentId: current.id,
      rowVersion: current.rowVersion,
      vacancyDetailIds: held.map((day) => day.id),
    };
    const { data } = await cancelAssignment({
      variables: { cancelRequest },
      onError: (error) => {
        failure = error;
      },
    });
    if (data) return { type: 'done', done: data };
    return findOut(failure, async () => !(await readDays(client, id, 'network-only')).some(isHeld) || undefined);
  };

  return async (
    id: string,
    { assignments, days }: Pick<Holding, 'assignments' | 'days'>,
  ): Promise<Outcome<unknown>> => {
    for (const assignment of assignments) {
      const outcome = await takeOne(id, assignment.id, days);
      if (outcome.type !== 'done') return outcome;
    }
    return { type: 'done', done: true };
  };
}
