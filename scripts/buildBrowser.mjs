import { spawn } from 'node:child_process';

/** Builds the app for the browser in both looks, into dist/ios and dist/android. */
const build = (look) =>
  new Promise((resolve) => {
    const output = [];
    const expo = spawn(
      process.execPath,
      ['node_modules/expo/bin/cli', 'export', '-p', 'web', '--output-dir', `dist/${look}`],
      {
        env: { ...process.env, APP_LOOK: look, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
      },
    );
    expo.stdout.on('data', (chunk) => output.push(chunk));
    expo.stderr.on('data', (chunk) => output.push(chunk));
    expo.on('exit', (code) => {
      if (code !== 0) console.error(`The ${look} look can't be built:\n${Buffer.concat(output)}`);
      resolve(code === 0);
    });
  });

const built = await Promise.all(['ios', 'android'].map(build));
process.exit(built.every(Boolean) ? 0 : 1);
