/*
 * Follows an administrator from the list of people to the details of two of them, one inactive and
 * one active, and on to an absence of the second. The server's district is enlarged first, so that
 * one person belongs to many organisations. Later steps build on the search text and status that
 * earlier ones have left, so their order matters.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { looks, openFromMenu, openPhone } from './phone.mjs';

const administrator = people.find(({ role }) => role === 'administrator');
const employee = people.find(({ role }) => role === 'employee');
const now = () => new Date('2027-03-08T07:10:00');
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' });
const goBack = (page, look) => (look === 'ios' ? button(page, 'Back').click() : page.keyboard.press('Escape'));

async function chooseStatus(page, look, name) {
  await button(page, look === 'ios' ? /^Filter/ : 'Refine').click();
  // A radio button takes effect at once, while the iOS options have to be confirmed with Done.
  if (look === 'android') return page.getByRole('radio', { name, exact: true }).click();
  await page.getByRole('option', { name, exact: true }).click();
  await button(page, 'Done').last().click();
}

/** Which number the phone would call. */
async function call(page, number) {
  // Runs inside the page, so the listener and the noted address live there and are fetched with
  // another evaluate. The listener must stand before the link is pressed.
  await page.evaluate(() => {
    const note = ({ destination }) => {
      globalThis.called = destination.url;
    };
    navigation.addEventListener('navigate', note, { once: true });
  });
  await page.getByRole('link', { name: number }).click();
  await page.waitForFunction(() => globalThis.called);
  return page.evaluate(() => globalThis.called);
}

/** Ingrid de Groot belongs to so many other districts, which hers serves. */
function joinDistricts(district, count) {
  // The copies leave out the id, because each membership is a record of its own.
  const [{ id: _, ...ingrid }] = district.where('OrgUser', { lastName: 'de Groot' });
  for (let number = 1; number <= count; number++) {
    const { id: orgId } = district.add('Organization', { name: `District ${number}` });
    district.add('OrgUser', { ...ingrid, orgId });
    const relationship = { orgId: ingrid.orgId, relatesToOrganizationId: orgId, relationshipType: 'SERVICES' };
    // Only District 1 gets the relationship. The others are linked to her by membership alone.
    if (number === 1) district.add('OrganizationRelationship', relationship);
  }
}

for (const look of looks) {
  test(`an administrator finds people by name and status, and all there is to know of them (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: administrator.email, now });
    joinDistricts(backend.district, 30);
    await openFromMenu(page, look, 'People');
    await button(page, /^Clara Adams/).waitFor();
    await checkAccessibility(page);
    await page.getByRole('searchbox').fill('groot');
    // She is inactive, so the search finds nobody until the status is changed. This shows that
    // name and status work together.
    await page.getByText('No records').waitFor();
    await chooseStatus(page, look, 'Inactive');
    await button(page, /^Ingrid de Groot/).click();
    await page.getByText('This person is currently inactive').waitFor();
    await page.getByText('Manages Locations').waitFor();
    // The last of the thirty shows that the long list is complete.
    await page.getByText('District 30').waitFor();
    // A trial only checks that the button could be pressed. No password is reset for her.
    await button(page, 'Reset').click({ trial: true });
    await page.getByRole('tab', { name: 'Employee', exact: true }).click();
    await page.getByText('Music teacher', { exact: true }).last().waitFor();
    await checkAccessibility(page);
    await goBack(page, look);

    // Only the iOS look has begun anew.
    if (look === 'android') await chooseStatus(page, look, 'Active');
    await page.getByRole('searchbox').fill(employee.lastName);
    await button(page, new RegExp(`^${employee.name}`)).click();
    const { phone } = backend.find.user(employee.email);
    // The link shows 5550100123 as (555) 010-0123, but has to call the bare digits.
    assert.equal(await call(page, phone.replace(/(...)(...)(....)/, '($1) $2-$3')), `tel:${phone}`);
    await button(page, 'Reset').click();
    await page.getByText('Reset password email has been sent').waitFor();
    await page.getByText('Elementary teacher', { exact: true }).last().waitFor();
    await page.getByText('12:00 PM - 3:00 PM').waitFor();
    // The numbers must add up: 10 days less 1 used and 3.5 planned leave 5.5.
    await page.getByLabel('Sick leave (10 Days), Used 1, Planned 3.5, Remaining 5.5').waitFor();
    await checkAccessibility(page);

    const absence = backend.find.absence(employee.email);
    const row = button(page, new RegExp(`#${absence.id}`));
    await button(page, 'All').last().click();
    await page.getByText(`${employee.name}'s Schedule`).waitFor();
    await row.last().click();
    await page.getByText('Delete absence').waitFor();
    // Read from the app's own state, since two absences could look alike on the page.
    const openId = () => globalThis.velmora.store.getState().absenceV2.serverData.absence.id;
    assert.equal(await page.evaluate(openId), absence.id);
  });
}
