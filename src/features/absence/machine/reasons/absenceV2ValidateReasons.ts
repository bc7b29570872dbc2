import { AbsenceReasonTrackingTypeId } from '#/core/api/schema.generated';
import { roundToHundredths } from '#/core/utils/roundToHundredths';
import { AbsenceReasonError } from '../days/AbsenceDayErrors';
import { AbsenceValidatedReasons } from '../days/AbsenceValidatedDay';
import { Result } from '../foundations/Result';
import type { ParsedEffectiveAbsenceReason } from '../loading/parseEffectiveAbsenceReason';
import type { ReasonBalances } from '../loading/parseReasonBalances';
import type { Allocation, AllocationsById } from './AllocationsById';
import { getReasonTrackingType } from './getReasonBalance';

/** The length of a day of which the server has said none. */
const usualHours = 8;
/** Hours that may be missing or too many: what is counted in days is rounded. */
const tolerance = 0.25;

/** The reasons of a day, with the amounts that the server keeps of those that share it. */
export function absenceV2ValidateReasons(
  reasons: AllocationsById,
  effectiveAbsenceReasons: readonly ParsedEffectiveAbsenceReason[],
  balanceLookups: ReasonBalances,
  defaultTrackingType: AbsenceReasonTrackingTypeId,
  /** How long the absence is, in minutes. */
  dayDuration: number | null | undefined,
  /** How long a whole day of work is. Without it, the absence is taken for one. */
  workdayDuration = dayDuration,
): Result<AbsenceValidatedReasons, AbsenceReasonError> {
  if (reasons.type === 'none') return Result.failure(AbsenceReasonError.missingReasons());
  if (reasons.type === 'single') return Result.success(reasons);

  const [hoursInDay, hoursOfWork] = [dayDuration, workdayDuration].map((minutes) =>
    minutes ? minutes / 60 : usualHours,
  ) as [number, number];
  const converted = Result.traverse(reasons.allocations, ({ id, allocation }: Allocation) => {
    if (!id || allocation === undefined) return Result.failure(AbsenceReasonError.incompleteReasons());
    switch (getReasonTrackingType(id, effectiveAbsenceReasons, balanceLookups, defaultTrackingType)) {
      case AbsenceReasonTrackingTypeId.Daily:
        return Result.success({ id, daily: allocation, hourly: roundToHundredths(allocation * hoursOfWork) });
      case AbsenceReasonTrackingTypeId.Hourly:
        return Result.success({ id, hourly: allocation, daily: roundToHundredths(allocation / hoursOfWork) });
      default:
        return Result.success({ id });
    }
  });
  if (converted.type === 'failure') return converted;

  const allocations: { id: string; hourly?: number; daily?: number }[] = converted.value;
  const hours = allocations.map(({ hourly }) => hourly).filter((amount) => amount !== undefined);
  const actualHours = roundToHundredths(hours.reduce((sum, amount) => sum + amount, 0));
  const isEveryOneCounted = hours.length === allocations.length;
  return isEveryOneCounted && roundToHundredths(Math.abs(actualHours - hoursInDay)) > tolerance
    ? Result.failure(AbsenceReasonError.hoursMismatch({ hoursInDay, actualHours }))
    : Result.success(AbsenceValidatedReasons.multiple({ allocations }));
}
