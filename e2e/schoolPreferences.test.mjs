/*
 * For each look, one signed-in substitute filters jobs down to favorites and finds none at
 * Northgate, then marks schools and sees the job list follow. The steps build on one another in a
 * single page: the filter set at the start stays in force, and the favorites are still there when
 * one of their schools is hidden.
 */
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { looks, openFromMenu, openPhone } from './phone.mjs';

const substitute = people.find(({ role }) => role === 'substitute');
const now = () => new Date('2027-03-08T09:00:00');
/**
 * A string has to match the whole name, so 'Add' leaves out 'Add Middle and high schools'. A
 * regular expression may match a part.
 */
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' });

/** Chooses something in the way of the look. */
async function choose(page, look, name) {
  if (look === 'android') return page.getByRole('radio', { name }).click();
  await page.getByRole('option', { name }).click();
  await button(page, 'Done').last().click();
}

/** Looks for jobs at a school, among those that the filter lets through. */
async function findJobs(page, look, school, areOffered) {
  await openFromMenu(page, look, 'Assignments');
  await page.getByPlaceholder('Search', { exact: true }).fill(school);
  // Both outcomes wait for something that appears. A missing job is shown by the text of the empty
  // list, not by a wait that runs out.
  const found = areOffered ? button(page, new RegExp(`${school}.*[AP]M`)).first() : page.getByText('No assignments');
  await found.waitFor();
}

/** Gives a mark to a school or a group of the larger district, and goes back to the list. */
async function mark(page, look, status, name) {
  await openFromMenu(page, look, 'School Preferences');
  await page.getByRole('tab', { name: status }).click();
  await button(page, 'Edit').click();
  await button(page, 'Add').click();
  await button(page, /^District/).click();
  await choose(page, look, 'Cedar Valley School District');
  await button(page, `Add ${name}`).click();
  await checkAccessibility(page);
  await button(page, `Added ${name}`).waitFor({ state: 'detached' });
  await (look === 'ios' ? button(page, 'Done').click() : page.keyboard.press('Escape'));
  await page.getByRole('tab', { name: status }).click();
}

for (const look of looks) {
  test(`jobs follow the schools that are favoured and hidden (${look})`, async (t) => {
    const { page } = await openPhone(t, look, { as: substitute.email, now });
    await button(page, /^Filter/).click();
    await button(page, /^Preferences/).click();
    await choose(page, look, 'Favorites Only');
    await button(page, 'Apply').click();
    await findJobs(page, look, 'Northgate', false);

    await mark(page, look, 'Favorites', 'Middle and high schools');
    await page.getByText('Harbor Middle School').waitFor();
    await findJobs(page, look, 'Northgate', true);
    await findJobs(page, look, 'Harbor', true);

    // Harbor belongs to the favored group and is now hidden too, and hiding has to win. Northgate
    // must still show, so that one school alone has gone.
    await mark(page, look, 'Hidden', 'Harbor Middle School');
    await page.getByText('Harbor Middle School').waitFor();
    await checkAccessibility(page);
    await findJobs(page, look, 'Harbor', false);
    await findJobs(page, look, 'Northgate', true);
  });
}
