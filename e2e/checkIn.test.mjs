/*
 * Drives the check-in report in a browser, once per look, as an administrator. The test steers the
 * backend through `control`, works the page by its visible names, and reads the report's answer
 * off the network to compare it with the chosen filter. Its steps lean on each other: a failed
 * first load is retried, the list is narrowed and one person visited, and the long scroll at the
 * end needs the filters to be gone again.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { looks, openFromMenu, openPhone, until } from './phone.mjs';

const administrator = people.find(({ role }) => role === 'administrator');
const now = () => new Date('2027-03-08T09:30:00');

for (const look of looks) {
  test(`an administrator sees who is missing at two schools, and finds the list again (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: administrator.email, now });
    const button = (name) => page.getByRole('button', { name }).last();
    const goBack = () => (look === 'ios' ? button('Back').click() : page.keyboard.press('Escape'));
    const report = 'GetPagedCheckInReport';
    // Set before the menu opens the report, as the failure has to meet its first request.
    backend.control({ fail: { operation: report, text: 'The server is being looked after.' } });
    if (look === 'android') {
      await button('Menu').click();
      await button('Timesheets').click();
      await button('Employee Check-In').click();
    } else await openFromMenu(page, look, 'Employee Check-In');
    await page.getByText('The server is being looked after.').waitFor();
    await button('Try again').click();
    await button(/^Adams, Clara/).waitFor();
    await checkAccessibility(page);

    // The wait starts before the filter is applied and is awaited only afterwards; begun after the
    // tap, it could miss the answer. The bracket in the pattern passes over requests without a
    // list of locations.
    const answer = page.waitForResponse((response) => /"locationIds":\[/.test(response.request().postData()));
    const schools = ['Oak Street School', 'Riverside School'];
    await button(/^Filter/).click();
    await button(/^Locations/).click();
    for (const name of schools) await page.getByRole('checkbox', { name }).click();
    await goBack();
    await button(/^Locations.*2 selected/s).waitFor();
    await checkAccessibility(page);
    // A page that has just come takes no presses yet.
    await button('Apply').click({ trial: true });
    await page.getByRole('switch', { name: 'Present' }).click({ force: true });
    // The second tap must not open somebody in the list beneath.
    await button('Apply').dblclick();
    await button(/^Filter.*2 filters applied/s).waitFor();
    await button(/Missing$/).waitFor();
    const { results } = (await (await answer).json()).data.checkInReport.paged;
    const places = results.flatMap(({ positions }) => positions.flatMap((one) => one.allowedLocations));
    // An empty answer would pass here, but not the next check, which needs both schools to occur.
    assert.ok(results.every(({ present }) => !present));
    assert.deepEqual([...new Set(places.map(({ name }) => name))].sort(), schools);

    await button(/Missing$/).click();
    await page.getByText('Not Present').waitFor();
    await checkAccessibility(page);
    await goBack();
    await button(/^Filter.*No filters applied/s).waitFor();

    // Far down the list, a visit to somebody leaves it where it is.
    await page.mouse.move(180, 500);
    const last = button(/^Young, /);
    // `count()` does not wait, so the loop turns the wheel until a matching row exists, at most 50
    // times.
    for (let turns = 0; turns < 50 && (await last.count()) === 0; turns += 1) {
      await page.mouse.wheel(0, 3000);
      // The list draws its next rows a moment later.
      await page.waitForTimeout(200);
    }
    // The trial click scrolls the row into view and waits until it stands still, so that the
    // height measured next is the one to compare with.
    await last.click({ trial: true });
    const { y } = await last.boundingBox();
    await last.click();
    await page.getByText(/^(Not )?Present$/).waitFor();
    await goBack();
    await until(async () => Math.abs((await last.boundingBox()).y - y) < 2);
  });
}
