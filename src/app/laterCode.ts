type Load = (path: string) => Promise<unknown>;
const bundler = globalThis as unknown as { __loadBundleAsync?: Load };

/** What all later pages share comes with the first of them: nobody waits for it before the sign-in. */
const shared = document.querySelector<HTMLLinkElement>('link[rel=prefetch]')?.getAttribute('href');
const load = bundler.__loadBundleAsync;
if (shared && load) bundler.__loadBundleAsync = (path) => Promise.all([load(shared), load(path)]);
