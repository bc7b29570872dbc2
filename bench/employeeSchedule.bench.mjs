/*
 * Opens a schedule of 80 absences five times in each look, each time through openSlowPhone, and
 * turns the month on it. The first answer isn't touched: open lets the schedule load, has the
 * answers changed from then on, and goes to another page and back so that it is asked for again.
 * untilShown and the script in turn run inside the page, so they can use nothing of this module
 * but what is passed to them; results come back through globalThis or as return values.
 */
import { changeAnswers } from './changeAnswers.mjs';
import { median } from './median.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const ROUNDS = 5;
const DAY = 86_400_000;

/** The schedule of an employee who was absent in each week of the school year. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const openings = [];
    const turns = [];
    while (openings.length < ROUNDS) {
      const page = await open(look);
      openings.push(await page.evaluate(untilShown));
      await page.waitForTimeout(1500);
      // Only the iOS look has to be switched to the month before there is one to turn.
      if (look === 'ios') await page.getByRole('button', { name: 'Show month' }).click();
      await page.waitForTimeout(500);
      // Forwards and back again: each opening adds two turns, which makes ten for each look.
      for (const name of ['Next month', 'Previous month']) {
        turns.push(await turn(page, name));
        await page.waitForTimeout(1000);
      }
      // The months were asked for, too.
      await page.unrouteAll({ behavior: 'ignoreErrors' });
    }
    rows.push(
      { what: `a school year of absences, from its answer (${look})`, value: median(openings), limit: 200, unit: 'ms' },
      { what: `a month of their calendar (${look})`, value: median(turns), limit: 100, unit: 'ms' },
    );
  }
  return rows;
}

async function open(look) {
  const { page } = await openSlowPhone(look, { as: 'employee' });
  await page.getByRole('heading', { name: 'My Schedule' }).first().waitFor();
  await changeAnswers(page, 'GetEmployeeAbsenceSchedule', ({ employee }) => {
    // From 40 half weeks back to 39 ahead, that is from 140 days before today to 136.5 days after.
    employee.employeeAbsenceSchedule = Array.from({ length: 80 }, (_, index) => makeAbsence(index - 40));
  });
  // Away from the schedule, which is asked for at each visit, and back.
  await visit(page, look, look === 'ios' ? 'Notifications' : 'My PTO Balances');
  await page.waitForTimeout(1500);
  await visit(page, look, look === 'ios' ? 'Schedule' : 'My Schedule');
  return page;
}

async function visit(page, look, name) {
  if (look === 'ios') return page.getByRole('tab', { name }).click();
  await page.getByRole('button', { name: 'Menu' }).last().click();
  await page.waitForTimeout(500);
  await page.getByRole('button', { name, exact: true }).last().click();
}

/** An absence so many half weeks from today, with its substitute. */
function makeAbsence(halfWeeks) {
  const date = new Date(Date.now() + halfWeeks * 3.5 * DAY).toISOString().slice(0, 10);
  // The ids run from 1.0 to 1.79; untilShown knows the new rows by the dot after the number that
  // follows "#".
  const id = `1.${halfWeeks + 40}`;
  // One set of dates and times serves the absence, its detail, its vacancy and the shift, so they
  // can't disagree.
  const day = {
    id,
    startDate: date,
    endDate: date,
    startTimeLocal: `${date}T08:00:00`,
    endTimeLocal: `${date}T15:00:00`,
    dayPortion: 1,
  };
  const reasonUsages = [{ id, absenceReason: { id: '1', name: 'Sick leave' } }];
  const employee = { id: '1', firstName: 'Elena', lastName: 'Foster', formattedPhone: null };
  const shift = { ...day, assignmentId: id, assignment: { id, employeeId: '1', employee }, verifiedAtUtc: null };
  return {
    __typename: 'Absence',
    ...day,
    numDays: 1,
    totalDayPortion: 1,
    approvalStatus: 'APPROVED',
    details: [{ ...day, dayPartId: 'FULL_DAY', effectiveAbsenceReasonDuration: 420, reasonUsages }],
    locations: [{ id: '1', name: 'Oak Street School' }],
    vacancies: [{ ...day, numDays: 1, position: { id: '1', title: 'Grade 1 teacher' }, details: [shift] }],
  };
}

/** From the answer to the frame that shows the first absence. */
async function untilShown() {
  const isShown = () => [...document.querySelectorAll('[role=button]')].some((row) => /#\d+\./.test(row.textContent));
  while (!isShown()) await new Promise(requestAnimationFrame);
  return performance.now() - globalThis.answeredAt;
}

/** From the tap to the frame that names the other month. */
async function turn(page, name) {
  await page.evaluate((label) => {
    // Joins the text of all headings, so that a change in any of them ends the wait in note.
    const heading = () => [...document.querySelectorAll('[role=heading], h1, h2')].map((one) => one.textContent).join();
    const before = heading();
    const note = async ({ timeStamp }) => {
      while (heading() === before) await new Promise(requestAnimationFrame);
      // An event's timeStamp and performance.now() have the same origin, so the difference
      // includes the time the tap waited before this listener ran.
      globalThis.turned = performance.now() - timeStamp;
    };
    // Cleared first; otherwise the wait after the click would end at once with the time of the
    // turn before.
    globalThis.turned = undefined;
    document.querySelector(`[aria-label="${label}"]`).addEventListener('click', note, { once: true, capture: true });
  }, name);
  await page.getByRole('button', { name }).click();
  await page.waitForFunction(() => globalThis.turned);
  return page.evaluate(() => globalThis.turned);
}
