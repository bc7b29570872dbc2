import { lazyPage } from '#/ui/page/lazyPage';

// The pages of both looks' stacks: Android's is `AdminVacancy`, iOS has them in the stack of the "Add" tab.

export const AdminCreateVacancy = lazyPage(async () => (await import('./form/AdminCreateVacancy')).AdminCreateVacancy);
export const AdminCreateVacancyEditDays = lazyPage(
  async () => (await import('./days/AdminCreateVacancyEditDays')).AdminCreateVacancyEditDays,
);
export const AdminCreateVacancyEditAccCodes = lazyPage(
  async () => (await import('./codes/AdminCreateVacancyEditAccCodes')).AdminCreateVacancyEditAccCodes,
);
export const VacancyNotes = lazyPage(async () => (await import('./notes/VacancyNotes')).VacancyNotes);
export const PrearrangeSubForVacancy = lazyPage(
  async () => (await import('./substitutes/PrearrangeSubForVacancy')).PrearrangeSubForVacancy,
);
export const AssignSubstituteFilters = lazyPage(
  async () => (await import('./substitutes/AssignSubstituteFilters')).AssignSubstituteFilters,
);
