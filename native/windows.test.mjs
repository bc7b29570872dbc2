/*
 * Walks through pages that open windows on top of each other, such as date pickers, wheels, sheets
 * and messages, and checks that the app can still be used afterwards. Each test signs somebody in
 * on a simulated phone and presses on; a button that can't be reached ends it. Data is read from,
 * and failures are set on, the backend that belongs to the phone.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openPhone, platforms, signIn } from './phone.mjs';

const tom = 'tom.becker@cedarvalley.test';
const sara = 'sara.lindgren@cedarvalley.test';

for (const platform of platforms) {
  test(`an absence is entered with a file, and its refused deletion is told (${platform})`, async (t) => {
    const phone = await openPhone(t, platform, { as: tom, from: '2027-03-08T05:40:00' });
    await phone.press('Create Absence');
    await phone.press(/^Date/);
    await phone.press('Next month');
    // Its days can be pressed once the server has said which are school days.
    await phone.rest();
    // The phone's clock stands in March 2027, so "Next month" leads to April, where the 13th is a
    // Tuesday.
    await phone.press(/^Tuesday, April 13\b/);
    await phone.press('Done');
    await phone.press(/^Reason/);
    await phone.press(/^Sick leave/);
    // An accent, a space and brackets: the name must reach the server unchanged.
    const name = 'Año (1).pdf';
    phone.offerFile({ name, mimeType: 'application/pdf', content: 'Read page 5.' });
    await phone.press(/^Notes/);
    await phone.press(/^Add new file/);
    await phone.press('Back');
    await phone.press('Create absence');
    await phone.see(/^Confirmed #/);
    const upload = phone.backend.district.all('FileUpload').at(-1);
    assert.deepEqual([upload.uploadedFileName, String(upload.bytes)], [name, 'Read page 5.']);

    // From here on the server refuses the deletion with this text, which the app has to show.
    phone.backend.control({ fail: { operation: 'DeleteAbsence', text: 'The day is locked.' } });
    await phone.press('Delete absence');
    await phone.press('Yes');
    await phone.see('The day is locked.');
    await phone.press('Close');
    // Can be pressed again only if the question and the message have both gone.
    await phone.press('Delete absence');
  });
}

test('hours with possible issues are agreed to and saved (ios)', async (t) => {
  const phone = await openPhone(t, 'ios', { from: '2027-03-10T18:00:00' });
  // Where timesheets submit themselves, each save needs an agreement.
  for (const { config } of phone.backend.district.all('Organization')) {
    // Has to happen before `signIn`, which is why this phone is opened without `as`.
    config.featureFlags = config.featureFlags.filter((flag) => !flag.startsWith('DISABLE_AUTO_SUBMIT'));
  }
  await signIn(phone, tom);
  await phone.press('More');
  await phone.press('Timesheets');
  await phone.press(/Status: Active/);
  await phone.press(/^Sun, Mar 7/);
  await phone.press('Add Entry');
  // From 6 AM to 8 PM makes 14 hours on a Sunday, for which the app offers "Ignore & Save" instead
  // of saving at once.
  for (const [row, hour, half] of [
    [/^Start/, '6', 'AM'],
    [/^End/, '8', 'PM'],
  ]) {
    await phone.press(row);
    await phone.type('Hour', hour);
    await phone.type('Minute', '00');
    await phone.press(half);
    await phone.press('Done');
  }
  await phone.press('Save');
  await phone.press('Ignore & Save');
  await phone.press('I agree');
  await phone.see('Saved');
});

test('"Cancel Assignment" closes with its wheel when the app is left, and opens again (ios)', async (t) => {
  const phone = await openPhone(t, 'ios', { as: sara, from: '2027-03-08T10:00:00' });
  await phone.press('Schedule');
  await phone.press(/^Wed, Mar 10/);
  await phone.press('Cancel');
  await phone.press(/reason/i);
  // "Done" belongs to the wheel, so two windows are open when the app is left.
  await phone.see('Done');
  await phone.visitOtherApp();
  // Both have to open anew; a window left over from before would be in the way.
  await phone.press('Cancel');
  await phone.press(/reason/i);
});

test('a sheet isn’t there while its page is left (ios)', async (t) => {
  const phone = await openPhone(t, 'ios', { as: tom, from: '2027-01-10T10:00:00' });
  const [{ id }] = phone.backend.district.all('Absence');
  await phone.press('More');
  await phone.press('Timesheets');
  await phone.press(/Status: Active/);
  await phone.press('Autofill entire schedule');
  await phone.see('Continue Autofill');
  // The message leads to another page while the sheet is open. "Reason" on that page can be found
  // only if the sheet makes way.
  phone.pressNotification({ NotificationReasonId: '3', ObjectId: id });
  await phone.findButton(/^Reason/);
});
