/*
 * Puts the tab's navigator behind a dynamic import, run by lazyPage.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export const AdminTasks = lazyPage(async () => (await import('./AdminTasks')).AdminTasks);
