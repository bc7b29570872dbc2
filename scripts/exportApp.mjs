import { spawn } from 'node:child_process';
import { dateBuild, lastChange } from './builds.mjs';

/** Lets Expo build the app into a folder, with these options. Says what is wrong if it can't, and returns whether it could. */
export const exportApp = (folder, options, env) =>
  new Promise((resolve) => {
    const time = lastChange();
    const output = [];
    const expo = spawn(process.execPath, ['node_modules/expo/bin/cli', 'export', ...options, '--output-dir', folder], {
      env: { ...process.env, ...env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    });
    expo.stdout.on('data', (chunk) => output.push(chunk));
    expo.stderr.on('data', (chunk) => output.push(chunk));
    expo.on('exit', (code) => {
      if (code === 0) dateBuild(folder, time);
      else console.error(`${folder} can't be built:\n${Buffer.concat(output)}`);
      resolve(code === 0);
    });
  });
