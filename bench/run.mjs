import { readdirSync } from 'node:fs';

/** None takes half as long: one that hangs must not keep the others waiting. */
const MINUTES = 10;
const inTime = (measured) =>
  Promise.race([
    measured,
    new Promise((_, reject) => {
      setTimeout(reject, MINUTES * 60_000, new Error(`Not done after ${MINUTES} minutes`)).unref();
    }),
  ]);

// Runs every *.bench.mjs of this folder. Each gives rows of { what, value, limit, unit }, measured in the browser
// build with the processor slowed to that of an old phone.
const files = readdirSync(import.meta.dirname).filter((name) => name.endsWith('.bench.mjs'));
let holds = true;
for (const file of files) {
  try {
    const { measure } = await import(`./${file}`);
    for (const { what, value, limit, unit } of await inTime(measure())) {
      const isMet = value <= limit;
      holds &&= isMet;
      const columns = [
        what.padEnd(44),
        `${value.toFixed(2)} ${unit}`.padStart(12),
        `limit ${limit} ${unit}`.padStart(18),
      ];
      console.log(isMet ? 'ok    ' : 'BROKEN', ...columns);
    }
  } catch (error) {
    holds = false;
    console.log('FAILED', file, error);
  }
}
process.exit(holds ? 0 : 1);
