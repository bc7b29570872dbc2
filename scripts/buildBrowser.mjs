import { readFileSync, writeFileSync } from 'node:fs';
import { exportApp } from './exportApp.mjs';

/** Builds the app for the browser in one look, into dist/ios or dist/android. */
async function build(look) {
  const folder = `dist/${look}`;
  if (!(await exportApp(`The ${look} look`, ['-p', 'web', '--output-dir', folder], { APP_LOOK: look }))) return false;
  // Expo has the page wait for the code that only later pages share.
  const page = readFileSync(`${folder}/index.html`, 'utf8');
  const later = page.replace(
    /<script src="([^"]*__common-[^"]*)" defer><\/script>/,
    '<link rel="prefetch" href="$1" />',
  );
  if (later === page) throw new Error('Expo has divided the code in another way');
  writeFileSync(`${folder}/index.html`, later);
  return true;
}

// In turns: the second finds nearly all of its modules made.
process.exit((await build('ios')) && (await build('android')) ? 0 : 1);
