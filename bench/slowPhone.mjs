import { password, people } from '../backend/people.js';
import { launchBrowser } from '../e2e/browser.mjs';
import { createPreview } from '../preview/server.mjs';

/** From then on time passes. It is a Wednesday, with days before it in its week and in its pay period. */
const ahead = Date.parse('2027-03-10T09:00:00') - Date.now();

/** What the pages show depends on the day: each run measures the same one. */
function moveClock(milliseconds) {
  const { Date: RealDate } = globalThis;
  globalThis.Date = class extends RealDate {
    constructor(...parts) {
      super(...(parts.length > 0 ? parts : [RealDate.now() + milliseconds]));
    }

    static now = () => RealDate.now() + milliseconds;
  };
}
moveClock(ahead);

const browser = await launchBrowser();

/** The stand-in server, which also gives out what is in `dist/`. Returns its address. */
export async function startServer() {
  const { server } = createPreview();
  await new Promise((resolve) => server.listen(0, resolve));
  return `http://localhost:${server.address().port}`;
}

/**
 * A page of a browser that has seen nothing yet, four times slower than this computer. The page before is closed: even an
 * idle one keeps the processor busy, since that is how it is slowed.
 */
export async function openSlowPage() {
  await Promise.all(browser.contexts().map((context) => context.close()));
  const context = await browser.newContext({ viewport: { width: 375, height: 812 }, hasTouch: true });
  await context.addInitScript(moveClock, ahead);
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return page;
}

/** Opens the app of `dist/` on a slow phone; `as` a role of the demo people. */
export async function openSlowPhone(look, { as } = {}) {
  const address = await startServer();
  const page = await openSlowPage();
  await page.goto(`${address}/phone/${look}`);
  if (as) {
    const { email } = people.find(({ role }) => role === as);
    await page.getByPlaceholder('Email').waitFor();
    await page.evaluate((signIn) => postMessage({ velmora: { signIn } }, location.origin), { email, password });
    await page.waitForFunction(() => globalThis.velmora.store.getState().user.userAccess);
  }
  return { page, address };
}
