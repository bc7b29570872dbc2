/*
 * Exports the app once for both phone platforms and adds up the sizes of the files that result.
 * The export blocks until it is done, so the folders are complete when they are read; if it fails,
 * it throws and no rows are given.
 */
import { execFileSync } from 'node:child_process';
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';

const folder = 'dist/sizes';

/** What the phone's engine reads of the app: each megabyte is downloaded, stored and looked through. */
export async function measure() {
  execFileSync(
    process.execPath,
    ['node_modules/expo/bin/cli', 'export', '--platform', 'ios', '--platform', 'android', '--output-dir', folder],
    { env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }, stdio: 'pipe' },
  );
  const bytecode = ['ios', 'android'].map((platform) => ({
    what: `bytecode (${platform})`,
    value: megabytesIn(join(folder, '_expo/static/js', platform)),
    limit: 10.5,
    unit: 'MB',
  }));
  const assets = {
    what: 'fonts, pictures and sounds',
    value: megabytesIn(join(folder, 'assets')),
    limit: 0.3,
    unit: 'MB',
  };
  return [...bytecode, assets];
}

/**
 * Adds up the direct entries without going into subfolders. A megabyte is a million bytes here:
 * 10,500,000 bytes give 10.5.
 */
const megabytesIn = (path) =>
  readdirSync(path).reduce((sum, name) => sum + statSync(join(path, name)).size, 0) / 1_000_000;
