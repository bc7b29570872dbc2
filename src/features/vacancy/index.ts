import { t } from '#/core/text';
import { lazyPage } from '#/ui/page/lazyPage';
import { notBuiltYet } from '#/ui/page/notBuiltYet';

export { assignSubReducer } from './substitutes/assignSub';

/** The form in the stack of iOS’s "Add" tab. */
export const AdminCreateVacancy = notBuiltYet(t('createVacancy'));
/** Android’s page with a stack of its own. */
export const AdminVacancy = notBuiltYet(t('createVacancy'));
export const AssignSubstituteFilters = lazyPage(
  async () => (await import('./substitutes/AssignSubstituteFilters')).AssignSubstituteFilters,
);
