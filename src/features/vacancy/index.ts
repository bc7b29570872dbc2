import { t } from '#/core/text';
import { lazyPage } from '#/ui/page/lazyPage';
import { notBuiltYet } from '#/ui/page/notBuiltYet';

export { assignSubReducer } from './substitutes/assignSub';

export const AdminCreateVacancy = notBuiltYet(t('createVacancy'));
export const AssignSubstituteFilters = lazyPage(
  async () => (await import('./substitutes/AssignSubstituteFilters')).AssignSubstituteFilters,
);
