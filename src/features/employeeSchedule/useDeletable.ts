/*
 * Works out what the deletion of an absence would touch, and how much of it the rules allow. Days
 * and shifts are flattened into plain lists, which feed both the description of the deletion and
 * the list of work by which two readings of an absence can be compared.
 */
import { ObjectAction } from '#/core/access/absenceRules';
import { resolveActionsForAbsence } from '#/core/access/allowedActions';
import { describeDeletion } from '#/core/access/assignmentTexts';
import type { WorkedShift } from '#/core/access/isSettled';
import { useAbsVacRights } from '#/core/access/useAbsVacPermissions';
import type { ServerAbsence } from './knownAbsences';

type List<Row> = readonly (Row | null)[] | null;

interface CoveredAbsence {
  details: List<{ startDate: string | null }>;
  vacancies: List<{ details: List<WorkedShift> }>;
}

/**
 * Null days and null dates drop out, since flatMap turns an empty array into nothing.
 */
const listDates = ({ details }: CoveredAbsence) => details?.flatMap((day) => day?.startDate ?? []) ?? [];
export const listShifts = ({ vacancies }: CoveredAbsence) =>
  vacancies?.flatMap((vacancy) => vacancy?.details?.filter((shift) => shift !== null) ?? []) ?? [];

export const describeAbsence = (absence: CoveredAbsence) => describeDeletion(listDates(absence), listShifts(absence));

/** Each day of an absence, and each that somebody covers: who it is, and whether the work is verified. */
export const listWork = (absence: CoveredAbsence) => [
  ...listDates(absence),
  ...listShifts(absence).flatMap(({ startDate, assignment, verifiedAtUtc }) =>
    assignment?.employee ? `${startDate} ${assignment.employee.id} ${Boolean(verifiedAtUtc)}` : [],
  ),
];

/** Tells what the employee may delete of an absence, and what there is to know before. */
export function useDeletable() {
  const { permissions, restrictions, isSysAdmin, isEmployee } = useAbsVacRights();
  const mayDelete = (absence: ServerAbsence) =>
    resolveActionsForAbsence(absence, permissions, restrictions, isSysAdmin, isEmployee).objectActions.includes(
      ObjectAction.Delete,
    );
  return (absence: ServerAbsence) => {
    const { coming, isUnderWay, lines } = describeAbsence(absence);
    const isComing = (day: { startDate: string | null } | null) => coming.includes(day?.startDate ?? '');
    // The absence as if only its coming days existed. Of days on 3, 4 and 5 May with the last two
    // still coming, the details and each vacancy's shifts keep the 4th and 5th. Filtering makes
    // new arrays, so the absence passed in stays whole.
    const rest = {
      ...absence,
      details: absence.details?.filter(isComing) ?? null,
      vacancies:
        absence.vacancies?.map(
          (vacancy) => vacancy && { ...vacancy, details: vacancy.details?.filter(isComing) ?? null },
        ) ?? null,
    };
    // Both can be true, which leaves a choice. The rest is judged only while the absence is under
    // way.
    return { isWhole: mayDelete(absence), isFromToday: isUnderWay && mayDelete(rest), lines };
  };
}
