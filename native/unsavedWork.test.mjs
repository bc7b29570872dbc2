/*
 * Tests what happens to work that a person has entered but not saved: it must still be there after
 * going elsewhere, or the app must ask before dropping it. Each test opens a simulated phone with
 * `openPhone`, drives it by the names of buttons and reads the texts on its screen. The steps of a
 * test build on each other, so their order matters.
 */
import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import { openPhone, platforms } from './phone.mjs';

/**
 * A Wednesday: the rows "Wed, Mar 10" and "Sun, Mar 7" that the tests press depend on it.
 */
const from = '2027-03-10T10:00:00';
const typed = 'The bus was late';

const press = async (phone, ...names) => {
  for (const name of names) await phone.press(name);
};

/** By a tab, or by a row of the menu, which may be one of a group that is still folded. */
async function openPage(phone, name, group) {
  // Gives the first of the names that is a button right now, so a page's own row wins over the
  // folded group.
  const find = (...names) => names.find((one) => phone.buttons().includes(one));
  if (!find(name)) await phone.press(find('More') ?? 'Menu');
  // Some rows come only when the server has said what the person may do.
  const row = await phone.until(() => find(name, group), name);
  await phone.press(row);
  // The row was the group: pressing it only unfolded it, and the page still has to be pressed.
  if (row !== name) await phone.press(name);
}

/** Pages that are open below others, with what is pressed on the way to a field. */
const editors = [
  { page: 'Time clock', path: ['Correct'], field: 'Comment' },
  { page: 'Timesheets', path: [/Status: Active/, /^Wed, Mar 10/, /^Comments/], field: 'Add a comment' },
];

// The tests overlap, so each opens a phone of its own and shares only constants.
describe('what isn’t saved', { concurrency: true }, () => {
  for (const platform of platforms) {
    for (const { page, path, field } of editors) {
      test(`below "${page}" outlives a message, and going back asks once (${platform})`, async (t) => {
        const phone = await openPhone(t, platform, { as: 'tom.becker@cedarvalley.test', from });
        await openPage(phone, page);
        await press(phone, ...path);
        await phone.type(field, typed);
        await phone.see(typed);
        // Opens the page of an absence while the comment is still unsaved.
        phone.pressNotification({ NotificationReasonId: '3', ObjectId: phone.backend.district.all('Absence')[0].id });
        await phone.see('Edit Absence');
        await openPage(phone, page);
        await phone.see(typed);

        // "Cancel" must keep the text and leave the page open, so going back a second time asks
        // again; "Leave" then drops it.
        await phone.goBack();
        await phone.answer('Cancel');
        await phone.see(typed);
        await phone.goBack();
        await phone.answer('Leave');
        await phone.until(() => !phone.texts().includes(typed), 'the page before');
        assert.equal(phone.questions.length, 0);
      });
    }

    test(`of a timesheet outlives the app’s end, beside what is added then (${platform})`, async (t) => {
      const phone = await openPhone(t, platform, { as: 'tom.becker@cedarvalley.test', from });
      const openSheet = async (opened) => {
        await openPage(opened, 'Timesheets');
        await opened.press(/Status: Active/);
      };
      await openSheet(phone);
      await press(phone, /^Sun, Mar 7/, 'Add Entry');
      await phone.see('Remove');
      await phone.visitOtherApp();
      const restarted = phone.restart();
      // `openPage` looks for "More" at once and otherwise presses "Menu", so one of them must be
      // there before it is called.
      await restarted.until(
        () => restarted.buttons().some((name) => ['More', 'Menu'].includes(name)),
        'the first page',
      );
      await openSheet(restarted);
      await restarted.press('+ Add Entry');
      // One "Remove" belongs to the entry from before the restart, the other to the new one. A
      // single one would mean that an entry was lost.
      await restarted.until(() => restarted.buttons().filter((name) => name === 'Remove').length === 2, 'both entries');
    });

    test(`in the profile outlives a visit elsewhere, and "Logout" asks (${platform})`, async (t) => {
      const phone = await openPhone(t, platform, { as: 'tom.becker@cedarvalley.test', from });
      const openProfile = () => openPage(phone, platform === 'ios' ? 'Profile' : 'Edit Profile', 'My Profile');
      await openProfile();
      await phone.type('First name', typed);
      await phone.see(typed);
      await openPage(phone, 'Bulletin Board');
      // Waits until the profile is gone; otherwise the old page could satisfy the next
      // `see(typed)`.
      await phone.until(() => !phone.texts().includes(typed), 'the bulletin board');
      await openProfile();
      await phone.see(typed);
      await openPage(phone, 'Logout');
      await phone.answer('Cancel');
      await phone.press('Logout');
      await phone.answer('Continue');
      await phone.see(/^Enter your email/);
    });

    test(`of a vacancy is asked about before another one opens (${platform})`, async (t) => {
      const phone = await openPhone(t, platform, { as: 'alice.moreno@cedarvalley.test', from });
      await phone.press(/^Elementary teacher, extra class/);
      await phone.type('Title', typed);
      await phone.see(typed);
      await openPage(phone, 'Home');
      await phone.press(/^Special education teacher, extra class/);
      // Stays with the first vacancy, whose title must still be there when it is opened again.
      // Only "Leave" lets the second one open.
      await phone.answer('Cancel');
      await phone.press(/^Elementary teacher, extra class/);
      await phone.see(typed);
      await openPage(phone, 'Home');
      await phone.press(/^Special education teacher, extra class/);
      await phone.answer('Leave');
      await phone.see('Edit Vacancy');
      assert.equal(phone.questions.length, 0);
    });
  }
});
