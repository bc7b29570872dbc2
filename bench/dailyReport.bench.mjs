/*
 * Shows days with 20 and with 500 items in turn, then ticks schools in a filter of 500.
 * multiplyItems rewrites the daily report and gives back a function that moves the date filter on
 * by a day, which makes the page ask again, and waits for a row with the new count in its name.
 * The short list is the measure for scrolling the long one. tickSchools comes last, since it
 * leaves the list for the filter and doesn't return.
 */
import { changeAnswers } from './changeAnswers.mjs';
import { median } from './median.mjs';
import { notePresses, timeRelease } from './pressTimes.mjs';
import { scroll } from './scroll.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const ROUNDS = 5;
const SCHOOLS = 500;

/** The worst morning of a large district: hundreds are away, and the administrator looks for some of its schools. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const { page } = await openSlowPhone(look, { as: 'administrator' });
    await page.getByText('No filters applied').waitFor();
    const show = await multiplyItems(page);
    const lost = { 20: [], 500: [] };
    const firstRows = [];
    for (let round = 0; round < ROUNDS; round += 1) {
      for (const count of [20, 500]) {
        const time = await show(count);
        // The short day is there only to compare the scrolling; its time isn't kept.
        if (count === 500) firstRows.push(time);
        lost[count].push(await scroll(page));
      }
    }
    const ticks = await tickSchools(page);
    // The limit for scrolling moves with the short list: if that loses three frames, the long one
    // may lose four.
    rows.push(
      { what: `the first of 500 items of a day (${look})`, value: median(firstRows), limit: 200, unit: 'ms' },
      {
        what: `scrolling them for a second (${look})`,
        value: median(lost[500]),
        limit: median(lost[20]) + 1,
        unit: 'frames lost',
      },
      { what: `a tick among ${SCHOOLS} schools (${look})`, value: median(ticks), limit: 50, unit: 'ms' },
    );
  }
  return rows;
}

/** Gives what goes on by a day with so many items, and tells how long after the answer the first one stands. */
async function multiplyItems(page) {
  let count = 0;
  await changeAnswers(page, 'GetDailyReport', ({ absence: { summaryReportByDate: report } }) => {
    const states = ['Unfilled', 'Filled', 'NoSubRequired'];
    // The remainder deals the states out in turn: of 500 items, 167 are Unfilled, 167 Filled and
    // 166 NoSubRequired.
    report.details = Array.from({ length: count }, (_, index) => makeItem(index, states[index % 3], count));
  });
  return async (wanted) => {
    // Set before the dispatch, because the handler reads it when the answer comes.
    count = wanted;
    const time = await page.evaluate(async (name) => {
      const { store } = globalThis.velmora;
      // Noon UTC and setUTCDate keep the phone's time zone out of it, and months roll over:
      // 2027-03-31 gives 2027-04-01.
      const date = new Date(`${store.getState().adminHomeFilters.filters.DATE}T12:00:00Z`);
      date.setUTCDate(date.getUTCDate() + 1);
      store.dispatch({ type: 'UPDATE_ADMIN_HOME_FILTERS_BOTH_DATES', payload: date.toISOString().slice(0, 10) });
      // The count in the name tells new rows from old ones: "of 500" doesn't occur in a list of
      // 20.
      const isShown = () =>
        [...document.querySelectorAll('[role=button]')].some((row) => row.textContent.includes(name));
      while (!isShown()) await new Promise(requestAnimationFrame);
      return performance.now() - globalThis.answeredAt;
    }, `of ${wanted}`);
    // What follows the first rows.
    await page.waitForTimeout(2000);
    return time;
  };
}

function makeItem(index, state, count) {
  const person = (type, id) => ({ __typename: type, id, firstName: `Elena ${index}`, lastName: `of ${count}` });
  // With the count in the id, 20.3 and 500.3 are different items. The substitute gets a 1 in
  // front, so 1500.3 is somebody else than the absent employee 500.3.
  const id = `${count}.${index}`;
  return {
    __typename: 'DailyDayDetail',
    id,
    objectType: 'Absence',
    isVacancy: false,
    isClosed: false,
    isEventMultiDay: false,
    state,
    eventStartDate: '2027-03-08',
    eventEndDate: '2027-03-08',
    dayPortion: 1,
    approvalStatus: 'APPROVED',
    position: {
      __typename: 'DailyReportPosition',
      positionId: id,
      positionName: 'Grade 1 teacher',
      positionTypeId: '1',
      positionTypeName: 'Elementary teacher',
    },
    assignment:
      state === 'Filled'
        ? { __typename: 'Assignment', id, rowVersion: '1', substituteEmployee: person('Employee', `1${id}`) }
        : null,
    locationId: '1',
    locationName: 'Oak Street School',
    absenceReasons: ['Sick leave'],
    absenceStartTimeLocal: '2027-03-08T08:00:00',
    absenceEndTimeLocal: '2027-03-08T15:00:00',
    vacancyReason: null,
    vacancyId: id,
    vacancyRowVersion: '1',
    vacancyStartTimeLocal: '2027-03-08T08:00:00',
    vacancyEndTimeLocal: '2027-03-08T15:00:00',
    periodName: null,
    absentEmployee: person('Employee', id),
  };
}

async function tickSchools(page) {
  // A second handler on the same page: each lets other operations fall through, so the daily
  // report still gets its items.
  await changeAnswers(page, 'GetLocations', ({ location }) => {
    location.all = Array.from({ length: SCHOOLS }, (_, index) => ({
      ...location.all[0],
      id: `${index}`,
      name: `School ${index}`,
    }));
  });
  const button = (name) => page.getByRole('button', { name }).last();
  await button(/^Filter/).click();
  await button(/^Locations/).click();
  // Exact, since "School 1" is also the beginning of "School 10" and "School 100".
  await page.getByText('School 1', { exact: true }).waitFor();
  await notePresses(page);
  const times = [];
  for (const name of ['School 1', 'School 2', 'School 3', 'School 4', 'School 5']) {
    times.push(await timeRelease(page, page.getByText(name, { exact: true })));
  }
  return times;
}
