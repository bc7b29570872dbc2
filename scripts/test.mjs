import './checkNode.mjs';
import './setUp.mjs';
import { spawn } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { availableParallelism, totalmem } from 'node:os';
import { stripVTControlCharacters } from 'node:util';

// Named one by one, since not every Node.js takes a folder, nor every one a pattern.
const testsIn = (folder) =>
  readdirSync(folder)
    .filter((name) => name.endsWith('.test.mjs'))
    .map((name) => `${folder}/${name}`);

const processors = availableParallelism();
const gigabytes = Math.min(totalmem(), process.constrainedMemory() || Infinity) / 2 ** 30;
/** As many processes at once as memory allows: the largest take 2 GB, and a computer that swaps is late for everything. */
const limit = (count) => Math.max(1, Math.min(count, Math.floor(gigabytes / 2)));

// By itself Jest leaves a small computer half idle.
const workers = `--maxWorkers=${limit(Math.max(2, processors - 1))}`;
// Each file has a browser and a server to itself, which rest most of the time: one for each processor, not one less.
const browsers = `--test-concurrency=${limit(processors)}`;
const phones = `--test-concurrency=${limit(processors - 1)}`;

/** Everything that a change must pass. What fails prints its own output; the rest stays quiet. */
const steps = [
  [['operations and contract', 'node', 'scripts/generate.mjs']],
  // Seconds, and what they find would fail half of the tests. "--pretty" shows the line that a type error is about.
  [
    ['types, iOS look', 'tsc', '--pretty', '-p', 'tsconfig.ios.json'],
    ['types, Android look', 'tsc', '--pretty', '-p', 'tsconfig.android.json'],
    ['lint and floors', 'biome', 'check'],
  ],
  [['logic and screens', 'jest', workers]],
  [
    ['browser build', 'node', 'scripts/buildBrowser.mjs'],
    ['phone bundles', 'node', 'scripts/buildPhones.mjs'],
  ],
  [
    ['browser tests', 'node', '--test', browsers, ...testsIn('e2e')],
    ['phone tests', 'node', '--test', phones, ...testsIn('native')],
  ],
];

const plain = (text) => (process.stdout.isTTY ? text : stripVTControlCharacters(text));

const run = ([name, command, ...args]) =>
  new Promise((resolve) => {
    const started = Date.now();
    const output = [];
    const child = spawn(command, args, { env: { ...process.env, FORCE_COLOR: process.stdout.isTTY ? '1' : '0' } });
    child.stdout.on('data', (chunk) => output.push(chunk));
    child.stderr.on('data', (chunk) => output.push(chunk));
    child.on('exit', (code) => {
      const text = plain(Buffer.concat(output).toString());
      const seconds = Math.round((Date.now() - started) / 1000);
      const summary = text.match(/^(Tests: .*|[ℹ#] (tests|pass|fail) .*)$/gm)?.join('  ') ?? '';
      console.log(`${code === 0 ? 'ok    ' : 'FAILED'} ${name} (${seconds} s) ${summary}`);
      if (code !== 0) console.log(text);
      resolve(code === 0);
    });
  });

let passed = true;
for (const together of steps) {
  passed = (await Promise.all(together.map(run))).every(Boolean) && passed;
  if (!passed) break;
}
process.exit(passed ? 0 : 1);
