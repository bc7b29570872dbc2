import assert from 'node:assert/strict';
import { after } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import { isDeepStrictEqual } from 'node:util';
import { password as everybodysPassword } from '../backend/people.js';
import { createPreview } from '../preview/server.mjs';
import { needBuild } from '../scripts/builds.mjs';
import { launchBrowser } from './browser.mjs';
import { enlargeText } from './enlargedText.mjs';

export const looks = ['ios', 'android'];
for (const look of looks) needBuild(`dist/${look}`, 'buildBrowser.mjs');

/** Where the school is: phones, stand-in server and tests all live there. */
const timeZone = 'America/New_York';
process.env.TZ = timeZone;

const sizes = { ios: { width: 375, height: 812 }, android: { width: 384, height: 780 } };

let browser;
after(async () => (await browser)?.close());

/** A stand-in server for as long as the test `t` runs, with what is known of the phones that use it. */
async function startServer(t, options) {
  const { server, backend } = createPreview(options);
  await new Promise((resolve) => server.listen(0, resolve));
  const contexts = [];
  const faults = [];
  t.after(async () => {
    await Promise.all(contexts.map((context) => context.close()));
    server.closeAllConnections();
    server.close();
    if (faults.length > 0) throw faults[0];
  });
  return { backend, address: `http://localhost:${server.address().port}`, now: options.now, contexts, faults };
}

/**
 * Opens the app in one look, for as long as the test `t` runs, against a stand-in server of its own or that of the phone
 * `beside` it. With `as`, the person with this address is signed in; with `now`, phone and server live at that time; with
 * `textScale`, text is that many times larger.
 */
export async function openPhone(t, look, { as, beside, textScale, ...options } = {}) {
  browser ??= launchBrowser();
  const context = await (await browser).newContext({
    viewport: sizes[look],
    hasTouch: true,
    locale: 'en-US',
    timezoneId: timeZone,
  });
  // All test files run at once, which keeps a small computer busy.
  context.setDefaultTimeout(30_000);
  const server = beside?.server ?? (await startServer(t, options));
  const { backend, address, now, contexts, faults } = server;
  contexts.push(context);
  if (textScale) await enlargeText(context, textScale);
  if (now) {
    await context.clock.setFixedTime(now());
    await context.addInitScript(letMomentsPass);
  }
  const page = await context.newPage();
  page.on('pageerror', (error) => faults.push(error));
  await page.goto(`${address}/phone/${look}`);
  if (as) await signIn(page, as);
  return { page, backend, address, server };
}

/** The phone's minute stays what it is, but lists and animations see that time passes: they would wait for it. */
function letMomentsPass() {
  const { now } = Date;
  Date.now = () => now() + Math.min(Math.floor(performance.now()), 59_999);
}

/** Reads something until it is as expected. For elements, the page's own `waitFor` does it. */
export async function findSoon(read, expected) {
  const end = Date.now() + 10_000;
  let found = await read();
  while (!isDeepStrictEqual(found, expected) && Date.now() < end) {
    await setTimeout(50);
    found = await read();
  }
  assert.deepEqual(found, expected);
}

export const until = (check) => findSoon(check, true);

export async function signIn(page, email, password = everybodysPassword) {
  await page.getByPlaceholder('Email').fill(email);
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByPlaceholder('Password').fill(password);
  await page.getByRole('button', { name: 'Login', exact: true }).click();
}

/** Waits until the page has drawn what was just done, and what it left for after that. */
const nextFrame = (page) =>
  page.evaluate(() => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve))));

/** Draws a row aside, which shows its actions in the iOS look. */
export async function swipe(page, row) {
  await row.click({ trial: true });
  const { x, y, width } = await row.boundingBox();
  await page.mouse.move(x + width - 40, y + 20);
  await page.mouse.down();
  // The way counts from where the row takes the swipe for one: a busy browser would make one step of all.
  await page.mouse.move(x + width - 60, y + 20);
  await nextFrame(page);
  await page.mouse.move(x + 40, y + 20, { steps: 10 });
  await page.mouse.up();
}

/** Opens a page of the role: by its tab, or else by its row in the menu. */
export async function openFromMenu(page, look, name) {
  const tab = page.getByRole('tab', { name, exact: true });
  if (look === 'ios') {
    await page.getByRole('tab').first().waitFor();
    if ((await tab.count()) > 0) {
      await tab.click();
      // Its page comes in the next frame, and closes what was opened before that.
      return nextFrame(page);
    }
  }
  await page
    .getByRole('button', { name: look === 'ios' ? 'More' : 'Menu', exact: true })
    .last()
    .click();
  // Some tabs come only when the server has said what the person may do.
  await page.getByRole('button', { name, exact: true }).or(tab).last().click();
}
