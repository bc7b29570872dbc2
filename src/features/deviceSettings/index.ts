/*
 * Imports the stack only when `lazyPage` calls for it.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export const DeviceSettings = lazyPage(async () => (await import('./DeviceSettingsStack')).DeviceSettingsStack);
