import { after } from 'node:test';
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
  if (now) await context.clock.setFixedTime(now());
  const page = await context.newPage();
  page.on('pageerror', (error) => faults.push(error));
  await page.goto(`${address}/phone/${look}`);
  if (as) await signIn(page, as);
  return { page, backend, address, server };
}

export async function signIn(page, email, password = everybodysPassword) {
  await page.getByPlaceholder('Email').fill(email);
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByPlaceholder('Password').fill(password);
  await page.getByRole('button', { name: 'Login', exact: true }).click();
}

/** Opens a page of the role: by its tab, or else by its row in the menu. */
export async function openFromMenu(page, look, name) {
  const tab = page.getByRole('tab', { name, exact: true });
  if (look === 'ios') {
    await page.getByRole('tab').first().waitFor();
    if ((await tab.count()) > 0) return tab.click();
  }
  await page
    .getByRole('button', { name: look === 'ios' ? 'More' : 'Menu', exact: true })
    .last()
    .click();
  // Some tabs come only when the server has said what the person may do.
  await page.getByRole('button', { name, exact: true }).or(tab).last().click();
}
