import { type VariantOf, variant } from '#/core/store/scopedVariant';

// In the order in which they are offered.
export const absenceQualifiedFilterOptions = ['highly', 'minimally', 'all'] as const;
export const absenceAvailableFilterOptions = ['withoutConflicts', 'includeConflicts', 'no'] as const;
export const absenceShowFilterOptions = ['all', 'subs', 'favs', 'emps'] as const;

/** What the search for a substitute asks for. */
export interface AbsenceAssignmentFilters {
  name?: string;
  qualified: (typeof absenceQualifiedFilterOptions)[number];
  available: (typeof absenceAvailableFilterOptions)[number];
  show: (typeof absenceShowFilterOptions)[number];
  /** Without one, people of every organisation are found. */
  sourceOrgId?: string;
}

export const initialAssignmentFilters: AbsenceAssignmentFilters = {
  qualified: 'minimally',
  available: 'includeConflicts',
  show: 'all',
};

export const AbsenceAssignmentFiltersAction = variant({
  updateName: (payload?: string) => ({ payload }),
  updateQualified: (payload: AbsenceAssignmentFilters['qualified']) => ({ payload }),
  updateAvailable: (payload: AbsenceAssignmentFilters['available']) => ({ payload }),
  updateShow: (payload: AbsenceAssignmentFilters['show']) => ({ payload }),
  updateSourceOrgId: (payload?: string) => ({ payload }),
});
export type AbsenceAssignmentFiltersAction = VariantOf<typeof AbsenceAssignmentFiltersAction>;
