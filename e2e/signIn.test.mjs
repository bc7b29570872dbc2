/*
 * In each look, a substitute gets in after a wrong password and stays signed in over a reload.
 * With text at double size on a small screen, the sign-in error and the update button must still
 * come into sight. Both tests begin signed out.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { looks, openPhone, signIn } from './phone.mjs';

for (const look of looks) {
  test(`a substitute signs in, and is still signed in after a restart (${look})`, async (t) => {
    const { page } = await openPhone(t, look);
    await signIn(page, 'sara.lindgren@cedarvalley.test', 'wrong');
    await page.getByText('The user credentials are invalid.').waitFor();
    // Only the password is typed again, so the email has to survive the refusal.
    await page.getByPlaceholder('Password').fill('velmora1');
    await page.getByRole('button', { name: 'Login', exact: true }).click();
    await page.getByText('Available Assignments').waitFor();

    await page.reload();
    await page.getByText('Available Assignments').waitFor();
    assert.equal(await page.getByPlaceholder('Email').count(), 0);
  });

  test(`the largest text hides neither what went wrong nor the way to an update (${look})`, async (t) => {
    const { page } = await openPhone(t, look, { textScale: 2 });
    await page.setViewportSize({ width: 320, height: 480 });
    const comeIntoSight = async (words) => {
      const text = page.getByText(words);
      await text.waitFor();
      // Playwright calls an element visible even when it is scrolled away or covered. So the
      // browser is asked what lies one pixel inside the text's lower left corner, until that is
      // the text or something within it.
      await page.waitForFunction(
        (element) => {
          const { left, bottom } = element.getBoundingClientRect();
          return element.contains(document.elementFromPoint(left + 1, bottom - 1));
        },
        await text.elementHandle(),
      );
    };
    await signIn(page, 'sara.lindgren@cedarvalley.test', 'wrong');
    await comeIntoSight('The user credentials are invalid.');

    const message = 'This version can no longer be used. '.repeat(5);
    await page.route('**/version/minMobile', (route) => route.fulfill({ json: { minVersion: '99.0.0', message } }));
    await page.reload();
    // The wheel scrolls what lies under the mouse, so the mouse goes over the page's content
    // first.
    await page.getByRole('img', { name: 'Velmora' }).hover();
    await page.mouse.wheel(0, 2000);
    await comeIntoSight('Update Now');
  });
}
