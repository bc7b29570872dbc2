/*
 * Hands the balances page to lazyPage behind a dynamic import.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export const EmployeePTOBalances = lazyPage(async () => (await import('./EmployeePTOBalances')).EmployeePTOBalances);
