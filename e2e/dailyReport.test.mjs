/*
 * Checks in both looks that the daily report keeps its school filter and its place through
 * everything that happens around it. The test takes a school from the backend's own absences,
 * filters by it, and then lets a request fail, visits an absence, deletes it and changes the day.
 * The rows and the position noted after filtering are the measure for the later steps, so they
 * have to be read before the first visit.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { findSoon, looks, openFromMenu, openPhone } from './phone.mjs';

const administrator = people.find(({ role }) => role === 'administrator');
/** A Monday, early. */
const now = () => new Date('2027-03-08T06:30:00');

for (const look of looks) {
  test(`the day is narrowed to a school, and is still so after a look at one of its absences (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: administrator.email, now });
    const { district } = backend;
    const button = (name) => page.getByRole('button', { name }).last();
    const rows = page.getByRole('button', { name: /Mar 8/ });
    await page.getByText('No filters applied').waitFor();
    await checkAccessibility(page);

    // Starting from an absence of today and going by its employee's first position to a school
    // makes sure that the filter leaves at least one row.
    const absence = district.all('Absence').find(({ details }) => details[0].startDate === district.today);
    const { firstName, lastName, positionIds } = district.get('Employee', absence.employeeId);
    const school = district.get('Location', district.get('Position', positionIds[0]).locationIds[0]).name;
    await button(/^Filter/).click();
    await button(/^Locations/).click();
    await page.getByRole('checkbox', { name: school }).click();
    await checkAccessibility(page);
    await (look === 'ios' ? button('Back').click() : page.keyboard.press('Escape'));
    await button(/^Locations.*1 selected/).waitFor();
    await checkAccessibility(page);

    backend.control({ fail: { operation: 'GetDailyReport', text: 'The server is being looked after.' } });
    await button(look === 'ios' ? 'Apply' : 'Save').click();
    await page.getByText('The server is being looked after.').waitFor();
    // A failed request must not look like a day without absences.
    assert.equal(await page.getByText('No absences found').count(), 0);
    await page.getByText('Try again').click();
    await page.getByText('1 filter applied').waitFor();
    const names = await rows.allInnerTexts();
    // `every` is also true of an empty list, hence the check of the length. The joined rows are
    // the message if it fails.
    assert.ok(names.length > 0 && names.every((text) => text.includes(school)), names.join('\n\n'));

    const row = button(new RegExp(`^${firstName} ${lastName}`));
    await row.scrollIntoViewIfNeeded();
    // Measured after the scrolling, since coming back must show the row at the same place and in
    // the same size.
    const place = await row.boundingBox();
    await row.click();
    await page.getByText('Edit Absence').waitFor();
    await button(/^Reason/).waitFor();
    await openFromMenu(page, look, 'Home');
    await page.getByText('1 filter applied').waitFor();
    await findSoon(() => row.boundingBox(), place);
    assert.deepEqual(await rows.allInnerTexts(), names);

    await row.click();
    await button('Delete absence').click();
    await page
      .getByRole('dialog')
      .getByRole('button', { name: /^(Yes|Delete)/ })
      .click();
    await page.getByText('Edit Absence').waitFor({ state: 'detached' });
    // Also while the list is still being read.
    backend.control({ delay: 2000 });
    await openFromMenu(page, look, 'Home');
    await page.getByText('1 filter applied').waitFor();
    // `count()` does not wait. With the answers held back, it sees the list as it stands before
    // the new one arrives, and the deleted absence must already be missing.
    assert.equal(await rows.count(), names.length - 1);
    // Taken back so that the next day loads without the delay.
    backend.control({ delay: 0 });

    await button(look === 'ios' ? 'Today' : 'Select calendar').click();
    await checkAccessibility(page);
    await button(/^Tuesday, March 9/).click();
    await page.getByText('Tuesday, Mar 9').waitFor();
    // The filter belongs to the report and not to one day, so it outlasts the change to Tuesday.
    await page.getByText('1 filter applied').waitFor();
  });
}
