/*
 * Loads the navigator and its screens through a dynamic import.
 */
import { lazyPage } from '#/ui/page/lazyPage';

export const SubstitutePreferencesStack = lazyPage(
  async () => (await import('./SubstitutePreferencesStack')).SubstitutePreferencesStack,
);
