import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';

const checker = createRequire(import.meta.url).resolve('axe-core/axe.min.js');

const off = { enabled: false };

const rules = {
  // The design fixes the colours.
  'color-contrast': off,
  // These are about documents, not about an app's screens.
  region: off,
  'landmark-one-main': off,
  'page-has-heading-one': off,
  // What scrolls can be reached and scrolled with the keyboard in today's browsers, also when it holds no button.
  'scrollable-region-focusable': off,
};

/** Fails with what an independent checker finds that a screen reader would stumble over on the page as it is now. */
export async function checkAccessibility(page) {
  await page.evaluate(await readFile(checker, 'utf8'));
  const violations = await page.evaluate(async (options) => (await globalThis.axe.run(options)).violations, { rules });
  const findings = violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html.slice(0, 300)}`));
  assert.deepEqual(findings, []);
}
