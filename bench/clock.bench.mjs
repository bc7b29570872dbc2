/*
 * Measures the clock page in three states, one after the other: before clocking in, at work, and
 * after leaving it. The order matters, as each step goes on from the screen where the last one
 * ended. A counter put around the browser's geolocation and the script time from the devtools
 * protocol supply the figures for the last two; watch reads both twice and gives the difference.
 */
import { median } from './median.mjs';
import { notePresses, timePress } from './pressTimes.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const ROUNDS = 3;
const SECONDS = 5;

/** The clock: how long a press waits for its answer, and what the page costs the battery while it stays open. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const { page } = await openSlowPhone(look, { as: 'employee' });
    await page.context().grantPermissions(['geolocation']);
    await page.context().setGeolocation({ latitude: 44.9, longitude: -93.2 });
    // Comes before the clock is opened, so that its first reading already goes through the
    // counter.
    await countReadings(page);
    await openClock(page, look);

    await notePresses(page);
    const answers = [];
    while (answers.length < ROUNDS) answers.push(await pressClockIn(page));
    rows.push({ what: `pressing "Clock In" (${look})`, value: median(answers), limit: 100, unit: 'ms' });

    await clockIn(page);
    const { readings, busyMs } = await watch(page);
    rows.push(
      // Two and a half seconds lie between them.
      { what: `readings of the position in ${SECONDS} s (${look})`, value: readings, limit: 3, unit: '' },
      { what: `a second at work (${look})`, value: busyMs / SECONDS, limit: 50, unit: 'ms' },
    );

    await leave(page, look);
    const left = await watch(page);
    rows.push({ what: `readings once the clock is left (${look})`, value: left.readings, limit: 0, unit: '' });
  }
  return rows;
}

const button = (page, name) => page.getByRole('button', { name, exact: true }).last();

const countReadings = (page) =>
  page.evaluate(() => {
    const { geolocation } = navigator;
    // Bound to its object, because the browser's own method throws when it is called without it.
    const read = geolocation.getCurrentPosition.bind(geolocation);
    globalThis.readings = 0;
    geolocation.getCurrentPosition = (...args) => {
      globalThis.readings += 1;
      read(...args);
    };
  });

async function openClock(page, look) {
  if (look === 'ios') await page.getByRole('tab', { name: 'Time clock' }).click();
  else {
    await button(page, 'Menu').click();
    await button(page, 'Time clock').click();
  }
  await button(page, 'Clock In').waitFor();
}

async function leave(page, look) {
  if (look === 'ios') return page.getByRole('tab', { name: 'Schedule' }).click();
  await button(page, 'Menu').click();
  await button(page, 'My Schedule').click();
}

async function pressClockIn(page) {
  const time = await timePress(page, button(page, 'Clock In'));
  // Goes back without choosing anything, so that the next round, and clockIn after the last one,
  // find the button again.
  await button(page, 'Back').click();
  return time;
}

async function clockIn(page) {
  await page.waitForTimeout(500);
  // The first press leads to the choice of work; the second, after "Bus supervision", confirms it.
  await button(page, 'Clock In').click();
  await button(page, 'Bus supervision').click();
  await button(page, 'Clock In').click();
  await page.getByText('Clocked In').waitFor();
  await page.waitForTimeout(1500);
}

/** What happens while nobody touches the phone. */
async function watch(page) {
  const devtools = await page.context().newCDPSession(page);
  // Time that other programs take doesn't count.
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
  // Both figures only grow, so it takes the difference of two reads to know what a stretch of time
  // cost. ScriptDuration comes in seconds: 0.2 more makes 200 ms, which over 5 s is 40 ms for each
  // second.
  const read = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    const { value } = metrics.find(({ name }) => name === 'ScriptDuration');
    return { busyMs: value * 1000, readings: await page.evaluate(() => globalThis.readings) };
  };
  // A second to settle, so that what the step before set off weighs less on the figures.
  await page.waitForTimeout(1000);
  const before = await read();
  await page.waitForTimeout(SECONDS * 1000);
  const after = await read();
  await devtools.detach();
  return { busyMs: after.busyMs - before.busyMs, readings: after.readings - before.readings };
}
