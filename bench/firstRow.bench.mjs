/*
 * Starts the app nine times with prompt answers and nine times with a delay of a second, in turn,
 * for each look. The extra time tells how many answers the page waits for one after another: those
 * asked for together cost one delay between them, those that need each other's result cost one
 * each.
 */
import { median } from './median.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const STARTS = 9;
const LATE_MS = 1000;

/**
 * How long people who signed in some day before wait for the first row of their list, and what is fetched until then.
 * Nothing of the app is on the phone yet.
 */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const { page, address } = await openSlowPhone(look, { as: 'substitute' });
    const devtools = await page.context().newCDPSession(page);
    await page.waitForTimeout(3000);
    let bytes = 0;
    page.on('response', async (response) => {
      // A body that can't be read any more adds nothing instead of failing the run.
      if (/\.(js|ttf)$/.test(response.url())) bytes += (await response.body().catch(() => '')).length;
    });
    const start = async (delay) => {
      // Without this, later starts could take code and fonts from the cache and look faster than a
      // first one.
      await devtools.send('Network.clearBrowserCache');
      await fetch(`${address}/control`, { method: 'POST', body: JSON.stringify({ delay }) });
      bytes = 0;
      const begun = performance.now();
      await page.goto(`${address}/phone/${look}`);
      await page
        .getByText(/\d:\d\d [AP]M - /)
        .first()
        .waitFor();
      return { time: performance.now() - begun, bytes };
    };
    const at = [];
    const late = [];
    for (let round = 0; round < STARTS; round += 1) {
      at.push(await start(0));
      late.push(await start(LATE_MS));
    }
    const time = (starts) => median(starts.map((one) => one.time));
    // With medians of 1,400 ms and 2,600 ms the first value is 1,200 / 1,000 = 1.2, within the
    // limit of 1.5.
    rows.push(
      {
        what: `first row (${look}, ${Math.round(time(at))} ms): answers waited for in a row`,
        value: (time(late) - time(at)) / LATE_MS,
        limit: 1.5,
        unit: '',
      },
      {
        what: `code and fonts until then (${look})`,
        value: median(at.map((one) => one.bytes)) / 1e6,
        limit: 5.5,
        unit: 'MB',
      },
    );
  }
  return rows;
}
