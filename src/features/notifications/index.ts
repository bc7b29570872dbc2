/*
 * Puts both stacks behind dynamic imports, so their modules load when lazyPage asks for them.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export const Notifications = lazyPage(async () => (await import('./Notifications')).Notifications);
export const NotificationSettings = lazyPage(async () => (await import('./NotificationSettings')).NotificationSettings);
