import { readdirSync, readFileSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
const settings = ['app.config.ts', 'babel.config.js', 'metro.config.js', 'package-lock.json'];

/** When the app was last changed, in whole seconds. */
export function lastChange() {
  const sources = readdirSync(join(root, 'src'), { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile() && !/\.test\.tsx?$/.test(entry.name))
    .map(({ parentPath, name }) => join(parentPath, name));
  const files = [...sources, ...['index.ts', ...settings].map((name) => join(root, name))];
  return files.reduce((last, file) => Math.max(last, Math.ceil(statSync(file).mtimeMs / 1000)), 0);
}

/** A build is as old as what it was made from: what changes meanwhile isn't in it. */
export const dateBuild = (folder, time) => utimesSync(join(root, folder), time, time);

/** Stops a test that would run another app than the one that stands here. */
export function needBuild(folder, script) {
  const build = statSync(join(root, folder), { throwIfNoEntry: false });
  if (build && build.mtimeMs / 1000 >= lastChange()) return;
  console.error(`${folder} is ${build ? 'older than the app' : 'missing'}: run "node scripts/${script}" first.`);
  process.exit(1);
}

/** Has the browser compile a script as a whole while it comes in, and not one function after the other when it runs. */
export const compileAhead = (file) =>
  writeFileSync(file, `//# allFunctionsCalledOnLoad\n${readFileSync(file, 'utf8')}`);
