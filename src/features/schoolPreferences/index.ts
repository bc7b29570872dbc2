/*
 * Hands `lazyPage` a dynamic import, so the page's module is loaded when that function runs.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export const SchoolPreferences = lazyPage(async () => (await import('./SchoolPreferences')).SchoolPreferences);
