import { password, people } from '../backend/people.js';
import { launchBrowser } from '../e2e/browser.mjs';
import { createPreview } from '../preview/server.mjs';

const browser = await launchBrowser();

/**
 * Opens the app of `dist/` on a phone that is four times slower than this computer; `as` a role of the demo people.
 * The phone before is closed: even an idle one keeps the processor busy, since that is how it is slowed.
 */
export async function openSlowPhone(look, { as } = {}) {
  await Promise.all(browser.contexts().map((context) => context.close()));
  const { server } = createPreview();
  await new Promise((resolve) => server.listen(0, resolve));
  const address = `http://localhost:${server.address().port}`;
  const context = await browser.newContext({ viewport: { width: 375, height: 812 }, hasTouch: true });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.goto(`${address}/phone/${look}`);
  if (as) {
    const { email } = people.find(({ role }) => role === as);
    await page.getByPlaceholder('Email').waitFor();
    await page.evaluate((signIn) => postMessage({ velmora: { signIn } }, location.origin), { email, password });
    await page.waitForFunction(() => globalThis.velmora.store.getState().user.userAccess);
  }
  return { page, address, context };
}
