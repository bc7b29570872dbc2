import { DayPart, PositionScheduleMode } from '#/core/api/schema.generated';
import type { ParsedReason } from '../loading/parseEffectiveAbsenceReason';
import type { ParsedPosition } from '../loading/parseEmployee';

interface Additions {
  fullDay: boolean;
  halfDay: boolean;
  hourly: boolean;
  period: boolean;
}

/** The day parts that a reason adds to those of the positions; a contract may say otherwise than the reason itself. */
function additionsOf(reason: ParsedReason, contractId: string): Additions {
  const contract = reason.contracts[contractId];
  if (contract?.overrideDefaultAdditionalAllowedAbsenceTypes) {
    return {
      fullDay: contract.addFullDayAbsence,
      halfDay: contract.addHalfDayAbsence,
      hourly: contract.addHourlyAbsence,
      period: contract.addPeriodAbsence,
    };
  }
  return {
    fullDay: reason.defaultAddFullDayAbsence,
    halfDay: reason.defaultAddHalfDayAbsence,
    hourly: reason.defaultAddHourlyAbsence,
    period: reason.defaultAddPeriodAbsence,
  };
}

/** How a day may be taken, by the positions worked on it and the reasons chosen for it. The first one is the default. */
export function getAllowedDayParts(positions: readonly ParsedPosition[], reasons: readonly ParsedReason[]): DayPart[] {
  const isFlexible = positions.some(
    (position) => position.positionScheduleMode === PositionScheduleMode.FlexibleHoursOnly,
  );
  const allowed = new Set<DayPart>();
  for (const part of positions.flatMap((position) => position.allowedDayParts ?? [])) if (part) allowed.add(part);

  const contractIds = new Set(positions.map((position) => position.contractId));
  for (const reason of reasons) {
    for (const contractId of contractIds) {
      if (!contractId) continue;
      const added = additionsOf(reason, contractId);
      if (added.fullDay) allowed.add(DayPart.FullDay);
      if (added.halfDay) allowed.add(DayPart.HalfDayMorning).add(DayPart.HalfDayAfternoon);
      if (added.hourly) allowed.add(DayPart.Hourly);
      if (added.period && !isFlexible) allowed.add(DayPart.PeriodByPeriod);
    }
  }
  return [...allowed];
}
