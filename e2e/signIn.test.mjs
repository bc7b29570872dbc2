import assert from 'node:assert/strict';
import { test } from 'node:test';
import { looks, openPhone, signIn } from './phone.mjs';

for (const look of looks) {
  test(`a substitute signs in, and is still signed in after a restart (${look})`, async (t) => {
    const { page } = await openPhone(t, look);
    await signIn(page, 'sara.lindgren@cedarvalley.test', 'wrong');
    await page.getByText('The user credentials are invalid.').waitFor();
    await page.getByPlaceholder('Password').fill('velmora1');
    await page.getByRole('button', { name: 'Login', exact: true }).click();
    await page.getByText('Assignments').first().waitFor();

    await page.reload();
    await page.getByText('Assignments').first().waitFor();
    assert.equal(await page.getByPlaceholder('Email').count(), 0);
  });
}
