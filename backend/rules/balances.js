/*
 * Works out what an employee has used and has left of each kind of leave in a school year. Nothing
 * is stored: the balances are added up anew from the absences on each call, so a caller can pass a
 * list with proposed days to see their effect.
 */
import { isDenied } from './approval.js';
import { positionsOf, twoDecimals } from './schedule.js';

/**
 * Both ends belong to the year. An undefined day matches none.
 */
export const schoolYearAt = (district, orgId, day) =>
  district.where('SchoolYear', { orgId }).find(({ startDate, endDate }) => startDate <= day && day <= endDate);

/** Name of the reason or of the category for which a balance is kept, with what one has of it in a year. */
const yearlyLeave = { 'Sick leave': 10, 'Personal day': 3, 'Other leave': 5 };

export function balancesOf(
  district,
  employee,
  year,
  absences = district.where('Absence', { employeeId: employee.id }),
) {
  // The first position alone decides whether leave is counted in hours or days; without a position
  // it is days.
  const [position] = positionsOf(district, employee);
  const type = district.get('PositionType', position?.positionTypeId);
  const isHourly = type?.absenceReasonTrackingTypeId === 'HOURLY';
  // The year is tested per day, so an absence that runs across its end counts only with the days
  // inside.
  const usages = absences
    .filter((absence) => !isDenied(district, absence))
    .flatMap((absence) => absence.details)
    .filter(({ startDate }) => year.startDate <= startDate && startDate <= year.endDate)
    .flatMap((day) => day.reasonUsages.map((usage) => ({ ...usage, isPlanned: day.startDate > district.today })));

  // Each name must exist as a reason or else as a category of the organisation. The place in
  // yearlyLeave becomes part of the id, so a new order there changes the ids.
  return Object.entries(yearlyLeave).map(([name, days], index) => {
    const [reason] = district.where('AbsenceReason', { orgId: employee.orgId, name });
    const [category] = district.where('AbsenceReasonCategory', { orgId: employee.orgId, name });
    const own = usages.filter(({ absenceReasonId }) =>
      reason
        ? absenceReasonId === reason.id
        : district.get('AbsenceReason', absenceReasonId).absenceReasonCategoryId === category.id,
    );
    const sum = (list) =>
      twoDecimals(list.reduce((total, usage) => total + (isHourly ? usage.hourlyAmount : usage.dailyAmount), 0));
    // A day counts as 7 hours, so 10 days become 70.
    const initialBalance = isHourly ? days * 7 : days;
    // Planned days are already included, so plannedBalance is not subtracted again: of 70 hours
    // with 10.5 used, 3.5 of them planned, 59.5 are left.
    const usedBalance = sum(own);
    return {
      id: `${employee.id}${year.id}${index + 1}`,
      rowVersion: '1',
      orgId: employee.orgId,
      employeeId: employee.id,
      schoolYearId: year.id,
      absenceReasonId: reason?.id ?? null,
      absenceReasonCategoryId: reason ? null : category.id,
      absenceReasonTrackingTypeId: isHourly ? 'HOURLY' : 'DAILY',
      initialBalance,
      earnedBalance: 0,
      usedBalance,
      plannedBalance: sum(own.filter((usage) => usage.isPlanned)),
      unusedBalance: twoDecimals(initialBalance - usedBalance),
      netBalance: twoDecimals(initialBalance - usedBalance),
      balanceAsOf: district.today,
    };
  });
}
