/*
 * Exports the report's reducer directly, but its page through a dynamic import.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export { adminHomeFiltersReducer } from './adminHomeFilters';

export const AdminHome = lazyPage(async () => (await import('./AdminHome')).AdminHome);
