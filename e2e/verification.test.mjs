/*
 * Plays an administrator in the browser, once for each look, who verifies a substitute's day and
 * then undoes it. The test acts from two sides: it changes and reads the backend's records
 * directly, and works the page through buttons and texts. The steps build on one another: hours
 * corrected behind the page's back must first be shown, then the day can be verified, undone,
 * corrected again and verified a second time. The waits between the steps keep one step's message
 * from being taken for the next one's.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { looks, openFromMenu, openPhone } from './phone.mjs';

const { email } = people.find(({ role }) => role === 'administrator');
const now = () => new Date('2027-03-10T18:00:00');
/**
 * A plain string must match the whole name, since Playwright otherwise accepts any part of it in
 * any case: 'Verify' would also find 'Undo verify'. A regular expression sets its own bounds.
 */
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' });

/**
 * Each look has its own road to the summary. Both end once a row whose name ends in "Verified" is
 * there, so callers find the counts loaded.
 */
async function openSummary(page, look) {
  if (look === 'ios') {
    await openFromMenu(page, look, 'Tasks');
    await button(page, 'Approve time').waitFor();
    await checkAccessibility(page);
    await button(page, 'Verify sub assignments').click();
  } else {
    await button(page, 'Menu').click();
    await button(page, 'Absence & Vacancy').click();
    await button(page, 'Verify').click();
  }
  await button(page, /Verified$/)
    .first()
    .waitFor();
}

/** By the row's menu, or by what a swiped row shows to those who can't swipe. */
async function verify(page, look, row) {
  const isIos = look === 'ios';
  const actions = button(page, isIos ? 'Show actions' : 'More options');
  // The divs that hold both the row and an actions button lie inside one another, and the last in
  // document order is the innermost. Its button is thus the one next to this row, not that of a
  // neighbour.
  const own = page.locator('div').filter({ has: row }).filter({ has: actions }).last().locator(actions);
  await (isIos ? own.press('Enter') : own.click());
  await page.getByText('Verify', { exact: true }).last().click();
}

async function chooseSchool(page, look, name) {
  await button(page, 'School All').click();
  // In the Android look the choice of a school ends the matter, while the iOS list stays open
  // until Done is pressed.
  if (look === 'android') return page.getByRole('radio', { name }).click();
  await page.getByRole('option', { name }).click();
  await button(page, 'Done').click();
}

for (const look of looks) {
  test(`a day is verified once its pay is right, and taken back (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: email, now });
    const { district, find } = backend;
    const day = find.dayToVerify(email, { payTypeId: 'HOURLY' });
    const { startDate, locationId } = day;
    // Noon without a zone is read as local time. A bare date would be read as midnight UTC, which
    // is still the day before in American zones.
    const date = new Date(`${startDate}T12:00`).toLocaleDateString('en-US', {
      weekday: 'short',
      month: 'short',
      day: 'numeric',
    });
    const { firstName, lastName } = find.substituteOn(day);
    const row = button(page, new RegExp(`^${firstName} ${lastName}`));
    const verifiedRow = row.filter({ has: page.getByLabel('Verified') });
    /** How the summary counts the day, in one school or in all. */
    const summaryRow = (place) => {
      // Counted anew at each call, so the expected name follows what the test has done so far.
      // With three records, two of them assigned and one of those verified, it ends in "1/2
      // Verified".
      const worked = district.where('VacancyDetail', { startDate, orgId: day.orgId, ...place });
      const assigned = worked.filter(({ assignmentId }) => assignmentId);
      const verified = assigned.filter(({ verifiedAtLocal }) => verifiedAtLocal);
      return button(page, `${date}, ${verified.length}/${assigned.length} Verified`);
    };

    await openSummary(page, look);
    await checkAccessibility(page);
    await chooseSchool(page, look, district.get('Location', locationId).name);
    await summaryRow({ locationId }).click();
    await row.waitFor();
    await checkAccessibility(page);

    /** Somebody in the office has just corrected the hours, which shows before anything is verified. */
    const verifyCorrected = async (endTimeLocal, hours) => {
      // From 8:00 to 9:30 makes the 1.5 hours expected below. The page still shows the old hours
      // when Verify is pressed, so the press must bring the notice and the new hours and leave the
      // day unverified.
      district.change(day, { startTimeLocal: `${startDate}T08:00:00`, endTimeLocal });
      await verify(page, look, row);
      await page.getByText(/^This has changed/).waitFor();
      await row.filter({ hasText: hours }).waitFor();
      assert.ok(!day.verifiedAtLocal);
    };
    await verifyCorrected(`${startDate}T09:30:00`, '1.5 Hours');

    await verify(page, look, row);
    await page.getByText('Assignment has been verified').waitFor();
    await row.waitFor({ state: 'detached' });
    assert.ok(day.verifiedAtLocal);

    // The finger's target lies over the switch, and in the Android look the banner does too.
    await page.getByText('Assignment has been verified').waitFor({ state: 'detached' });
    await page.getByRole('switch', { name: 'Show unverified only' }).click({ force: true });
    await verifiedRow.click();
    await checkAccessibility(page);
    await button(page, 'Undo verify').click();
    await page.getByText('Assignment has been un-verified').waitFor();
    await row.waitFor();
    await verifiedRow.waitFor({ state: 'detached' });
    assert.ok(!day.verifiedAtLocal);

    // The notice of the first correction must be gone, or the wait for the second one would be met
    // by it at once.
    await page.getByText(/^This has changed/).waitFor({ state: 'detached' });
    await verifyCorrected(`${startDate}T13:00:00`, '5 Hours');
    await verify(page, look, row);
    await page.getByText('Assignment has been verified').waitFor();
    await (look === 'ios' ? button(page, 'Back').click() : page.keyboard.press('Escape'));
    // In the iOS look the summary begins anew, with all schools.
    await summaryRow(look === 'android' && { locationId }).waitFor();
  });
}
