import { execFile } from 'node:child_process';
import { existsSync } from 'node:fs';
import { mkdir, mkdtemp, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { promisify } from 'node:util';
import { chromium } from 'playwright-core';

const folder = fileURLToPath(new URL('../node_modules/.cache/browser', import.meta.url));

/** Starts the browser that comes with the dependencies, with the libraries and fonts that it needs. */
export async function launchBrowser(options = {}) {
  // What comes with the dependencies runs on Linux only; elsewhere it is the installed Chrome.
  if (process.platform !== 'linux') return chromium.launch({ channel: 'chrome', ...options });
  if (!existsSync(folder)) await unpackBrowser();
  const env = {
    ...process.env,
    LD_LIBRARY_PATH: join(folder, 'al2023', 'lib'),
    FONTCONFIG_PATH: join(folder, 'fonts'),
  };
  const args = ['--font-render-hinting=none', '--disable-gpu'];
  return chromium.launch({ executablePath: join(folder, 'chromium'), env, args, ...options });
}

/** On a new machine several test files do this at once: each unpacks for itself, and the first to be done counts. */
async function unpackBrowser() {
  await mkdir(dirname(folder), { recursive: true });
  const own = await mkdtemp(`${folder}-`);
  const unpack = "import('@sparticuz/chromium').then((bundled) => bundled.default.executablePath())";
  // Told that it runs in a bare cloud function, the package also unpacks libraries and fonts.
  const env = { ...process.env, TMPDIR: own, AWS_LAMBDA_JS_RUNTIME: 'nodejs20.x' };
  await promisify(execFile)(process.execPath, ['-e', unpack], { cwd: dirname(folder), env });
  const fonts = join(own, 'fonts', 'fonts.conf');
  await writeFile(fonts, (await readFile(fonts, 'utf8')).replaceAll('/tmp/', `${folder}/`));
  await rename(own, folder).catch((error) => {
    if (!existsSync(folder)) throw error;
    return rm(own, { recursive: true });
  });
}
