import './checkNode.mjs';
import './setUp.mjs';
import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { setTimeout } from 'node:timers/promises';

/** Says in one line what is wrong and stops. */
function stop(message) {
  console.error(message);
  process.exit(1);
}

const port = Number(process.env.PORT || 4000);
if (!(port > 0 && port < 65_536)) stop(`PORT=${process.env.PORT} is no port. Choose one: PORT=4100 npm start`);
// It needs packages, which an import at the top would look for before they are installed.
const { createPreview } = await import('../preview/server.mjs');

const bundlerPort = await freePort();
const { server, build } = createPreview({ bundlerPort });
server.on('error', (error) => {
  if (error.code === 'EADDRINUSE')
    stop(`Port ${port} is taken. Stop what uses it, or choose another: PORT=${port + 1} npm start`);
  stop(`The preview can't start: ${error.message}`);
});
server.listen(port, async () => {
  const bundler = spawn(process.execPath, ['node_modules/expo/bin/cli', 'start', '--port', String(bundlerPort)], {
    env: {
      ...process.env,
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      // Else it downloads a debugger for phones, offline or not.
      EXPO_UNSTABLE_HEADLESS: '1',
      STAND_IN_ORIGIN: `http://localhost:${port}`,
    },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  // The bundler names an address of its own, and a router that the app doesn't have.
  const say = (chunk) => process.stdout.write(`${chunk}`.replace(/^(Waiting on http|Using src\/app).*\n+/gm, ''));
  bundler.stderr.on('data', say);
  // It has said itself why it failed.
  bundler.on('exit', (code) => (code ? process.exit(code) : stop('The bundler stopped.')));
  process.on('exit', () => bundler.kill());
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(0));

  while (!(await fetch(`http://127.0.0.1:${bundlerPort}/status`).catch(() => undefined))) await setTimeout(200);
  // The first page should not have to wait for what can be made now.
  for (const look of ['ios', 'android']) build(look);
  console.log(`Velmora runs at http://localhost:${port}`);
  bundler.stdout.on('data', say);
});

function freePort() {
  return new Promise((resolve) => {
    const probe = createServer().listen(0, () => {
      const { port: free } = probe.address();
      probe.close(() => resolve(free));
    });
  });
}
