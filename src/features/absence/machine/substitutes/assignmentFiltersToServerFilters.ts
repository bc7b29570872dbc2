/*
 * Translates the filters chosen in the form into query variables through two lookup tables. A
 * non-empty name replaces the filters on qualification, availability, favorites and overworked
 * substitutes, while the choice between substitutes and employees and the source organization
 * still apply. Filters that don't apply are left out of the result, not sent as false.
 */
import { VacancyAvailability, VacancyQualification } from '#/core/api/schema.generated';
import type { GetAbsenceSubstituteOptionsQueryVariables } from '../../operations.generated';
import type { AbsenceAssignmentFilters } from './AbsenceAssignmentFilters';

const { Fully, Minimally, NotQualified } = VacancyQualification;
/**
 * Each level includes the better ones: "minimally" also finds the fully qualified.
 */
const qualifications: Record<AbsenceAssignmentFilters['qualified'], VacancyQualification[]> = {
  highly: [Fully],
  minimally: [Fully, Minimally],
  all: [Fully, Minimally, NotQualified],
};

const { Yes, MinorConflict, No } = VacancyAvailability;
/**
 * Here "no" doesn't widen the search further but turns it round, to unavailable people alone.
 */
const availabilities: Record<AbsenceAssignmentFilters['available'], VacancyAvailability[]> = {
  withoutConflicts: [Yes],
  includeConflicts: [Yes, MinorConflict],
  no: [No],
};

type ServerFilters = Pick<
  GetAbsenceSubstituteOptionsQueryVariables,
  'name' | 'qualified' | 'available' | 'favoritesOnly' | 'excludeOverworkedSubs' | 'subsOrCoverSubs' | 'subSourceOrgId'
>;

/** A name finds people whatever their qualification, their time or their hours. */
export const assignmentFiltersToServerFilters = (
  { name, qualified, available, show, sourceOrgId }: AbsenceAssignmentFilters,
  canExceedHoursLimit: boolean,
): ServerFilters => ({
  ...(name
    ? { name }
    : {
        qualified: qualifications[qualified],
        available: availabilities[available],
        favoritesOnly: show === 'favs',
        excludeOverworkedSubs: !canExceedHoursLimit,
      }),
  ...((show === 'subs' || show === 'emps') && { subsOrCoverSubs: show === 'subs' }),
  ...(sourceOrgId !== undefined && { subSourceOrgId: sourceOrgId }),
});
