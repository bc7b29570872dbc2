/*
 * Compares a day with 500 assignments to verify with a day of 20, in both looks. One phone per
 * look stays open, and the function that openSummary returns opens the day, times its first row,
 * scrolls and goes back, so that it can be called again. The number of assignments reaches the
 * changed server answer through a variable both share, which is why it is set before the day is
 * clicked.
 */
import { changeAnswers } from './changeAnswers.mjs';
import { median } from './median.mjs';
import { scroll } from './scroll.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const ROUNDS = 5;

/** A day of a large district, on which hundreds of substitutes have worked, and one of a small district. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const openDay = await openSummary(look);
    const firstRows = [];
    const lost = { 20: [], 500: [] };
    for (let round = 0; round < ROUNDS; round += 1) {
      // The two sizes take turns within a round, so a machine that slows down during the run
      // affects both alike.
      for (const count of [20, 500]) {
        const day = await openDay(count);
        if (count === 500) firstRows.push(day.firstRow);
        lost[count].push(day.lost);
      }
    }
    // The first limit is fixed, the second relative: if 20 assignments lose a median of 3 frames,
    // 500 may lose 4.
    rows.push(
      { what: `500 assignments to verify (${look})`, value: median(firstRows), limit: 200, unit: 'ms' },
      {
        what: `scrolling them for a second (${look})`,
        value: median(lost[500]),
        limit: median(lost[20]) + 1,
        unit: 'frames lost',
      },
    );
  }
  return rows;
}

/** Gives what opens a day with so many assignments, measures it, and goes back. */
async function openSummary(look) {
  const { page } = await openSlowPhone(look, { as: 'administrator' });
  const button = (name) => page.getByRole('button', { name, exact: typeof name === 'string' });
  let count = 0;
  await changeAnswers(page, 'GetVacancyDetails', ({ vacancy }) => {
    const [day] = vacancy.getAssignmentsForVerify;
    // Copies the day's first assignment as often as wanted. Each copy gets its index as id, since
    // equal ids would make the rows indistinguishable. `count` is read when the answer comes, not
    // when this callback is handed over.
    vacancy.getAssignmentsForVerify = Array.from({ length: count }, (_, index) => ({ ...day, id: `${index}` }));
  });
  if (look === 'ios') {
    await page.getByRole('tab', { name: 'Tasks' }).click();
    await button('Verify sub assignments').click();
  } else {
    await button('Menu').click();
    await button('Absence & Vacancy').click();
    await button('Verify').click();
  }
  return async (wanted) => {
    count = wanted;
    const days = button(/Verified$/);
    await days.first().waitFor();
    // What came before has come to rest. The last day has something to verify.
    await page.waitForTimeout(1500);
    // A time left from the round before would let the loop below end too early and spoil the
    // measurement.
    await page.evaluate(() => {
      globalThis.answeredAt = undefined;
    });
    await days.last().click();
    const firstRow = await page.evaluate(async () => {
      const isShown = () =>
        [...document.querySelectorAll('[role=button]')].some((row) => /Acct: /.test(row.textContent));
      // Looks once per frame until the answer has been noted and a row with an account is in the
      // page. The result therefore runs from the answer, not from the click, and is exact to about
      // a frame.
      while (!globalThis.answeredAt || !isShown()) await new Promise(requestAnimationFrame);
      return performance.now() - globalThis.answeredAt;
    });
    await page.waitForTimeout(1500);
    const lost = await scroll(page);
    // Back to the list of days, where the next call looks for its buttons.
    await (look === 'ios' ? button('Back').click() : page.keyboard.press('Escape'));
    return { firstRow, lost };
  };
}
