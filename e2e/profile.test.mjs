/*
 * Checks in both looks that what a substitute changes about herself lasts: first her name, picture
 * and email, then the phone's calendar with its reminders. The page does the work, and the results
 * are read from the server's records, from the page after a reload, or from the calendar events in
 * the page's local storage. The photo is made and measured by the browser itself, so the tests
 * need no image library.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { assignedDays } from '../backend/rules/jobs.js';
import { checkAccessibility } from './accessibility.mjs';
import { looks, openPhone } from './phone.mjs';

const substitute = people.find(({ role }) => role === 'substitute');
const now = () => new Date('2027-03-08T09:00:00');
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' });

async function openFromMenu(page, look, ...names) {
  await button(page, look === 'ios' ? 'More' : 'Menu')
    .last()
    .click();
  // The names are a path: each must be visible once the one before is pressed.
  for (const name of names) await button(page, name).click();
}

const openProfile = (page, look) =>
  openFromMenu(page, look, ...(look === 'ios' ? ['Profile'] : ['My Profile', 'Edit Profile']));

/** A photo that is wider than high. */
const takePhoto = (page) =>
  page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 300 });
    // The text after the comma is the bare base64, which has no comma of its own.
    return canvas.toDataURL('image/png').split(',')[1];
  });

const sizeOf = (page, picture) =>
  page.evaluate(
    async (data) => {
      // The browser's fetch also reads data addresses, so the bytes are decoded without a server.
      const { width, height } = await createImageBitmap(await (await fetch(data)).blob());
      return [width, height];
    },
    `data:image/jpeg;base64,${picture.toString('base64')}`,
  );

