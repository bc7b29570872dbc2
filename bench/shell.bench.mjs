/*
 * Presses groups of targets one after the other in a newly opened app and keeps the slowest answer
 * of each group. Three rounds for each look give three such numbers per group, whose median
 * becomes the row. The groups build on each other: each starts where the one before has left the
 * app, so their order in the objects below is part of the measurement.
 */
import { median } from './median.mjs';
import { notePresses, timePress } from './pressTimes.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const ROUNDS = 3;

/** How long a tap in the shell waits for its answer: the next picture, drawn when all its work is done. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const slowest = {};
    for (let round = 0; round < ROUNDS; round += 1) {
      const page = await openShell(look);
      for (const [what, taps] of Object.entries(look === 'ios' ? iosTaps(page) : androidTaps(page))) {
        const answers = [];
        for (const tap of taps) answers.push(await timePress(page, tap));
        // Answers of 30, 70 and 40 ms count as 70: one slow step is not hidden by quick ones.
        slowest[what] = [...(slowest[what] ?? []), Math.max(...answers)];
      }
    }
    for (const [what, times] of Object.entries(slowest)) {
      // A dialog has more to draw than a page's first picture.
      const limit = what === 'switching roles' ? 80 : 50;
      rows.push({ what: `${what} (${look})`, value: median(times), limit, unit: 'ms' });
    }
  }
  return rows;
}

/**
 * The notes start only after the role is chosen, and must start before timePress, which empties
 * the list they create.
 */
async function openShell(look) {
  const { page } = await openSlowPhone(look, { as: 'several roles in two districts' });
  await page.getByRole('button', { name: 'Select' }).first().click();
  await notePresses(page);
  return page;
}

const button = (page, name) => page.getByRole('button', { name, exact: true }).last();

/**
 * Locators are looked up when they are pressed, so a target can be listed here before it is on the
 * page.
 */
function iosTaps(page) {
  const tab = (name) => page.getByRole('tab', { name });
  return {
    'switching tabs': [tab('Tasks'), tab('Notifications'), tab('Home'), tab('Tasks')],
    'opening the menu': [button(page, 'More')],
    'switching roles': [
      button(page, 'Switch Role'),
      page.getByRole('option', { name: 'Employee' }),
      button(page, 'Done'),
    ],
  };
}

function androidTaps(page) {
  const menu = button(page, 'Menu');
  return {
    'opening the menu': [menu],
    'opening a page': [button(page, 'People')],
    'switching roles': [menu, button(page, 'Switch Role'), page.getByRole('radio', { name: 'Employee' })],
  };
}
