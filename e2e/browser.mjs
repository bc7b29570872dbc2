import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright-core';

/**
 * Starts the browser that comes with the dependencies. Told that it runs in a bare cloud function, the
 * package also unpacks the libraries and fonts that the browser needs, so no system package is called for.
 */
export async function launchBrowser(options = {}) {
  const before = { ...process.env };
  process.env.AWS_LAMBDA_JS_RUNTIME = 'nodejs20.x';
  const { default: bundled } = await import('@sparticuz/chromium');
  const executablePath = await bundled.executablePath();
  process.env = before;
  const env = {
    ...before,
    LD_LIBRARY_PATH: join(tmpdir(), 'al2023', 'lib'),
    FONTCONFIG_PATH: join(tmpdir(), 'fonts'),
  };
  return chromium.launch({ executablePath, env, args: ['--font-render-hinting=none', '--disable-gpu'], ...options });
}
