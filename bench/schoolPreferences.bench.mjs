/*
 * Puts 800 schools into the district answer, walks through the app's own buttons to one district's
 * list and measures it in each look. Three numbers come out: the time from the answer to the first
 * row, the wait of five presses, and the requests that follow those presses. The changed answer
 * has to be set up before the page that asks for it is opened.
 */
import { changeAnswers } from './changeAnswers.mjs';
import { median } from './median.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const SCHOOLS = 800;
const MARKS = 5;

/** The schools of a very large district, of which some become favourites one after the other. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const { page } = await openSlowPhone(look, { as: 'substitute' });
    // A string has to match the whole name, so "Add" does not find "Add School 3 of ..."; a
    // pattern is matched as it stands.
    const button = (name) => page.getByRole('button', { name, exact: typeof name === 'string' });
    await changeAnswers(page, 'GetLocationGroups', ({ locationGroup: { all } }) => {
      for (const group of all) {
        // Each group needs at least one location to take the type name from; an empty group would
        // throw here.
        const { __typename } = group.locations[0];
        // Three groups would get 266.67 each, which Array.from cuts to 266, so the total can fall
        // slightly below 800.
        const count = SCHOOLS / all.length;
        group.locations = Array.from({ length: count }, (_, index) => ({
          __typename,
          id: `${group.id}${index}`,
          name: `School ${index} of ${group.name}`,
        }));
      }
    });
    let readings = 0;
    page.on('request', (request) => {
      // The list beneath, where it is still open, asks for all districts.
      if (/GetSubPreferences.*"orgId"/s.test(request.postData() ?? '')) readings += 1;
    });

    await button(look === 'ios' ? 'More' : 'Menu')
      .last()
      .click();
    await button('School Preferences').click();
    await button('Edit').click();
    await button('Add').click();
    await button(/^District/).click();
    const district = 'Cedar Valley School District';
    if (look === 'ios') {
      await page.getByRole('option', { name: district }).click();
      await button('Done').last().click();
    } else await page.getByRole('radio', { name: district }).click();
    const first = button(/^Add School/).first();
    await first.waitFor();
    // Counted from the answer, so the taps and the network before it are left out.
    const time = await page.evaluate(() => performance.now() - globalThis.answeredAt);
    // What follows the first rows.
    await page.waitForTimeout(2000);

    // Opening the page may have asked already; only what follows the marks counts. The three
    // seconds after the marks let late requests in before the number is read.
    readings = 0;
    const times = await mark(page);
    await page.waitForTimeout(3000);
    rows.push(
      { what: `the first of ${SCHOOLS} schools (${look})`, value: time, limit: 500, unit: 'ms' },
      { what: `marking one of them (${look})`, value: median(times), limit: 50, unit: 'ms' },
      { what: `reading again after ${MARKS} marks (${look})`, value: readings, limit: 1, unit: 'times' },
    );
  }
  return rows;
}

/** How long each press waits for the next picture, which shows its mark. */
async function mark(page) {
  await page.evaluate(() => {
    globalThis.answers = [];
    const note = (entries) => globalThis.answers.push(...entries.getEntries().map(({ duration }) => duration));
    new PerformanceObserver(note).observe({ type: 'event', durationThreshold: 16 });
  });
  const buttons = (await page.getByRole('button', { name: /^Add School/ }).all()).slice(0, MARKS);
  // These locators look their button up again by position at each use, so all places are read
  // before the first press can change a name or the order.
  const places = await Promise.all(buttons.map((button) => button.boundingBox()));
  const times = [];
  for (const { x, y, width, height } of places) {
    await page.mouse.move(x + width / 2, y + height / 2);
    await page.mouse.down();
    // As long as a finger rests: the mark comes with its release.
    await page.waitForTimeout(100);
    // Drops what the finger's landing was noted for, so that only the release is measured. Events
    // shorter than 16 ms are not reported, and a press without entries counts as 0.
    await page.evaluate(() => globalThis.answers.splice(0));
    await page.mouse.up();
    await page.waitForTimeout(300);
    times.push(await page.evaluate(() => Math.max(0, ...globalThis.answers)));
  }
  return times;
}
