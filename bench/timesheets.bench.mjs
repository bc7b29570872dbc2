/*
 * Measures an employee's timesheets in one page per look. Each round opens the first of a hundred
 * sheets and goes back, which gives one time for the sheet and one for the list, both counted from
 * the answer. Then a day's start time is edited key by key. The list's answer is changed before
 * the list is opened, and the sheet's before the first round.
 */
import { changeAnswers } from './changeAnswers.mjs';
import { median } from './median.mjs';
import { notePresses } from './pressTimes.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const ROUNDS = 5;

/** The list of a hundred timesheets, the sheet of a busy month, and a time that is typed into it. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const { page } = await openSlowPhone(look, { as: 'employee' });
    await changeAnswers(page, 'GetPagedTimeSheetList', ({ timeSheet: { pagedTimeSheetViews } }) => {
      const [sheet] = pagedTimeSheetViews.results;
      // The first row, which the rounds open, keeps the ids it came with; the other 99 get ids of
      // their own.
      pagedTimeSheetViews.results = Array.from({ length: 100 }, (_, index) => (index ? renumber(sheet, index) : sheet));
    });
    await openList(page, look);
    await page.getByText('Status').first().waitFor();
    await page.waitForTimeout(1000);
    const button = (name) => page.getByRole('button', { name }).last();
    const lists = [];
    const sheets = [];

    // Whichever of these is answered last counts.
    await changeAnswers(page, 'GetTimesheetOrgUser', () => {});
    await changeAnswers(page, 'GetTimeSheetView', ({ timeSheet }) => {
      timeSheet.timeSheetViewForEmployee = fillMonth(timeSheet.timeSheetViewForEmployee);
    });
    // The pauses let each page come to rest, so that its remaining work does not count towards the
    // next step.
    for (let round = 0; round < ROUNDS; round += 1) {
      await page
        .getByRole('button', { name: /Status/ })
        .first()
        .click();
      sheets.push(await timeSince(page, 'Week 1'));
      await page.waitForTimeout(1500);
      await button(/^Back/).click();
      lists.push(await timeSince(page, 'Variance'));
      await page.waitForTimeout(1500);
    }

    await page
      .getByRole('button', { name: /Status/ })
      .first()
      .click();
    await button(/^Mon, /).click();
    await button(/^Start/).click();
    await page.waitForTimeout(1500);
    await notePresses(page);
    const steps = [];
    // From an empty field this gives 1, 10, 1, 11, 1, nothing and 9, so adding, deleting and
    // emptying are all measured.
    for (const digit of ['1', '0', 'Backspace', '1', 'Backspace', 'Backspace', '9']) {
      await page.evaluate(() => globalThis.answers.splice(0));
      await page.keyboard.press(digit);
      await page.waitForTimeout(400);
      steps.push(await page.evaluate(() => Math.max(0, ...globalThis.answers)));
    }
    rows.push(
      { what: `the first of 100 timesheets after the answer (${look})`, value: median(lists), limit: 200, unit: 'ms' },
      { what: `a month with 60 entries after its answer (${look})`, value: median(sheets), limit: 300, unit: 'ms' },
      { what: `a digit of a time in it (${look})`, value: median(steps), limit: 30, unit: 'ms' },
    );
  }
  return rows;
}

async function openList(page, look) {
  await page
    .getByRole('button', { name: look === 'ios' ? 'More' : 'Menu', exact: true })
    .last()
    .click();
  await page.getByRole('button', { name: 'Timesheets', exact: true }).last().click();
}

/** A copy whose records are others, for the phone's cache too. */
const renumber = (record, index) =>
  JSON.parse(JSON.stringify(record), (key, value) => (key === 'id' && value ? `${value}${index}x` : value));

/** Five weeks with two entries on each working day, and some more. */
function fillMonth(view) {
  const first = view.weeks[0];
  // The first entry found in any week serves as the pattern. A view without entries would fail,
  // since renumber cannot copy undefined.
  const pattern = view.weeks.flatMap(({ days }) => days.flatMap(({ timeEntries }) => timeEntries))[0];
  // Six days with two entries in each of five weeks make 60, provided that the first week has at
  // least six days.
  const weeks = Array.from({ length: 5 }, (_, week) => {
    const copy = renumber(first, week);
    // The dates run on through March and start again after the 31st: week 4, place 2 gives 31, and
    // place 3 gives 01. Week, place and entry together form the suffix, so entry 1 in week 2 at
    // place 3 turns an id of 7 into "7231x".
    copy.days = copy.days.map((day, place) => ({
      ...day,
      date: `2027-03-${String(1 + ((7 * week + place) % 31)).padStart(2, '0')}`,
      timeEntries: place < 6 ? [0, 1].map((entry) => renumber(pattern, `${week}${place}${entry}`)) : [],
    }));
    return copy;
  });
  return { ...view, weeks };
}

/** From the answer that the page waited for to the picture that shows it. */
const timeSince = (page, text) =>
  page.evaluate(async (awaited) => {
    // The click may have sent its request before this runs, and then askedAt no longer changes.
    // The first loop therefore also ends when an answer newer than the last request is already on
    // the screen.
    const askedBefore = globalThis.askedAt;
    const isThere = () => globalThis.answeredAt > globalThis.askedAt && document.body.textContent.includes(awaited);
    while (globalThis.askedAt === askedBefore && !isThere()) await new Promise(requestAnimationFrame);
    // The text alone is not enough, as it can still stand there from before; the answer must also
    // be newer than the request. Asked at 500, answered at 620 and seen at 700 gives 80 ms.
    while (!isThere()) await new Promise(requestAnimationFrame);
    return performance.now() - globalThis.answeredAt;
  }, text);
