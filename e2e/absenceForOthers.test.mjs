import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { findCrowdedTexts } from './enlargedText.mjs';
import { looks, openPhone } from './phone.mjs';

const administrator = people.find(({ role }) => role === 'administrator');
const now = () => new Date('2027-03-08T05:40:00');
const notes = 'The keys are in the office.';

async function checkPage(page) {
  await checkAccessibility(page);
  assert.deepEqual(await findCrowdedTexts(page), []);
}

for (const look of looks) {
  test(`an administrator enters an absence for a teacher, and finds her a substitute and another (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: administrator.email, now, textScale: 2 });
    const button = (name) => page.getByRole('button', { name }).last();
    const radio = (name) => page.getByRole('radio', { name }).last();
    const back = () => button('Back').click();
    const shift = button(/[AP]M - .*[AP]M/);

    if (look === 'ios') {
      await page.getByRole('tab', { name: 'Add' }).click();
      await button(/^Absence/).click();
    } else {
      await button('Menu').click();
      await button('Absence & Vacancy').click();
      await button('Create Absence').click();
    }
    await page.getByRole('searchbox').last().fill('Adams');
    await button(/Clara Adams/).click();

    await button(/^Date/).click();
    await button(/^Tuesday, March 9/).click();
    await button('Done').click();
    await button(/^Reason/).click();
    await radio(/^Sick leave/).click();
    await button(/^Special education teacher/).click();
    await checkPage(page);
    await button(/^Notes to substitute/).click();
    await page.getByRole('textbox', { name: 'Notes to substitute' }).fill(notes);
    await back();
    await shift.click();
    await button(/^Prearrange sub for this shift/).click();
    await button(/Elena Foster/).click({ trial: true });
    await checkPage(page);
    await button(/Elena Foster/).click();
    await button(/^Prearranged sub.*Elena Foster/s).waitFor();
    await back();
    await back();

    // The server takes its time, and then refuses.
    backend.control({ delay: 700, fail: { operation: 'CreateAbsence', text: 'The server is being looked after.' } });
    await button('Create absence').click();
    await page.getByText('The server is being looked after.').waitFor();
    await button('Close').click();
    await button('Create absence').click();
    await page.getByText(/^Confirmed #/).waitFor();
    backend.control({ delay: 0 });
    const [vacancy] = backend.district.where('Vacancy', { notesToReplacement: notes });
    assert.equal(vacancy?.details.length, 1);

    await button(/^Special education teacher/).click();
    await button(/Filled.*Elena Foster/s).click();
    const change = async () => {
      await button(/^Assigned sub/).click();
      await button(/^Reason/).click();
      await radio('Illness').click();
      await button('Done').click();
    };
    await change();
    backend.control({ fail: { operation: 'CancelAbsenceVacancyAssignment', text: 'Somebody else is at it.' } });
    await button(/Daniel Diaz/).click();
    await page.getByText('Somebody else is at it.').first().waitFor();
    // The answer that she has it gets lost.
    backend.control({ lose: { operation: 'CreateAbsenceVacancyAssignment' } });
    await button(/Daniel Diaz/).click();
    await button(/^Assigned sub.*Daniel Diaz/s).waitFor();
    await change();
    await button('Unassign').click();
    await button(/^Assign sub for this shift/).waitFor();
    await checkPage(page);
  });
}
