/*
 * An employee enters working time in each look: a night with two breaks, a day that the kiosk
 * changes while it lies open, and a save that is refused at first. A day is opened by openDay and
 * its times are typed by setTime, and entriesOn then reads what the backend has stored. The kiosk
 * and the refusal are set off through the backend's control. The clock stands still except in the
 * kiosk test, which moves it by hand.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { looks, openFromMenu, openPhone, signIn } from './phone.mjs';

const { email } = people.find(({ role }) => role === 'employee');
const now = () => new Date('2027-03-10T18:00:00');
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' });
/**
 * Entries are chosen by the day they start on, so a night that ends on March 8 still belongs to
 * March 7.
 */
const entriesOn = ({ district, find }, startDate) =>
  district
    .where('TimeSheetEntry', { employeeId: find.member(email).id })
    .filter((entry) => entry.startDate === startDate);

/** Opens a day of the present pay period, as somebody finds it. */
async function openDay(page, look, day) {
  await openFromMenu(page, look, 'Timesheets');
  await button(page, /Status: Active/).click();
  await button(page, day).click();
  await page.getByText('Scheduled', { exact: true }).waitFor();
}

/** Types a time into the dialog that a row opens. */
async function setTime(page, row, hour, minute, half) {
  await row.click();
  await page.getByLabel('Hour').fill(hour);
  await page.getByLabel('Minute').fill(minute);
  await page.getByRole('radio', { name: half }).click();
  await button(page, 'Done').click();
  // The next call looks for the same labels and the same Done, so this dialog has to be gone
  // before it starts.
  await button(page, 'Done').waitFor({ state: 'detached' });
}

for (const look of looks) {
  test(`a night with two breaks is entered, warned about, saved and submitted (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: email, now });
    await openDay(page, look, /^Sun, Mar 7/);
    await checkAccessibility(page);
    // Two quick clicks may add one entry only. With two, the search for Start below would match
    // two rows, and Playwright refuses to click then.
    await button(page, 'Add Entry').dblclick();
    await page.getByText('unsaved changes.').waitFor();
    await setTime(page, button(page, /^Start/), '10', '00', 'PM');
    await setTime(page, button(page, /^End/), '6', '00', 'AM');
    await setTime(page, button(page, /^Break Start/), '11', '30', 'PM');
    await setTime(page, button(page, /^Break End/), '12', '15', 'AM');
    await button(page, '+ Add another break').click();
    // This second break has no end yet, and the first Save has to stop at that.
    await setTime(page, button(page, /^Break Start/).last(), '3', '00', 'AM');

    await button(page, 'Save').click();
    await page.getByText(/^Incomplete break/).waitFor();
    await checkAccessibility(page);
    await button(page, 'Cancel').click();
    await setTime(page, button(page, /^Break End/).last(), '3', '30', 'AM');
    await button(page, 'Save').click();
    await page.getByLabel('Saved', { exact: true }).waitFor();
    await button(page, 'Save').waitFor({ state: 'detached' });
    // Day, hour and minute are cut out of the stored time: 2027-03-07T22:00 becomes 07T22:00. The
    // day shows that the times after midnight were put on March 8.
    const timesOf = ({ start, end }) => [start, end].map((time) => time.slice(8, 16));
    assert.deepEqual(
      entriesOn(backend, '2027-03-07').map((entry) => [timesOf(entry), ...entry.breaks.map(timesOf)]),
      [
        [
          ['07T22:00', '08T06:00'],
          ['07T23:30', '08T00:15'],
          ['08T03:00', '08T03:30'],
        ],
      ],
    );

    await button(page, 'Back').click();
    // From 10 PM to 6 AM is 8 hours. Breaks of 45 and 30 minutes take off 1.25, which leaves 6.75.
    await button(page, /^Sun, Mar 7\W*6.75/).waitFor();
    await checkAccessibility(page);
    await button(page, 'Submit').click();
    await button(page, 'I agree').click();
    await page.getByLabel('Saved', { exact: true }).waitFor();
    await button(page, 'Submit').waitFor({ state: 'detached' });
    await button(page, 'Back').click();
    await button(page, /^Feb 28 - Mar 13.*Status: Submitted/).waitFor();
    await checkAccessibility(page);
  });

  test(`who clocks out at the school while the day lies open loses nothing by a save (${look})`, async (t) => {
    // The phone is given a function, not a date, so a new value here moves the clock without
    // opening the page again.
    let time = now();
    const { page, backend } = await openPhone(t, look, { now: () => time });
    const pressKiosk = (action) => backend.control({ kiosk: { email, action } });
    // Clocking in before the sign-in means that the day is opened with an entry that has a start
    // and no end.
    pressKiosk('CLOCK_IN');
    await signIn(page, email);
    await openDay(page, look, /^Wed, Mar 10/);
    await setTime(page, button(page, /^Start/), '5', '30', 'PM');

    time = new Date('2027-03-10T19:15:00');
    // The new start is typed but not saved when the kiosk ends this entry and begins another. The
    // form knows of neither.
    pressKiosk('CLOCK_OUT');
    pressKiosk('CLOCK_IN');
    await button(page, 'Save').click();
    await button(page, 'Ignore & Save').click();
    await page.getByLabel('Saved', { exact: true }).waitFor();
    await page.getByText('unsaved changes.').waitFor({ state: 'detached' });
    // The first entry has to join both sides, the typed start of 17:30 and the kiosk's end at
    // 19:15. The second one must survive the save, still without an end.
    assert.deepEqual(
      entriesOn(backend, '2027-03-10').map(({ start, end }) => [start?.slice(11, 16), end?.slice(11, 16)]),
      [
        ['17:30', '19:15'],
        ['19:15', undefined],
      ],
    );
  });

  test(`a refused save keeps the form and says so (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: email, now });
    await openDay(page, look, /^Sun, Mar 7/);
    await button(page, 'Add Entry').click();
    await setTime(page, button(page, /^Start/), '8', '00', 'AM');
    await setTime(page, button(page, /^End/), '9', '00', 'AM');
    // The refusal is set up once the form is filled in. It holds for a single save, as the second
    // one below goes through without its being lifted.
    backend.control({ fail: { operation: 'SaveTimeSheet', text: 'This pay period is closed.' } });
    await button(page, 'Save').click();
    await page.getByText('This pay period is closed.').waitFor();
    // A count doesn't wait, so it is taken only after the refusal has been shown.
    assert.equal(await page.getByLabel('Saved', { exact: true }).count(), 0);
    await page.getByText('unsaved changes.').waitFor();
    await button(page, /^Start\W*8:00 AM/).waitFor();

    await button(page, 'Back').click();
    await checkAccessibility(page);
    // Going back with unsaved changes brings up a question. Cancel stays in the form, and the same
    // values are then saved.
    await button(page, 'Cancel').click();
    await button(page, 'Save').click();
    await page.getByLabel('Saved', { exact: true }).waitFor();
    // One entry in all: the refused save has left none behind.
    assert.equal(entriesOn(backend, '2027-03-07').length, 1);
  });
}
