import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { looks, openFromMenu, openPhone, signIn } from './phone.mjs';

const administrator = people.find(({ role }) => role === 'administrator');
/** A Monday, early. */
const now = () => new Date('2027-03-08T05:40:00');
/** Pages lie above each other: the last one is in front. */
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' }).last();

/** Chooses by the iOS look's wheel, or in the Android look's dialog. */
async function choose(page, look, row, name) {
  await button(page, row).click();
  const option = page.getByRole(look === 'ios' ? 'option' : 'radio', { name, exact: true }).last();
  await option.click();
  if (look === 'ios') await button(page, 'Done').click();
  await option.waitFor({ state: 'detached' });
}

async function openBlankForm(page, look) {
  if (look === 'ios') {
    await page.getByRole('tab', { name: 'Add' }).click();
    return button(page, /^Vacancy/).click();
  }
  await button(page, 'Menu').click();
  await button(page, 'Absence & Vacancy').click();
  await button(page, 'Create Vacancy').click();
}

const openTomorrow = async (page, look) => {
  await openFromMenu(page, look, 'Home');
  await button(page, /Tue, Mar 9/i).click();
};

/** From the report of its first day. */
const openSaved = async (page, title) => {
  await button(page, new RegExp(`^${title}`)).click();
  await page.getByRole('textbox', { name: 'Title' }).waitFor();
};

for (const look of looks) {
  test(`a vacancy of three days is created, and a substitute gets it (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: administrator.email, now });
    const { district } = backend;
    await openBlankForm(page, look);
    await choose(page, look, /^Position type/, 'Elementary teacher');
    await page.getByRole('textbox', { name: 'Title' }).fill('Chess week');
    await choose(page, look, /^Bell schedule/, 'Regular day');
    await button(page, /^Dates/).click();
    for (const day of [11, 9, 10]) await button(page, new RegExp(`, March ${day}\\b`)).click();
    await checkAccessibility(page);
    await button(page, 'Select Dates').click();
    await button(page, /^Dates.*March 9-11, 2027/).waitFor();

    await choose(page, look, /^Accounting code/, 'Multiple allocations');
    for (const [code, share] of [
      ['100 General fund', '33.3'],
      ['210 Title I', '66.7'],
    ]) {
      await choose(page, look, 'Select Accounting code', code);
      await page.getByRole('textbox', { name: `Amount for ${code}` }).fill(share);
      if (share === '33.3') await button(page, 'Add').click();
    }
    await checkAccessibility(page);
    await button(page, 'Back').click();
    await button(page, /^Accounting code.*Allocated 2 codes/).waitFor();
    await button(page, /^Notes/).click();
    await page.getByRole('textbox', { name: 'Notes to substitute' }).fill('The boards are in the gym.');
    await button(page, 'Next').click();
    await checkAccessibility(page);

    // Two quick taps, and the answer gets lost on its way back.
    backend.control({ lose: { operation: 'CreateVacancy', asPage: true } });
    await button(page, 'Create Vacancy').dblclick();
    await page.getByText(/^Confirmed #/).waitFor();
    const created = district.where('Vacancy', { notesToReplacement: 'The boards are in the gym.' });
    assert.equal(created.length, 1);
    assert.deepEqual(
      created[0].details.map((day) => [
        day.startDate,
        ...day.accountingCodeAllocations.map((one) => one.allocation.toFixed(3)),
      ]),
      ['2027-03-09', '2027-03-10', '2027-03-11'].map((day) => [day, '0.333', '0.667']),
    );

    await openTomorrow(page, look);
    await openSaved(page, 'Chess week');
    await button(page, /Tap to select/).click();
    const free = page.getByRole('button', { name: /Available\s*Yes/ }).first();
    const [, name] = (await free.innerText()).split('\n');
    const [firstName, lastName] = name.split(' ');
    await page.getByRole('searchbox').last().fill(lastName);
    const candidate = button(page, new RegExp(name));
    backend.control({ fail: { operation: 'AssignVacancy', text: 'She is on her way to another school.' } });
    await candidate.click();
    await page.getByText('She is on her way to another school.').first().waitFor();
    assert.equal(created[0].details[0].assignmentId ?? null, null);
    await candidate.click();
    await button(page, new RegExp(`^${name}.*@`)).waitFor();
    await checkAccessibility(page);

    await openFromMenu(page, look, 'Logout');
    const [substitute] = district.where('OrgUser', { firstName, lastName, isReplacementEmployee: true });
    await signIn(page, substitute.email);
    await openFromMenu(page, look, look === 'ios' ? 'Schedule' : 'My Schedule');
    await page.getByText(`#C${created[0].details[0].assignmentId}`).first().waitFor();
  });

  test(`one day of a vacancy is changed, and everything is found as it was typed (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: administrator.email, now });
    const { district } = backend;
    const vacancy = backend.find.vacancy(administrator.email, { days: 3 });
    const ids = vacancy.details.map(({ id }) => id);
    const title = page.getByRole('textbox', { name: 'Title' });
    const day = button(page, /^Wed, Mar 10/);
    await openTomorrow(page, look);
    await openSaved(page, district.get('Position', vacancy.positionId).title);

    await title.fill('Chess week');
    await page.getByRole('switch', { name: 'Same for all days' }).click();
    await day.click();
    await choose(page, look, /^Time\b/, 'Half Day PM');
    await choose(page, look, /^Accounting code/, '210 Title I');
    await button(page, 'Save').click();
    await button(page, /^Notes/).click();
    await page.getByRole('textbox', { name: 'Administrator notes' }).fill('Paid by the club.');
    await button(page, 'Next').click();
    await button(page, /Tap to select/).click();
    await button(page, /Qualified/).waitFor();
    await (look === 'ios' ? button(page, 'Back').click() : page.keyboard.press('Escape'));

    await button(page, 'Save').click();
    await page.getByText(`Confirmed #${vacancy.id}`).waitFor();
    assert.deepEqual(
      vacancy.details.map((one) => [one.id, one.dayPortion, one.accountingCodeAllocations.length]),
      [
        [ids[0], 1, 0],
        [ids[1], 0.5, 1],
        [ids[2], 1, 0],
      ],
    );
    await openFromMenu(page, look, 'Home');
    await openSaved(page, 'Chess week');
    await button(page, /^Wed, Mar 10.*Half Day PM/).click();
    await button(page, /^Accounting code.*210 Title I/).waitFor();
  });
}
