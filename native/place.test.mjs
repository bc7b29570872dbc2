/*
 * Signs a person in on each platform, clocks in through the screens and checks that the last time
 * sheet entry the backend holds for that person carries the expected latitude and longitude.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openPhone, platforms } from './phone.mjs';

const tom = 'tom.becker@cedarvalley.test';

for (const platform of platforms) {
  test(`hours hold where the phone was (${platform})`, async (t) => {
    const phone = await openPhone(t, platform, { as: tom, from: '2027-03-08T09:00:00' });
    if (platform === 'android') await phone.press('Menu');
    await phone.press('Time clock');
    await phone.press('Clock In');
    await phone.press('Bus supervision');
    await phone.press('Clock In');
    // A press returns before the app has answered, so the entry is read only once the screen
    // confirms it.
    await phone.see('Clocked In since');
    const { id } = phone.backend.find.member(tom);
    const { latitude, longitude } = phone.backend.district.where('TimeSheetEntry', { employeeId: id }).at(-1);
    assert.deepEqual({ latitude, longitude }, { latitude: 44.9, longitude: -93.2 });
  });
}
