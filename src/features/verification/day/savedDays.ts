import { markGone, useGone } from '#/core/api/gone';
import type { VerifyVacancyDetailMutation } from '../operations.generated';
import type { DayToVerify } from './DayToVerify';

export type SavedDay = NonNullable<NonNullable<VerifyVacancyDetailMutation['vacancy']>['verifyVacancyDetail']>;

const saved = new Map<string, SavedDay>();

/** Shows a day as the server has just saved or read it, wherever it stands. */
export function showSaved(day: SavedDay) {
  saved.set(day.id, day);
  markGone(`Verification ${day.id}`);
}

/**
 * Gives days as they are now. Until their list is read again, those saved since stand in it as they were; without a list
 * it is all that was saved since the page came.
 */
export function useSavedDays(list?: Parameters<typeof useGone>[0]) {
  const changed = useGone(list);
  return (day: DayToVerify): DayToVerify => {
    const now = changed.has(`Verification ${day.id}`) && saved.get(day.id);
    return now ? { ...day, ...now, payInfo: now.payInfo && { payTypeId: now.payTypeId, ...now.payInfo } } : day;
  };
}
