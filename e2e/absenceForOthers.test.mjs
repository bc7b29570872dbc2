/*
 * Follows an administrator who handles absences of teachers, in both looks. The first test enters
 * an absence with a prearranged substitute, then replaces her and finally leaves the shift
 * unassigned, while the backend refuses some requests and loses an answer. The second starts with
 * an absence that is partly over and checks that changing or deleting the rest leaves the days
 * already worked untouched. Both compare the page with the records in the backend's district, and
 * look for accessibility problems and, with checkPage, for crowded texts.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { findCrowdedTexts } from './enlargedText.mjs';
import { findSoon, looks, openPhone, signIn } from './phone.mjs';

const administrator = people.find(({ role }) => role === 'administrator');
const now = () => new Date('2027-03-08T05:40:00');
const notes = 'The keys are in the office.';

/**
 * The texts are looked at through findSoon, with an empty list as the wanted result, whereas the
 * accessibility check looks once. The page should therefore have settled before this is called.
 */
async function checkPage(page) {
  await checkAccessibility(page);
  await findSoon(() => findCrowdedTexts(page), []);
}

for (const look of looks) {
  test(`an administrator enters an absence for a teacher, and finds her a substitute and another (${look})`, async (t) => {
    // Text at twice its size is what makes the search for crowded texts in checkPage meaningful.
    const { page, backend } = await openPhone(t, look, { as: administrator.email, now, textScale: 2 });
    const button = (name) => page.getByRole('button', { name }).last();
    const radio = (name) => page.getByRole('radio', { name }).last();
    const back = () => button('Back').click();
    // Matches a range of times such as 8:00 AM - 3:00 PM. A locator searches anew at each use, so
    // it can be defined before the shift is on the page.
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
    // A trial click waits until the button could be clicked but doesn't click it, so the page
    // checked next has its list of substitutes.
    await button(/Elena Foster/).click({ trial: true });
    await checkPage(page);
    await button(/Elena Foster/).click();
    // The s flag lets the dot match line breaks too, which may stand between the label and the
    // name.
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
    // The notes typed above identify the new vacancy. If there is none, ?. turns that into a
    // failed comparison instead of a TypeError.
    const [vacancy] = backend.district.where('Vacancy', { notesToReplacement: notes });
    assert.equal(vacancy?.details.length, 1);

    await button(/^Special education teacher/).click();
    await button(/Filled.*Elena Foster/s).click();
    // Goes from the assigned substitute through the reason for the change to the point where
    // another one can be picked or the shift unassigned. It is used for both.
    const change = async () => {
      await button(/^Assigned sub/).click();
      await button(/^Reason/).click();
      await radio('Illness').click();
      await button('Done').click();
    };
    await change();
    // Refusing the cancellation must leave the choice open, because the same substitute is pressed
    // again afterwards.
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
  test(`what was worked stays when the office changes the rest of an absence over the end of a month (${look})`, async (t) => {
    // The function given to openPhone reads this variable at each call, so assigning to it later
    // moves that clock to April.
    let time = '2027-03-29T06:30:00';
    const { page, backend } = await openPhone(t, look, { now: () => new Date(time) });
    const { district } = backend;
    // The first four are the days of the absence; the fifth is a free day that the office adds
    // later.
    const [first, second, third, last, next] = ['03-30', '03-31', '04-01', '04-05', '04-06'].map(
      (day) => `2027-${day}`,
    );
    const absence = district
      .all('Absence')
      .find(({ details }) => details[0].startDate === first && details.length === 4);
    const teacher = district.get('Employee', absence.employeeId);
    const [vacancy] = district.where('Vacancy', { absenceId: absence.id });
    const substitute = district.get('Employee', district.get('Assignment', vacancy.details[0].assignmentId).employeeId);
    const name = `${substitute.firstName} ${substitute.lastName}`;
    // The first day is marked as verified, and the second gets an end that differs from the
    // schedule. Recalculating either day would show in the comparisons with `worked`.
    vacancy.details[0].verifiedAtLocal = `${first}T16:00:00`;
    // He stayed for a meeting, which no schedule knows.
    vacancy.details[1].endTimeLocal = `${second}T16:30:00`;
    // Gives the times, day part, pay code and assignment of the wanted days, first from the
    // absence and then from the vacancy. Values are copied into new arrays, so `worked` stays as
    // it was when the records change.
    const read = (...days) =>
      [...absence.details, ...vacancy.details]
        .filter(({ startDate }) => days.includes(startDate))
        .map((day) => [day.startTimeLocal, day.endTimeLocal, day.dayPartId, day.payCodeId, day.assignmentId]);
    const datesOf = ({ details }) => details.map(({ startDate }) => startDate);
    const worked = read(first, second);

    time = '2027-04-01T06:30:00';
    // The page has a clock of its own, which has to move along with `time`.
    await page.clock.setFixedTime(new Date(time));
    await signIn(page, administrator.email);
    const button = (label) => page.getByRole('button', { name: label }).last();
    await button(new RegExp(`^${teacher.firstName} ${teacher.lastName}`)).click();
    await page.getByText('April 1,5, 2027', { exact: true }).waitFor();

    await button(/^Date/).click();
    await button('Next month').click();
    await button(/^Tuesday, April 6/).click();
    // April 5 was chosen already, so pressing it takes it out, while April 6 comes in. Of the days
    // from today on, April 1 and 6 remain.
    await button(/^Monday, April 5/).click();
    await button('Done').click();
    await button(/^Time/).click();
    await page.getByRole('radio', { name: 'Half Day AM' }).click();
    await button('Save changes').click();
    await page.getByText(`The assignment filled by ${name} on April 5, 2027 will be cancelled.`).waitFor();
    await checkAccessibility(page);
    await button('Yes').click();
    // This only asks; the deletion is confirmed further down. The checks in between therefore
    // still find four days.
    await button('Delete absence').click();
    assert.deepEqual(datesOf(absence), [first, second, third, next]);
    assert.deepEqual(datesOf(vacancy), [first, second, third, next]);
    // The half day applies from April 1 on. The two days in March keep their full day although the
    // form was changed as a whole.
    assert.deepEqual(
      absence.details.map(({ dayPartId }) => dayPartId),
      ['FULL_DAY', 'FULL_DAY', 'HALF_DAY_MORNING', 'HALF_DAY_MORNING'],
    );
    assert.deepEqual(read(first, second), worked);

    await page.getByText(`${name} worked on March 30-31, 2027.`).waitFor();
    await checkPage(page);
    await button('Yes, from today on').click();
    await button(/^Date.*March 30-31, 2027/).waitFor();
    // Asks for all five days and gets no more than the two in March, which proves both that the
    // later ones are gone and that the worked ones are unchanged.
    assert.deepEqual(read(first, second, third, last, next), worked);

    // With nothing left but worked days, the question is a plain yes, and this time the whole
    // absence goes.
    await button('Delete absence').click();
    await page.getByText(`${name} worked on March 30-31, 2027.`).waitFor();
    await button('Yes').click();
    await button('Delete absence').waitFor({ state: 'detached' });
    assert.equal(district.get('Absence', absence.id), undefined);
  });
}
