/*
 * Takes an employee through the life of an absence in both looks: reporting two days with
 * different details, changing one of them, and deleting the whole. Along the way the backend is
 * told to refuse a request and to lose an answer, and the test checks both what the page says and
 * what the backend's district holds. A second, shorter test covers typing a time digit by digit.
 * The helpers at the top find controls by their accessible names, so a changed label breaks them.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { looks, openFromMenu, openPhone } from './phone.mjs';

const employee = people.find(({ role }) => role === 'employee');
/** A Monday, early. */
const now = () => new Date('2027-03-08T05:40:00');
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' });
/** The menu lies before the page. */
const row = (page, label) => page.getByRole('button', { name: new RegExp(`^${label}`) }).last();
const option = (page, name) => page.getByRole('radio', { name });
/**
 * The word boundary keeps day 1 from matching March 10 to 19 as well.
 */
const day = (page, number) => button(page, new RegExp(`, March ${number}\\b`));
const goBack = (page) => button(page, 'Back').click();
const openForm = (page, look) =>
  look === 'ios' ? page.getByRole('tab', { name: 'Absence' }).click() : openFromMenu(page, look, 'Create Absence');

async function choose(page, label, name) {
  await row(page, label).click();
  await option(page, name).click();
  // Waits until the choice has left the page, so the next step can't hit a dialog that is still
  // closing.
  await option(page, name).waitFor({ state: 'detached' });
}

for (const look of looks) {
  test(`an employee reports two days, changes one and deletes them (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: employee.email, now });
    const absences = () => backend.district.where('Absence', { employeeId: backend.find.member(employee.email).id });
    // The employee may have absences already, so the end of the test compares with this number and
    // not with zero.
    const before = absences().length;
    backend.control({ delay: 400 });
    await openForm(page, look);

    await row(page, 'Date').click();
    await day(page, 9).click();
    await day(page, 10).click();
    await button(page, 'Done').click();
    // Turned over so that the two days get rows of their own, which are filled in one by one
    // below.
    await page.getByRole('switch', { name: 'Same details for all days' }).click();

    await row(page, 'Tue, Mar 9').click();
    await choose(page, 'Reason', /Personal day/);
    await choose(page, 'Time', 'Hourly');
    await row(page, 'Start time').click();
    await page.getByLabel('Hour').fill('7');
    await button(page, 'Done').click();
    await goBack(page);
    await row(page, 'Wed, Mar 10').click();
    await choose(page, 'Reason', /Sick leave/);
    await goBack(page);

    await row(page, 'Notes').click();
    // Listening starts before the click, because the event could otherwise pass before anybody
    // waits for it. The promise is awaited only after the click that triggers it.
    const chooser = page.waitForEvent('filechooser');
    await button(page, /Add new file/).click();
    await (await chooser).setFiles({ name: 'doctor.txt', mimeType: 'text/plain', buffer: Buffer.from('Flu') });
    await page.getByText('doctor.txt').waitFor();
    await goBack(page);
    await checkAccessibility(page);

    // The refusal has to leave the form as it was: after closing the message the same button is
    // pressed again, without filling in anything anew.
    backend.control({ fail: { operation: 'CreateAbsence', text: 'The office is closed.' } });
    await button(page, 'Create absence').click();
    await page.getByText('The office is closed.').waitFor();
    await button(page, 'Close').click();

    await button(page, 'Create absence').click();
    await page.getByText('Absence starts before the scheduled start time.').waitFor();
    await checkAccessibility(page);
    // Here the answer to the request gets lost, and the page still has to arrive at a
    // confirmation. Whether the absence was entered twice on the way shows in the count at the
    // end.
    backend.control({ lose: { operation: 'CreateAbsence' } });
    await button(page, 'Continue').click();
    await page.getByText(/^Confirmed #/).waitFor();
    // The newest absence is the last one. The object is kept and read again after the change
    // further down, so those checks rely on the backend changing it in place.
    const [absence] = absences().slice(-1);
    await page.getByText(`Confirmed #${absence.id}`).waitFor();
    assert.deepEqual(
      absence.details.map(({ startDate, dayPartId }) => [startDate, dayPartId]),
      [
        ['2027-03-09', 'HOURLY'],
        ['2027-03-10', 'FULL_DAY'],
      ],
    );
    assert.equal(absence.fileAttachments.length, 1);

    await row(page, 'Wed, Mar 10').click();
    await choose(page, 'Time', /Half Day AM/);
    await row(page, 'Reason').click();
    await option(page, /^Multiple reasons/).click();
    // Two reasons with 0.25 each add up to 0.5 for the half day chosen just before.
    for (const reason of ['Sick leave', 'Personal day']) {
      await button(page, 'Add').last().click();
      await row(page, 'Select reason').click();
      await option(page, new RegExp(`^${reason}`)).click();
      await page.getByLabel(new RegExp(`^Amount for ${reason}`)).fill('0.25');
    }
    // Once out of the reasons and once out of the day, back to the absence, where the unsaved
    // changes are announced.
    await goBack(page);
    await goBack(page);
    await page.getByText('unsaved changes').waitFor();
    await button(page, 'Save changes').click();
    await button(page, 'Continue').click();
    // The details are read only once this button is there again, since the backend answers with a
    // delay and an earlier look could find the old ones.
    await button(page, 'Delete absence').waitFor();
    assert.equal(absence.details[1].dayPartId, 'HALF_DAY_MORNING');
    assert.deepEqual(
      absence.details[1].reasonUsages.map(({ dailyAmount }) => dailyAmount),
      [0.25, 0.25],
    );

    await button(page, 'Delete absence').click();
    await button(page, 'Yes').click();
    await button(page, 'Delete absence').waitFor({ state: 'detached' });
    // Exactly one absence was deleted, so the number fits only if exactly one was created. A
    // second one from the lost answer would leave `before` + 1.
    assert.equal(absences().length, before);
  });
}

for (const look of looks) {
  test(`an hour may be typed with a 0 before it (${look})`, async (t) => {
    const { page } = await openPhone(t, look, { as: employee.email, now });
    await openForm(page, look);
    await row(page, 'Date').click();
    await day(page, 9).click();
    await button(page, 'Done').click();
    await choose(page, 'Time', 'Hourly');
    await row(page, 'Start time').click();
    for (const [field, digits] of [
      ['Hour', '09'],
      ['Minute', '30'],
    ]) {
      // Real key presses are needed here, as fill() would set the value in one go and pass by what
      // happens between the first digit and the second.
      await page.getByLabel(field).focus();
      // A moment later what stands there is selected, and the first digit replaces it.
      await page.waitForFunction(() => String(getSelection()));
      await page.keyboard.type(digits);
    }
    await button(page, 'Done').click();
    // The 0 typed in front is gone: 09 and 30 read as 9:30 AM. \W* leaves open what separates the
    // label from its value.
    await button(page, /^Start time\W*9:30 AM/).waitFor();
  });
}
