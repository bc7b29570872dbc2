import { changeAnswers } from './changeAnswers.mjs';
import { median } from './median.mjs';
import { scroll } from './scroll.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const ROUNDS = 5;

/** The list of available jobs, with as many as a large district has on its worst day. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const { page } = await openSlowPhone(look, { as: 'substitute' });
    const search = await multiplyJobs(page);
    const lost = { 20: [], 2000: [] };
    const firstRows = [];
    for (let round = 0; round < ROUNDS; round += 1) {
      await search(20);
      lost[20].push(await scroll(page));
      firstRows.push(await search(2000));
      lost[2000].push(await scroll(page));
    }
    rows.push(
      { what: `the first of 2,000 jobs (${look})`, value: average(firstRows), limit: 500, unit: 'ms' },
      { what: `a letter in their search (${look})`, value: average(await type(page)), limit: 50, unit: 'ms' },
      // As many as in a list of 20 jobs, of which two runs differ by a frame.
      {
        what: `scrolling them for a second (${look})`,
        value: median(lost[2000]),
        limit: median(lost[20]) + 1,
        unit: 'frames lost',
      },
    );
  }
  return rows;
}

const average = (values) => values.reduce((sum, value) => sum + value, 0) / values.length;

/** Gives what searches for so many jobs, of five days each, and tells how long after the answer the first one stands. */
async function multiplyJobs(page) {
  let count = 0;
  await changeAnswers(page, 'SubJobSearch', ({ vacancy: { subJobSearch } }) => {
    const found = subJobSearch.results;
    subJobSearch.results = Array.from({ length: count }, (_, index) => {
      const { vacancy, ...job } = found[index % found.length];
      const details = [1, 2, 3, 4, 5].map((day) => ({ ...vacancy.details[0], id: `${index}.${day}` }));
      const position = { ...vacancy.position, title: `Teacher of ${count}` };
      return { ...job, vacancy: { ...vacancy, id: `${index}`, details, position } };
    });
  });

  return async (wanted) => {
    count = wanted;
    const time = await page.evaluate(async (title) => {
      const { store } = globalThis.velmora;
      const { filters } = store.getState().availJobFilters;
      const preferences = filters.preferences ? null : 'SHOW_ALL';
      store.dispatch({ type: 'UPDATE_AVAIL_JOB_FILTERS', payload: { ...filters, preferences } });
      const isShown = () =>
        [...document.querySelectorAll('[role=button]')].some((row) => row.textContent.includes(title));
      while (!isShown()) await new Promise(requestAnimationFrame);
      return performance.now() - globalThis.answeredAt;
    }, `Teacher of ${count}`);
    // What follows the first rows.
    await page.waitForTimeout(2000);
    return time;
  };
}

/** From each key to the frame that shows its letter. */
async function type(page) {
  await page.evaluate(() => {
    globalThis.letters = [];
    const note = ({ timeStamp }) =>
      requestAnimationFrame(() => setTimeout(() => globalThis.letters.push(performance.now() - timeStamp)));
    addEventListener('keydown', note, { capture: true });
  });
  await page.getByPlaceholder('Search').click();
  for (const letter of 'teacherofmathematics') {
    await page.keyboard.press(letter);
    await page.waitForTimeout(250);
  }
  return page.evaluate(() => globalThis.letters);
}
