/*
 * Exports the check-in reducer directly, while the stack's own module is loaded by a dynamic
 * import.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export { adminEmployeeCheckInListReducer } from './adminEmployeeCheckInList';

export const AdminEmployeeCheckInStack = lazyPage(
  async () => (await import('./AdminEmployeeCheckInStack')).AdminEmployeeCheckInStack,
);
