/*
 * Measures the absence form through real clicks and keys, once for each look. It times how long
 * the form takes to appear after its answer, then fills in half a year of days and times letters
 * in the notes and steps through the calendar. The helper time collects one duration per event
 * inside the page, and the medians go into the rows.
 */
import { changeAnswers } from './changeAnswers.mjs';
import { giveMachine } from './giveMachine.mjs';
import { median } from './median.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const DAYS = 180;

/** The form as people see it: how long it takes to stand, and how it answers when half a year was chosen. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const { page } = await openSlowPhone(look, { as: 'employee' });
    // Matches by the beginning of the name, as more text can follow the label, and takes the last
    // match in the document.
    const row = (label) => page.getByRole('button', { name: new RegExp(`^${label}`) }).last();
    await changeAnswers(page, 'GetAdditionalDataForAbsenceCreate', () => {});
    const opening = await open(page, look);
    await giveMachine(page);
    await page.evaluate((count) => globalThis.machine.chooseDays(count), DAYS);

    await row('Notes').click();
    await page.getByLabel('Notes to administrator').click();
    const letters = await time(page, 'keydown', async () => {
      for (const letter of 'fluanddoctor') {
        await page.keyboard.press(letter);
        // Gives each letter time to be drawn before the next is pressed.
        await page.waitForTimeout(200);
      }
    });
    await page.getByRole('button', { name: 'Back' }).click();

    await row('Date').click();
    const next = page.getByRole('button', { name: 'Next month' });
    // A trial click waits until the button can be pressed but doesn't press it, so the opening of
    // the calendar stays out of the first month.
    await next.click({ trial: true });
    const months = await time(page, 'click', async () => {
      for (let month = 0; month < 3; month += 1) {
        await next.click();
        await page.waitForTimeout(1500);
      }
    });
    rows.push(
      { what: `the absence form after its answer (${look})`, value: opening, limit: 400, unit: 'ms' },
      { what: `a letter in the notes of ${DAYS} days (${look})`, value: median(letters), limit: 30, unit: 'ms' },
      { what: `the next month of their calendar (${look})`, value: median(months), limit: 100, unit: 'ms' },
    );
  }
  return rows;
}

async function open(page, look) {
  if (look === 'android') await page.getByRole('button', { name: 'Menu' }).last().click();
  // The first page, and the drawer, have come to rest.
  await page.waitForTimeout(1500);
  await (look === 'ios'
    ? page.getByRole('tab', { name: 'Absence' })
    : page.getByRole('button', { name: 'Create Absence' }).last()
  ).click();
  // Looks once per frame, inside the page, so that no round trip to the test adds to the time.
  // There is no limit of its own if the row never appears.
  return page.evaluate(async () => {
    const isShown = () => [...document.querySelectorAll('[role=button]')].some((row) => /^Date/.test(row.textContent));
    while (!isShown()) await new Promise(requestAnimationFrame);
    return performance.now() - globalThis.answeredAt;
  });
}

/** From each event of a kind to the frame that shows what it did. */
async function time(page, event, act) {
  await page.evaluate((kind) => {
    globalThis.times = [];
    // The callback of a frame runs before it is painted, and the timeout inside it runs
    // afterwards. Counting from the time stamp of the event includes any wait before its handlers
    // ran.
    globalThis.note = ({ timeStamp }) =>
      requestAnimationFrame(() => setTimeout(() => globalThis.times.push(performance.now() - timeStamp)));
    addEventListener(kind, globalThis.note, { capture: true });
  }, event);
  await act();
  return page.evaluate((kind) => {
    // Removing takes the same function and capture flag as adding, which is why the listener is
    // kept on globalThis between the two calls.
    removeEventListener(kind, globalThis.note, { capture: true });
    return globalThis.times;
  }, event);
}
