/*
 * Starts the preview with npm start on port 4099, picks the first localhost address out of its
 * output and opens it in a browser. Then it waits in the frame of each look for a field with the
 * placeholder Email.
 */
import { spawn } from 'node:child_process';
import { launchBrowser } from '../e2e/browser.mjs';

/** Starts the preview as a newcomer would, and sees whether both phones come up on its page. */
const preview = spawn('npm', ['start'], { detached: true, env: { ...process.env, PORT: '4099' } });
const stop = (message, code) => {
  console.log(message);
  // The preview was spawned detached, so it leads a process group of its own. The negative pid
  // signals that whole group; npm's pid alone could leave the servers beneath it running.
  if (preview.exitCode === null) process.kill(-preview.pid);
  process.exit(code);
};

const started = Date.now();
const address = await new Promise((resolve) => {
  let output = '';
  preview.stderr.on('data', (chunk) => {
    output += chunk;
  });
  preview.stdout.on('data', (chunk) => {
    output += chunk;
    const found = output.match(/http:\/\/localhost:\d+/);
    if (!found) return;
    clearTimeout(limit);
    resolve(found[0]);
  });
  preview.on('exit', () => stop(`The preview did not start:\n${output}`, 1));
  const limit = setTimeout(() => stop(`The preview printed no address within a minute:\n${output}`, 1), 60_000);
});
const seconds = Math.round((Date.now() - started) / 1000);

const browser = await launchBrowser();
const page = await browser.newPage();
page.setDefaultTimeout(180_000);
await page.goto(address, { waitUntil: 'commit' });
for (const look of ['iOS look', 'Android look']) {
  await page.frameLocator(`[title="${look}"]`).getByPlaceholder('Email').waitFor();
}
await browser.close();
stop(`ok     npm start (${seconds} s to its address, both looks on the page)`, 0);
