import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';

// Imported by what a newcomer starts, before anything that needs a package.
const root = new URL('..', import.meta.url);

const readPackages = (file) => {
  try {
    return JSON.parse(readFileSync(new URL(file, root), 'utf8')).packages;
  } catch {
    return {};
  }
};

const { '': _, ...wanted } = readPackages('package-lock.json');
/** As npm notes it when all is installed. What is made for other computers is left out. */
const installed = readPackages('node_modules/.package-lock.json');
const isInstalled = ([path, { version, optional }]) =>
  installed[path] ? installed[path].version === version : optional;

if (!Object.entries(wanted).every(isInstalled)) {
  console.log('Packages are missing or out of date: running npm ci first.');
  const { status } = spawnSync('npm', ['ci'], { cwd: root, stdio: 'inherit' });
  if (status !== 0) process.exit(1);
}
