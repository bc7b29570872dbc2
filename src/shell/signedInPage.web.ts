import { lazyPage } from '#/ui/page/lazyPage';

/** The browser shows the sign-in before it has fetched what comes after it. */
export const SignedIn = lazyPage(async () => (await import('./SignedIn')).SignedIn);
