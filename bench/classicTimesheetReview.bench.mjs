/*
 * Times how long the page needs to show 100 new timesheets once their answer is there. The
 * variable round links the two sides: the loop in openList sets it, and the handler given to
 * changeAnswers writes it into each lastName. Each round changes the filters in the page's store,
 * waits for its own name to appear, and counts from answeredAt.
 */
import { changeAnswers } from './changeAnswers.mjs';
import { median } from './median.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const ROUNDS = 5;

/** The classic timesheets of a hundred employees, which only the iOS look has. */
export async function measure() {
  const { page } = await openSlowPhone('ios', { as: 'several roles in two districts' });
  const organisation = page.getByText('Birchwood Community Schools').locator('../..');
  await organisation.getByRole('button', { name: 'Select' }).click();
  return [{ what: '100 classic timesheets after the answer', value: await openList(page), limit: 200, unit: 'ms' }];
}

/** Asks again and again, for a hundred people with a name of their own each time. */
async function openList(page) {
  let round = 0;
  await changeAnswers(page, 'GetTimesheetList', ({ timeEntry: { pagedTimesheets: list } }) => {
    const [pattern] = list.results;
    const entry = { ...pattern.timeEntries[0], id: 'entry', startDate: '2027-01-04', effectivePaidTime: 450 };
    // 100 sheets of 20 entries make 2,000 entries; sheet 7 gets the payDate 2027-03-15 and the
    // entries 7-0 to 7-19.
    list.results = Array.from({ length: 100 }, (_, index) => ({
      ...pattern,
      id: `${index}`,
      employee: { ...pattern.employee, id: `${index}`, lastName: `Round ${round}` },
      payPeriod: { ...pattern.payPeriod, payDate: `2027-0${1 + (index % 5)}-15` },
      timeEntries: Array.from({ length: 20 }, (__, number) => ({ ...entry, id: `${index}-${number}` })),
    }));
  });
  await page.getByRole('button', { name: 'More', exact: true }).last().click();
  await page.getByRole('button', { name: 'Timesheets', exact: true }).last().click();
  await page.getByText('Round 0').first().waitFor();

  const times = [];
  // Declares no variable of its own: the handler above has to see the new value.
  for (round = 1; round <= ROUNDS; round += 1) {
    await page.waitForTimeout(1000);
    const time = await page.evaluate(async (wanted) => {
      const { store } = globalThis.velmora;
      const { filters } = store.getState().adminTimesheetsFilters;
      // The limit goes from 101 to 105, so the filters differ from round to round, while the
      // answer keeps its 100 sheets.
      store.dispatch({ type: 'UPDATE_ADMIN_TIMESHEETS_FILTERS', payload: { ...filters, limit: 100 + wanted } });
      while (!document.body.textContent.includes(`Round ${wanted}`)) await new Promise(requestAnimationFrame);
      return performance.now() - globalThis.answeredAt;
    }, round);
    times.push(time);
  }
  return median(times);
}
