/*
 * Compares a list of 20 check-ins with one of 5,000 in both looks, and times the arrival of the
 * last page. openReport has the server's answers rewritten and gives back a function that sets
 * their size and loads the list anew. addPage then brings the last rows, so it has to follow that
 * call and come before the long scroll. Its time runs from answeredAt, which changeAnswers keeps
 * in the page.
 */
import { changeAnswers } from './changeAnswers.mjs';
import { median } from './median.mjs';
import { scroll } from './scroll.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const ROUNDS = 5;
const MANY = 5000;
const PAGE = 100;

/** The check-ins of a very large district, when somebody has gone through all of them. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const { page } = await openSlowPhone(look, { as: 'administrator' });
    const show = await openReport(page, look);
    const lost = { few: [], many: [] };
    const added = [];
    for (let round = 0; round < ROUNDS; round += 1) {
      await show(20);
      lost.few.push(await scroll(page));
      // 4,900 rows come with the first answer; addPage brings the other 100.
      await show(MANY - PAGE);
      added.push(await addPage(page));
      lost.many.push(await scroll(page));
    }
    rows.push(
      { what: `the last ${PAGE} of ${MANY} check-ins (${look})`, value: median(added), limit: 300, unit: 'ms' },
      {
        what: `scrolling them for a second (${look})`,
        value: median(lost.many),
        limit: median(lost.few) + 1,
        unit: 'frames lost',
      },
    );
  }
  return rows;
}

const send = (page, name, payload) =>
  page.evaluate((action) => globalThis.velmora.store.dispatch(action), {
    type: `@admin-employee-check-in-list/${name}`,
    payload,
  });

/** Gives what shows a report of so many employees, each time of another day before today. */
async function openReport(page, look) {
  let count = 20;
  // Five rounds of two reports each reach day 10, so the dates stay within February.
  let day = 0;
  await changeAnswers(page, 'GetPagedCheckInReport', ({ checkInReport: { paged } }) => {
    const { results, offset } = paged;
    const copy = (index) => ({ ...results[index % results.length], employeeId: `${index}`, lastName: `No. ${index}` });
    const isFirst = offset === 0;
    // Only a first page of more than 100 has something to follow: 4,900 does, 20 doesn't, and the
    // page after it ends the list.
    paged.hasMoreData = isFirst && count > PAGE;
    // Later rows go on from the size of the first page: after 4,900 they are numbered 4900 to
    // 4999, so no employeeId occurs twice.
    paged.results = Array.from({ length: isFirst ? count : PAGE }, (_, index) => copy(isFirst ? index : count + index));
  });
  const press = (name) => page.getByRole('button', { name, exact: true }).last().click();
  await press(look === 'ios' ? 'More' : 'Menu');
  if (look === 'android') await press('Timesheets');
  await press('Employee Check-In');
  return async (wanted) => {
    count = wanted;
    day += 1;
    await page
      .getByText(/^No\. 0/)
      .first()
      .waitFor();
    await send(page, 'updateDate', `2027-02-${String(day).padStart(2, '0')}`);
    await send(page, 'resetList');
    // The list before has a "No. 0" too; without this pause the next wait could end on the old
    // row.
    await page.waitForTimeout(500);
    await page
      .getByText(/^No\. 0/)
      .first()
      .waitFor();
    // What follows the first rows.
    await page.waitForTimeout(2000);
  };
}

/** From the answer with the last page to the frame in which the list has grown by it. */
async function addPage(page) {
  const time = await page.evaluate(async () => {
    const list = [...document.querySelectorAll('div')].findLast(
      (element) => element.scrollHeight > element.clientHeight + 500 && getComputedStyle(element).overflowY === 'auto',
    );
    // Read before the dispatch, since the loop below ends only once the list is 1,000 pixels
    // taller than this.
    const { scrollHeight } = list;
    globalThis.velmora.store.dispatch({ type: '@admin-employee-check-in-list/requestMore' });
    while (list.scrollHeight < scrollHeight + 1000) await new Promise(requestAnimationFrame);
    return performance.now() - globalThis.answeredAt;
  });
  await page.waitForTimeout(1000);
  return time;
}
