import { readFileSync, writeFileSync } from 'node:fs';
import { compileAhead } from './builds.mjs';
import { exportApp } from './exportApp.mjs';

/** Builds the app for the browser in one look, into dist/ios or dist/android. */
async function build(look) {
  const folder = `dist/${look}`;
  if (!(await exportApp(folder, ['-p', 'web'], { APP_LOOK: look }))) return false;
  const page = readFileSync(`${folder}/index.html`, 'utf8');
  for (const [, script] of page.matchAll(/<script src="([^"]*)"/g)) compileAhead(folder + script);
  // Expo has the page wait for the code that only later pages share.
  const later = page.replace(/<script src="([^"]*__common-[^"]*)" defer><\/script>/, '<link rel="later" href="$1" />');
  if (later === page) throw new Error('Expo has divided the code in another way');
  writeFileSync(`${folder}/index.html`, later);
  return true;
}

// In turns: the second finds nearly all of its modules made.
process.exit((await build('ios')) && (await build('android')) ? 0 : 1);
