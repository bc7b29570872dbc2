import { execFileSync } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';
import { compileAhead } from '../scripts/builds.mjs';
import { median } from './median.mjs';
import { openSlowPage, startServer } from './slowPhone.mjs';

/** So many that other work on the computer evens out. */
const STARTS = 24;

/** How long people wait for the sign-in, beside an app of the same libraries that has nothing but one field. */
export async function measure() {
  buildBlankApp();
  const address = await startServer();
  const time = async (path) => {
    const page = await openSlowPage();
    await page.addInitScript(() => {
      const look = () => {
        if (document.querySelector('[placeholder=Email]')) globalThis.shownAt = performance.now();
        else requestAnimationFrame(look);
      };
      look();
    });
    await page.goto(address + path);
    return (await page.waitForFunction(() => globalThis.shownAt)).jsonValue();
  };

  const signIn = [];
  const blank = [];
  for (let start = 0; start < STARTS; start += 1) {
    signIn.push(await time('/phone/ios'));
    blank.push(await time('/_expo/blank.html'));
  }
  const what = `sign-in (${Math.round(median(signIn))} ms) against a blank app`;
  return [{ what, value: median(signIn) / median(blank), limit: 1.55, unit: 'times' }];
}

/** Built as the app is, and put beside it, where the preview serves it. */
function buildBlankApp() {
  const entry = ['--entry-file', 'bench/blankApp.tsx', '--bundle-output', 'dist/ios/_expo/blank.js'];
  execFileSync(
    process.execPath,
    ['node_modules/expo/bin/cli', 'export:embed', '--platform', 'web', '--dev', 'false', ...entry],
    { env: { ...process.env, APP_LOOK: 'ios', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }, stdio: 'pipe' },
  );
  compileAhead('dist/ios/_expo/blank.js');
  const page = readFileSync('dist/ios/index.html', 'utf8');
  writeFileSync(
    'dist/ios/_expo/blank.html',
    page.replace(/<script.*<\/script>/s, '<script src="/_expo/blank.js" defer></script>'),
  );
}
