import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { looks, openPhone, signIn } from './phone.mjs';

const { email } = people.find(({ role }) => role === 'substitute');

for (const look of looks) {
  test(`${look}: a screen reader can follow the pages from sign-in to a job and the schedule`, async (t) => {
    const { page } = await openPhone(t, look);
    const button = (name) => page.getByRole('button', { name, exact: typeof name === 'string' });
    await page.getByPlaceholder('Email').waitFor();
    await checkAccessibility(page);
    await signIn(page, email);

    const job = button(/[AP]M - .*[AP]M/).first();
    await job.waitFor();
    await checkAccessibility(page);
    await job.click();
    await button('Accept').waitFor();
    await checkAccessibility(page);
    await button('Accept').click();
    await button('View').waitFor();
    await checkAccessibility(page);
    await button('View').click();

    if (look === 'ios') await page.getByRole('tab', { name: 'Schedule' }).click();
    else {
      await button('Menu').last().click();
      await button('My Schedule').waitFor();
      await checkAccessibility(page);
      await button('My Schedule').click();
    }
    await page.getByRole('heading', { name: 'Assignments', exact: true }).waitFor();
    await checkAccessibility(page);
  });
}
