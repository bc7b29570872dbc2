/*
 * An administrator takes vacancies through their life in each look: one is created and filled, one
 * has a single day changed, and two that are under way are changed, one of them then being cut
 * short. Everything is done on the page, and the outcome is compared with the records in the
 * backend's district. The tests count on these records being live: one that was fetched before a
 * change is read again after it, without another lookup. Most waits follow a save or a closing
 * dialog, as the next step needs its result.
 */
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
  // Until the option has gone, the dialog may still take the next click.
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
  // The clock stands at Monday, March 8, so tomorrow is the Tuesday on which the new vacancy
  // begins.
  await button(page, /Tue, Mar 9/i).click();
};

/** From the report of its first day. */
const openSaved = async (page, title) => {
  const row = button(page, new RegExp(`^${title}`));
  // Of a long report only the rows in sight are there.
  await page.mouse.move(180, 500);
  // At most 100 turns of 300 pixels are made. If the row hasn't come by then, the click below
  // waits for it and fails.
  for (let turns = 0; turns < 100 && (await row.count()) === 0; turns++) {
    await page.mouse.wheel(0, 300);
    await page.waitForTimeout(100);
  }
  await row.click();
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
    // The days are pressed as 11, 9 and 10, and the form still has to show them in order, as March
    // 9-11.
    for (const day of [11, 9, 10]) await button(page, new RegExp(`, March ${day}\\b`)).click();
    await checkAccessibility(page);
    await button(page, 'Select Dates').click();
    await button(page, /^Dates.*March 9-11, 2027/).waitFor();

    await choose(page, look, /^Accounting code/, 'Multiple allocations');
    // The shares are typed as percentages that add up to 100, and stored as fractions: 33.3
    // becomes 0.333 and 66.7 becomes 0.667.
    for (const [code, share] of [
      ['100 General fund', '33.3'],
      ['210 Title I', '66.7'],
    ]) {
      await choose(page, look, 'Select Accounting code', code);
      await page.getByRole('textbox', { name: `Amount for ${code}` }).fill(share);
      // Only the first round presses Add, to make room for the second code. After the second it
      // would leave an allocation with nothing in it.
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
    // Neither the second tap nor the lost answer may lead to a second vacancy.
    assert.equal(created.length, 1);
    // Three decimals are compared, so the tiny remainders of floating-point division don't count.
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
    // The row's text has a line for each of its parts, and the name is on the second.
    const [, name] = (await free.innerText()).split('\n');
    // Only two words are kept. Somebody with a longer name would not be found by first and last
    // name further down.
    const [firstName, lastName] = name.split(' ');
    await page.getByRole('searchbox').last().fill(lastName);
    const candidate = button(page, new RegExp(name));
    backend.control({ fail: { operation: 'AssignVacancy', text: 'She is on her way to another school.' } });
    await candidate.click();
    await page.getByText('She is on her way to another school.').first().waitFor();
    // A missing id may be undefined or null, and both count as nobody here. The refusal must leave
    // the day free, and the list open for a second click on the same person.
    assert.equal(created[0].details[0].assignmentId ?? null, null);
    await candidate.click();
    await button(page, new RegExp(`^${name}.*@`)).waitFor();
    await checkAccessibility(page);

    await openFromMenu(page, look, 'Logout');
    // The page gave no more than a name, so the email to sign in with is looked up in the
    // district.
    const [substitute] = district.where('OrgUser', { firstName, lastName, isReplacementEmployee: true });
    await signIn(page, substitute.email);
    await openFromMenu(page, look, look === 'ios' ? 'Schedule' : 'My Schedule');
    // The substitute must see the very assignment that was made above, so its number is read from
    // the vacancy's first day.
    await page.getByText(`#C${created[0].details[0].assignmentId}`).first().waitFor();
  });

  test(`schools that only the end of their names tells apart are told apart (${look})`, async (t) => {
    const { page } = await openPhone(t, look, { as: administrator.email, now });
    await page.setViewportSize({ width: 320, height: 700 });
    await openBlankForm(page, look);
    await choose(page, look, /^Position type/, 'Elementary teacher');
    // Text that is cut off needs more room than its box has. Width and height are both compared,
    // so a name that is clipped at the side fails, and so does one that wraps and is clipped
    // below.
    const isWhole = () =>
      page
        .getByText(/Elementary School, South Campus$/)
        .last()
        .evaluate((name) => name.scrollWidth <= name.clientWidth && name.scrollHeight <= name.clientHeight);
    await button(page, /^Location/).click();
    assert.ok(await isWhole(), 'among the schools');
    // The list was opened only for a look at the names. It has to close first, because choose
    // presses the row itself.
    await button(page, look === 'ios' ? 'Done' : 'Dismiss dialog').click();
    await choose(page, look, /^Location/, 'Dr. Martin Luther King Jr. Elementary School, South Campus');
    assert.ok(await isWhole(), 'in the row');
  });

  test(`one day of a vacancy is changed, and everything is found as it was typed (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: administrator.email, now });
    const { district } = backend;
    const vacancy = backend.find.vacancy(administrator.email, { days: 3 });
    // The ids are noted before the save. The comparison below can then tell days that were kept
    // from days that were made anew.
    const ids = vacancy.details.map(({ id }) => id);
    const title = page.getByRole('textbox', { name: 'Title' });
    const day = button(page, /^Wed, Mar 10/);
    await openTomorrow(page, look);
    await openSaved(page, district.get('Position', vacancy.positionId).title);

    await title.fill('Chess week');
    // Once this is switched, Wednesday can be opened by itself. What is chosen there must leave
    // its neighbors alone.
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
    // The list of substitutes is opened and left without a choice. The title, the changed day and
    // the notes aren't confirmed yet, and have to outlast this.
    await (look === 'ios' ? button(page, 'Back').click() : page.keyboard.press('Escape'));

    await button(page, 'Save').click();
    // The number is that of the vacancy opened above, so it was changed and not created a second
    // time.
    await page.getByText(`Confirmed #${vacancy.id}`).waitFor();
    // Only the middle day differs, with half a day and one code. The others keep their whole day
    // and have no code.
    assert.deepEqual(
      vacancy.details.map((one) => [one.id, one.dayPortion, one.accountingCodeAllocations.length]),
      [
        [ids[0], 1, 0],
        [ids[1], 0.5, 1],
        [ids[2], 1, 0],
      ],
    );
    await openFromMenu(page, look, 'Home');
    // The new title is the one to look for now; the row was found by that of the position before.
    await openSaved(page, 'Chess week');
    await button(page, /^Wed, Mar 10.*Half Day PM/).click();
    await button(page, /^Accounting code.*210 Title I/).waitFor();
  });

  test(`what is over stays as it was worked when a vacancy under way changes (${look})`, async (t) => {
    // On Wednesday, March 10, the days of March 8 and 9 are over and the later ones are still to
    // come. The whole test turns on this line between them.
    const wednesday = () => new Date('2027-03-10T05:40:00');
    const { page, backend } = await openPhone(t, look, { as: administrator.email, now: wednesday });
    const { district } = backend;
    const find = (title) =>
      district.all('Vacancy').find(({ positionId }) => district.get('Position', positionId).title === title);
    const nameOf = ({ assignmentId }) => {
      // A day without an assignment gives an empty object here instead of an error. The name is
      // then undefined, which list writes as a dash.
      const { employeeId } = district.get('Assignment', assignmentId) ?? {};
      const { firstName, lastName } = district.get('Employee', employeeId) ?? {};
      return firstName && `${firstName} ${lastName}`;
    };
    // Each day becomes one string of day, local end and name. '10 11:15' with a name is March 10
    // as a half day in the morning, while a whole day ends at 15:00.
    const list = ({ details }) =>
      details.map((day) => `${day.startDate.slice(8)} ${day.endTimeLocal.slice(11, 16)} ${nameOf(day) ?? '-'}`);
    // Days in a row with the same person share one button, which is found by the name and the
    // range of dates. Any white space may lie between the two.
    const row = (name, days) => button(page, new RegExp(`${name}\\s*${days}, 2027`));
    // With a name, the list is searched by its second word. Without one, any available person will
    // do, and button takes the last that matches. The name that was pressed is returned, for the
    // checks that follow.
    const chooseFree = async (name = '') => {
      await button(page, /Qualified/).waitFor();
      if (name) await page.getByRole('searchbox').last().fill(name.split(' ')[1]);
      // The s flag lets the dot run over line breaks, since name and availability may stand on
      // different lines of the row.
      const free = button(page, new RegExp(`${name}.*Available\\s*Yes`, 's'));
      const [, chosen] = (await free.innerText()).split('\n');
      await free.click();
      return chosen;
    };

    // Nobody had the first two days, and nobody gets them now. Who takes the others is paid by a code of their own.
    const open = find('Science lab');
    // The first and the third pay code of the organization are used, and the second is passed
    // over. The order of the records therefore matters.
    const [usual, , own] = district.where('PayCode', { orgId: open.orgId });
    // Every possible substitute gets the same code, so it doesn't matter whom chooseFree picks.
    for (const one of district.where('OrgUser', { isReplacementEmployee: true })) one.payCodeId = own.id;
    await openSaved(page, 'Science lab');
    await choose(page, look, /^Time\b/, 'Half Day AM');
    await button(page, 'Save').click();
    await page.getByText(`Confirmed #${open.id}`).waitFor();
    await button(page, /Tap to select/).click();
    const taker = await chooseFree();
    await button(page, new RegExp(`^${taker}.*@`)).waitFor();
    await button(page, 'Save').click();
    await page.getByText(`Confirmed #${open.id}`).waitFor();
    // The two days that are over keep the usual code. Only the two to come take that of the
    // substitute.
    assert.deepEqual(
      open.details.map(({ payCodeId }) => payCodeId),
      [usual.id, usual.id, own.id, own.id],
    );
    // The half day, too, reaches only what lies ahead: March 8 and 9 still end at 15:00 and have
    // nobody, while March 10 and 11 end at 11:15.
    assert.deepEqual(list(open), ['08 15:00 -', '09 15:00 -', `10 11:15 ${taker}`, `11 11:15 ${taker}`]);

    // Two substitutes shared this one. A day more leaves the others as they are, and has nobody.
    await openFromMenu(page, look, 'Home');
    const shared = find('Reading lab');
    // Both names are read before anything changes, as the later days are about to pass to somebody
    // else.
    const [first, second] = [nameOf(shared.details[0]), nameOf(shared.details[1])];
    await openSaved(page, 'Reading lab');
    await page.getByText(first, { exact: true }).last().waitFor();
    await row(second, 'March 10-11').waitFor();
    await button(page, /^Dates/).click();
    await button(page, /, March 12\b/).click();
    await button(page, 'Select Dates').click();
    await button(page, 'Save').click();
    await page.getByText('March 11, 2027 would change').waitFor();
    // March 11 has hours of its own. Keeping them is why it still ends at 11:15 in the list below,
    // while the added March 12 ends at 15:00.
    await button(page, 'Yes, keep them').click();
    await row('No substitute selected', 'March 12').waitFor();
    await checkAccessibility(page);

    await row(second, 'March 10-11').click();
    const third = await chooseFree();
    // Taking the days from somebody who has them needs this second step. For March 12, which
    // nobody has, the choice alone is enough.
    await button(page, 'Assign').click();
    await row(third, 'March 10-11').waitFor();
    await row('No substitute selected', 'March 12').click();
    await chooseFree(third);
    // The third substitute now has March 12 as well, so two rows become one from March 10 to 12.
    await row(third, 'March 10-12').waitFor();
    const worked = [`08 15:00 ${first}`, `09 15:00 ${second}`];
    assert.deepEqual(list(shared), [...worked, `10 15:00 ${third}`, `11 11:15 ${third}`, `12 15:00 ${third}`]);

    // The question names who worked on the days that are over. Deleting from today on takes away
    // March 10 to 12 and leaves those two days with their people and hours.
    await button(page, 'Delete').click();
    await page.getByText(`${first} worked on March 8, 2027. ${second} worked on March 9, 2027.`).waitFor();
    await button(page, 'Yes, from today on').click();
    await page.getByText('Edit Vacancy').waitFor({ state: 'detached' });
    assert.deepEqual(list(shared), worked);
  });
}
