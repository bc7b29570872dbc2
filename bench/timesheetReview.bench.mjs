/*
 * Measures an administrator's work in one page per look: repeated searches that bring a hundred
 * employees, letters typed into the search field, and the requests that an inbox of fifty sets
 * off. Answers are enlarged on their way to the page from a record that the server gave. The
 * helpers move the same page onwards, so they cannot be reordered freely.
 */
import { changeAnswers } from './changeAnswers.mjs';
import { median } from './median.mjs';
import { notePresses } from './pressTimes.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const ROUNDS = 5;

/** The timesheets of a hundred employees, the search for one of them, and an inbox of fifty. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const { page } = await openSlowPhone(look, { as: 'administrator' });
    // The values are awaited in the order they stand: typing needs the list that openList leaves
    // on the screen, and the inbox comes last.
    rows.push(
      {
        what: `100 employees' timesheets after the answer (${look})`,
        value: await openList(page, look),
        limit: 200,
        unit: 'ms',
      },
      { what: `a letter in their search (${look})`, value: await type(page), limit: 30, unit: 'ms' },
      { what: `an inbox of 50 asks for (${look})`, value: await openInbox(page, look), limit: 15, unit: 'timesheets' },
    );
  }
  return rows;
}

const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' }).last();

/**
 * On iOS the callers have already tapped their way to the part, so nothing is left to do.
 * Elsewhere it lies in a group of the menu, which is clicked only if it is not yet expanded, since
 * another click could close it.
 */
async function openPart(page, look, part) {
  if (look === 'ios') return;
  await button(page, 'Menu').click();
  const group = button(page, 'Timesheets');
  await group.waitFor();
  if ((await group.getAttribute('aria-expanded')) !== 'true') await group.click();
  await button(page, part).click();
}

/** Searches again and again, for a hundred people with a name of their own each time. */
async function openList(page, look) {
  // Shared with the function that changes the answers, which reads it anew for each one. Opening
  // the list gives "Round 0"; the loop below then raises it before each search, so the text on the
  // screen tells which answer is shown.
  let round = 0;
  let pattern;
  await changeAnswers(page, 'GetEfficientPagedTimeSheetList', ({ timeSheet: { pagedTimesheetListView: list } }) => {
    // Nobody is called what is typed later.
    pattern ??= list.results[0];
    list.results = Array.from({ length: 100 }, (_, index) => {
      const row = renumber(pattern, index);
      row.orgUser.lastName = `Round ${round}`;
      // Each entry is renumbered on top of its row's new ids, so the twenty copies stay apart
      // within a row and between rows.
      row.sheets[0].entries = Array.from({ length: 20 }, (__, entry) => renumber(row.dailyTimes[0], entry));
      return row;
    });
  });
  if (look === 'ios') {
    await button(page, 'More').click();
    await button(page, 'Timesheets').click();
  }
  await openPart(page, look, 'List');
  await page.getByText('Round 0').first().waitFor();

  const times = [];
  for (round = 1; round <= ROUNDS; round += 1) {
    await page.waitForTimeout(1000);
    // The number of spaces grows with the round, three in round 3, so each search differs from the
    // one before. The time runs from the answer to the first frame that has its text.
    const time = await page.evaluate(async (wanted) => {
      // Any text brings all of them: the first employee stands for everybody.
      globalThis.velmora.store.dispatch({ type: '@admin-timesheet-list/updateName', payload: ' '.repeat(wanted) });
      while (!document.body.textContent.includes(`Round ${wanted}`)) await new Promise(requestAnimationFrame);
      return performance.now() - globalThis.answeredAt;
    }, round);
    times.push(time);
  }
  return median(times);
}

/**
 * The reviver reaches nested records too: with index 3 an id of 7 becomes "73x", and renumbered
 * again with 12 it becomes "73x12x". Empty ids stay as they are.
 */
const renumber = (record, index) =>
  JSON.parse(JSON.stringify(record), (key, value) => (key === 'id' && value ? `${value}${index}x` : value));

async function type(page) {
  await page.getByRole('searchbox').last().click();
  await page.waitForTimeout(1500);
  await notePresses(page);
  const times = [];
  // Each letter is measured alone: the notes are emptied before it, and 400 ms later the longest
  // one is taken, or 0 if nothing reached 16 ms.
  for (const letter of 'mathematics') {
    await page.evaluate(() => globalThis.answers.splice(0));
    await page.keyboard.press(letter);
    await page.waitForTimeout(400);
    times.push(await page.evaluate(() => Math.max(0, ...globalThis.answers)));
  }
  return median(times);
}

async function openInbox(page, look) {
  let asked = 0;
  // Counts the requests for single timesheets and answers them with none, while other operations
  // fall back to the handlers set up earlier.
  await page.route('**/graphql', async (route) => {
    if (route.request().postDataJSON().operationName !== 'GetTimesheetV2ApprovalTimesheet') return route.fallback();
    asked += 1;
    return route.fulfill({
      json: { data: { timeSheet: { __typename: 'TimeSheetQueries', timeSheetViewForEmployee: null } } },
    });
  });
  await changeAnswers(
    page,
    'GetTimesheetV2ApprovalInboxItems',
    ({ timeSheet: { pagedTimeSheetApprovalInboxV2: inbox } }) => {
      // The inbox needs at least one item as a pattern; the copies differ in their state ids and
      // their employee.
      const [pattern] = inbox.results;
      inbox.results = Array.from({ length: 50 }, (_, index) => ({
        ...pattern,
        approvalStateIds: [`${index}`],
        orgUserId: `${index}`,
      }));
    },
  );
  if (look === 'ios') {
    await page.getByRole('tab', { name: 'Tasks' }).click();
    await button(page, 'Approve time').click();
  }
  await openPart(page, look, 'Approve');
  await button(page, /Paid: /).waitFor();
  // Requests that start after the first sheet is shown still have to be counted.
  await page.waitForTimeout(3000);
  return asked;
}