for (const look of looks) {
  test(`a new name, picture and email are there after a restart (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: substitute.email, now });
    // Fetched once, but its avatarId is read only after the upload, when it names the new file.
    const user = backend.find.user(substitute.email);
    await openProfile(page, look);
    // The name stays unsaved while picture and email are saved on their own, each of which could
    // make the page read the record again.
    await page.getByLabel('First name').fill('Sara Maria');

    await button(page, 'Upload a photo').click();
    // Both waits begin before the click that causes them, or a quick event could be missed.
    const chooser = page.waitForEvent('filechooser');
    const upload = page.waitForResponse(/AvatarUpload/);
    await button(page, 'Choose photo from Gallery').click();
    const buffer = Buffer.from(await takePhoto(page), 'base64');
    await (await chooser).setFiles({ name: 'me.png', mimeType: 'image/png', buffer });
    await upload;
    const { bytes } = backend.district.get('FileUpload', user.avatarId);
    // The source of 640 by 300 must come out as a square of 400, although it is lower than that.
    assert.deepEqual(await sizeOf(page, bytes), [400, 400]);
    // The page has read the person's record again.
    const photo = page.locator(`img[src*="/files/${user.avatarId}/"]`).first();
    await photo.waitFor({ state: 'attached' });

    await button(page, 'Edit email').click();
    await page.getByPlaceholder('New Email Address').fill('sara.maria@cedarvalley.test');
    // The page has a Save of its own, so the last one is taken, that of the dialog.
    const save = button(page, 'Save').last();
    // Waits for the dialog to stand.
    await save.click({ trial: true });
    // Two quick presses must still end with the new address shown and the dialog gone.
    await save.dblclick();
    await page.getByText('sara.maria@cedarvalley.test').waitFor();
    // With the dialog gone, only the page's own Save is left for the exact search below.
    await page.getByPlaceholder('New Email Address').waitFor({ state: 'detached' });

    // Nothing that was saved meanwhile has thrown away the name.
    const saved = page.waitForResponse((response) => response.request().postData()?.includes('"UpdateUser"'));
    await button(page, 'Save').click();
    await saved;
    await page.waitForFunction(() => !document.querySelector('[role=progressbar]'));
    // Counting doesn't wait, so the progress bar has to be gone before a missing alert means
    // success.
    assert.equal(await page.getByRole('alert').count(), 0);

    // From here on the values can't come from the form's memory.
    await page.reload();
    await openProfile(page, look);
    await page.getByText('sara.maria@cedarvalley.test').waitFor();
    assert.equal(await page.getByLabel('First name').inputValue(), 'Sara Maria');
    await photo.waitFor({ state: 'attached' });
    await checkAccessibility(page);
  });

  test(`the phone’s calendar follows the schedule with the reminder that was chosen last (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: substitute.email, now });
    const choose = async (row, choice) => {
      await button(page, row).click();
      if (look === 'android') return page.getByRole('radio', { name: choice, exact: true }).click();
      await page.getByRole('option', { name: choice, exact: true }).click();
      await button(page, 'Done').click();
    };
    /** The days, the alarms' minutes before them and the places of all events. */
    const readCalendar = async () => {
      // The function runs in the page and can't see look, so the key is passed in. Each stored
      // entry is a pair whose second part is the event, and a missing key counts as no events.
      const events = await page.evaluate((key) => {
        const events = JSON.parse(localStorage.getItem(key) ?? '[]').map(([, event]) => event);
        return events.map(({ startDate, alarms, location }) => ({
          // As the clock on the wall shows it, wherever this runs.
          start: new Date(startDate).toLocaleString('sv').replace(' ', 'T'),
          minutes: alarms.map(({ date }) => (Date.parse(startDate) - Date.parse(date)) / 60_000),
          location,
        }));
      }, `calendarEvents.${look}`);
      // The texts sort as times do: '2027-03-09T08:00:00' lies after '2027-03-09',
      // '2027-03-08T15:00:00' before it, so today's events drop out.
      return events.filter(({ start }) => isAhead(start));
    };
    // Whether today's assignment has begun depends on the time zone.
    const isAhead = (start) => start > '2027-03-09';
    // The expected starts come from the server's rules and pass the same filter, so both sides
    // cover the same days.
    const starts = assignedDays(backend.district, backend.find.user(substitute.email))
      .map(({ startTimeLocal }) => startTimeLocal)
      .filter(isAhead);

    await openFromMenu(page, look, 'Device Settings');
    const flip = async () => {
      // What has just come or gone lets no press through yet.
      await page.getByRole('heading', { name: 'Device Settings' }).click({ trial: true });
      // The finger's target lies over the switch.
      await page.getByRole('switch', { name: 'Enable calendar integration' }).click({ force: true });
    };
    // Turned on, given a calendar, turned off and on again: the reminder can then be chosen
    // without picking the calendar a second time.
    await flip();
    await choose(/^(Select calendar|Calendar)/, 'Work');
    await flip();
    await button(page, /^Reminder/).waitFor({ state: 'detached' });
    await flip();
    await choose(/^Reminder/, '1 hour before');
    // Chosen right after another one, so events already written for one hour have to be changed.
    await choose(/^Reminder/, '1 day before');

    // Exactly one alarm, 1440 minutes ahead: a leftover from the first choice would give '60,1440'
    // and fail.
    const isInStep = (events) =>
      events.length === starts.length && events.every(({ minutes }) => minutes.join() === `${24 * 60}`);
    let events = await readCalendar();
    // The calendar is written some time after the choice, so it is read again for about five
    // seconds at most.
    for (let tries = 0; tries < 50 && !isInStep(events); tries += 1) {
      await page.waitForTimeout(100);
      events = await readCalendar();
    }
    // Without assignments ahead, an empty calendar would pass the comparisons.
    assert.ok(starts.length > 1);
    // The order in storage doesn't matter, so both lists are sorted.
    assert.deepEqual(events.map(({ start }) => start).sort(), starts.sort());
    assert.ok(isInStep(events));
    // Expects a name, then number and street, town and five digits, as in 'School, 12 Main Street,
    // Town, 12345'.
    for (const { location } of events) assert.match(location, /, \d+ .+, .+, \d{5}$/);
    await page.waitForFunction(() => !document.querySelector('[role=dialog]'));
    await checkAccessibility(page);
  });
}
