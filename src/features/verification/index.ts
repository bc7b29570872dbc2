/*
 * Passes lazyPage a function, so the page's import starts when lazyPage calls it.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export const AdminVerify = lazyPage(async () => (await import('./AdminVerify')).AdminVerify);
