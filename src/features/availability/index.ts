/*
 * Exports the availability screen as a lazy page, loaded through a dynamic import.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export const AvailabilityScreen = lazyPage(async () => (await import('./AvailabilityScreen')).AvailabilityScreen);
