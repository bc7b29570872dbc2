import {
  type AbsenceAssignmentFilters,
  type AbsenceAssignmentFiltersAction,
  initialAssignmentFilters,
} from './AbsenceAssignmentFilters';

export function absenceAssignmentFiltersReducer(
  filters: AbsenceAssignmentFilters = initialAssignmentFilters,
  action: AbsenceAssignmentFiltersAction,
): AbsenceAssignmentFilters {
  switch (action.type) {
    case 'updateName':
      return { ...filters, name: action.payload };
    case 'updateQualified':
      return { ...filters, qualified: action.payload };
    case 'updateAvailable':
      return { ...filters, available: action.payload };
    case 'updateShow':
      return { ...filters, show: action.payload };
    case 'updateSourceOrgId':
      return { ...filters, sourceOrgId: action.payload };
  }
}
