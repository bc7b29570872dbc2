import { openSlowPhone } from './slowPhone.mjs';

/** How long a tap in the shell waits for its answer: the next picture, drawn when all its work is done. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const { page } = await openSlowPhone(look, { as: 'several roles in two districts' });
    await page.getByRole('button', { name: 'Select' }).first().click();
    await page.evaluate(() => {
      globalThis.answers = [];
      const note = (entries) => globalThis.answers.push(...entries.getEntries().map(({ duration }) => duration));
      new PerformanceObserver(note).observe({ type: 'event', durationThreshold: 16 });
    });
    for (const [what, taps] of Object.entries(look === 'ios' ? iosTaps(page) : androidTaps(page))) {
      let slowest = 0;
      for (const tap of taps) slowest = Math.max(slowest, await time(page, tap));
      rows.push({ what: `${what} (${look})`, value: slowest, limit: 100, unit: 'ms' });
    }
  }
  return rows;
}

async function time(page, tap) {
  // What the tap before has opened comes to rest.
  await page.waitForTimeout(1500);
  await page.evaluate(() => globalThis.answers.splice(0));
  await tap();
  await page.waitForTimeout(500);
  return page.evaluate(() => Math.max(0, ...globalThis.answers));
}

const button = (page, name) => page.getByRole('button', { name, exact: true }).last();

function iosTaps(page) {
  const tab = (name) => () => page.getByRole('tab', { name }).click();
  return {
    'switching tabs': [tab('Tasks'), tab('Notifications'), tab('Home'), tab('Tasks')],
    'opening the menu': [() => button(page, 'More').click()],
    'switching roles': [
      () => button(page, 'Switch Role').click(),
      () => page.getByRole('option', { name: 'Employee' }).click(),
      () => button(page, 'Done').click(),
    ],
  };
}

function androidTaps(page) {
  const openMenu = () => button(page, 'Menu').click();
  return {
    'opening the menu': [openMenu],
    'opening a page': [() => button(page, 'People').click()],
    'switching roles': [
      openMenu,
      () => button(page, 'Switch Role').click(),
      () => page.getByRole('radio', { name: 'Employee' }).click(),
    ],
  };
}
