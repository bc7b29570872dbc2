type Load = (path: string) => Promise<unknown>;
const bundler = globalThis as unknown as { __loadBundleAsync?: Load };

/** What all later pages share comes with the first of them: nobody waits for it before the sign-in. */
const link = document.querySelector<HTMLLinkElement>('link[rel=later]');
const shared = link?.getAttribute('href');
const load = bundler.__loadBundleAsync;
if (link && shared && load) {
  bundler.__loadBundleAsync = (path) => Promise.all([load(shared), load(path)]);
  // Beside the script that runs this, it would have slowed that down.
  link.rel = 'prefetch';
}
