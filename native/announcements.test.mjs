/*
 * Checks on both platforms that what happens in the app is put into words for a screen reader. The
 * tests press buttons by name and then wait until a fitting text stands in the phone's list of
 * announcements. That list grows as the test goes on, so a repeated message is proved by counting
 * and not by finding it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openPhone, platforms } from './phone.mjs';

/**
 * Five minutes before eight, so that a clock-in during a slow run still fits the pattern `7:5\d`.
 */
const from = '2027-03-08T07:55:00';

/** What people do, and what they must hear of it wherever their screen reader is. */
const roads = [
  {
    name: 'a submitted timesheet',
    path: ['Timesheets', /Status: Active/, 'Submit', 'I agree'],
    news: /^Saved$/,
  },
  {
    name: 'a clock-in',
    path: ['Time clock', 'Clock In', 'Homework club', 'Clock In'],
    news: /^Clocked In since 7:5\d AM$/,
  },
];

for (const platform of platforms) {
  const open = (t) => openPhone(t, platform, { as: 'tom.becker@cedarvalley.test', from });
  const hear = (phone, news) => phone.until(() => phone.announcements.some((text) => news.test(text)), news);

  for (const { name, path, news } of roads) {
    test(`${name} is announced (${platform})`, async (t) => {
      const phone = await open(t);
      // The first step may already be in sight, for example as a tab. Otherwise the menu has to be
      // opened first.
      if (!phone.buttons().includes(path[0])) await phone.press(platform === 'ios' ? 'More' : 'Menu');
      for (const button of path) await phone.press(button);
      await hear(phone, news);
    });
  }

  test(`a wrong password is announced each time (${platform})`, async (t) => {
    const phone = await openPhone(t, platform);
    await phone.type('Email', 'tom.becker@cedarvalley.test');
    await phone.press('Next');
    await phone.type('Password', 'wrong');
    for (const times of [1, 2]) {
      await phone.press('Login');
      // The count has to go from 1 to 2, which shows that the same words are said again after the
      // second failure.
      const said = () => phone.announcements.filter((text) => text.includes('credentials are invalid')).length;
      await phone.until(() => said() === times, `failure ${times}`);
    }
  });

  test(`an absence is chosen, saved and announced without being seen (${platform})`, async (t) => {
    const phone = await open(t);
    await phone.press('Create Absence');
    await phone.press(/^Date/);
    await phone.press(/^Tuesday, March 9\b/);
    // Neither closed days nor those of other absences, though they are filled with a colour too.
    await phone.findButton('Thursday, March 18, Other absence');
    assert.deepEqual(phone.selected(), ['Tuesday, March 9']);
    await hear(phone, /^Date$/);
    await phone.press('Done');
    await phone.press(/^Reason/);
    await phone.press(/^Sick leave/);
    // The tag identifies the native view. If saving turned this very view into "Delete absence", a
    // screen reader's cursor would stay on it and the next double tap would delete what was just
    // saved.
    const { tag } = await phone.findButton('Create absence');
    await phone.press('Create absence');
    await hear(phone, /^Your absence has been saved\W+Confirmed #/);
    assert.notEqual((await phone.findButton('Delete absence')).tag, tag, 'the cursor lies on "Delete absence"');
  });
}
