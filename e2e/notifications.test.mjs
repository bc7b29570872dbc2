/*
 * Drives three stories through both looks: a notification that switches the role, an urgent post
 * that is acknowledged, and preferences that outlive a reload. Each test gets a phone and a server
 * of its own from openPhone. It first arranges records in the server's district, then acts on the
 * page, and at last compares the page or the same records with what was arranged. The records have
 * to be in place before the page asks for them, which is why some tests sign in later than others.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { checkAccessibility } from './accessibility.mjs';
import { findSoon, looks, openPhone, signIn } from './phone.mjs';

const substitute = people.find(({ role }) => role === 'substitute');
const versatile = people.find(({ role }) => role.startsWith('several roles'));
/**
 * Without an offset this is local time, and phone.mjs sets the process to the school's zone, so
 * phone and server both see nine in the morning there.
 */
const now = () => new Date('2027-03-08T09:00:00');
/**
 * A string has to be the whole name, while a pattern may match any part of it.
 */
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' });

const goBack = (page, look) => (look === 'ios' ? button(page, 'Back').click() : page.keyboard.press('Escape'));

async function openFromMenu(page, look, name) {
  // A click on a locator with several matches throws, so the last one is taken.
  await button(page, look === 'ios' ? 'More' : 'Menu')
    .last()
    .click();
  // On Android the preferences stand under My Profile, which has to be pressed first.
  if (look === 'android' && name === 'Notification Preferences') await button(page, 'My Profile').click();
  await button(page, name).last().click();
}

for (const look of looks) {
  test(`a notification of another role opens in that role, and leads back to the list (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { as: versatile.email, now });
    const { id } = backend.find.assignment(versatile.email);
    const [message] = backend.district.where('InAppNotification', { objectKey: id, objectTypeId: 'ASSIGNMENT' });
    // The last assertion reads viewed from this same object, so it must start as false to prove
    // anything.
    Object.assign(message, { viewed: false, createdUtc: now().toISOString() });
    const { name } = backend.district.get('Organization', message.orgId);
    await page.getByText(name).waitFor();
    // The place in the district's list serves as the place among the Select buttons: the third
    // organisation, index 2, gets the third button. Both lists must therefore keep the same order.
    const organisation = backend.district.all('Organization').findIndex((one) => one.name === name);
    await button(page, /^Select /)
      .nth(organisation)
      .click();

    // The menu, which may come before the page, has a row of that name without the number.
    const unread = /^Notifications, \d+ unread/;
    await (look === 'ios' ? page.getByRole('tab', { name: unread }) : button(page, unread)).click();
    const row = button(page, new RegExp(message.content));
    await row.waitFor();
    await checkAccessibility(page);
    await row.click();
    await page.getByText('Notes').waitFor();
    await checkAccessibility(page);
    await goBack(page, look);
    await page.getByRole('heading', { name: 'Notifications' }).waitFor();
    // The locator searches anew, so this looks at the list after the return, where a notification
    // that was read no longer stands.
    await row.waitFor({ state: 'detached' });
    // The work of an administrator has none.
    if (look === 'ios') await page.getByRole('tab', { name: 'Availability' }).waitFor();
    assert.equal(message.viewed, true);
  });

  test(`an urgent post is read and acknowledged, and leaves the strip (${look})`, async (t) => {
    const { page, backend } = await openPhone(t, look, { now });
    const [urgent, ...others] = backend.district.where('Post', { isUrgent: true });
    // With a second urgent post the strip would stay after the first is acknowledged. The sign-in
    // waits until the others are removed.
    for (const { id } of others) backend.district.remove('Post', id);
    await signIn(page, substitute.email);
    const strip = page.getByTestId('urgent_strip');
    await strip.getByText(urgent.title).click();
    await button(page, 'Acknowledge').waitFor();
    await checkAccessibility(page);
    await button(page, 'Acknowledge').click();
    await strip.waitFor({ state: 'detached' });
    await button(page, 'Acknowledge').waitFor({ state: 'detached' });
    await (look === 'ios' ? button(page, 'Close').click() : page.keyboard.press('Escape'));
    await page.getByRole('heading', { name: 'Acknowledged' }).waitFor();
    await checkAccessibility(page);
  });

  test(`two preferences and a sound are found again after a restart, and a message comes with it (${look})`, async (t) => {
    const { page, backend, address } = await openPhone(t, look, { as: substitute.email, now });
    // One name covers several switches: place 0 is the one for text messages, place 1 the one for
    // email.
    const toggle = (name, place) => page.getByRole('switch', { name }).nth(place);
    await openFromMenu(page, look, 'Notification Preferences');
    // Asks the server's record, not the switch. A reason without a record counts as not off.
    const isOff = (reason, flag) =>
      backend.find
        .user(substitute.email)
        .preferences.notificationPreferences.some((one) => one.notificationReasonId === reason && !one[flag]);
    for (const [name, place, ...choice] of [
      ['A new job is available', 0, 'SUB_AVAILABLE_ASSIGNMENT', 'receiveSmsNotifications'],
      ['My assignment changes', 1, 'SUB_ASSIGNMENT_UPDATED_BY_OTHER', 'receiveEmailNotifications'],
    ]) {
      // A switch that is moved while another is saved returns to its place.
      for (let tries = 0; tries < 20 && !isOff(...choice); tries += 1) {
        // The finger's target lies over the switch.
        await toggle(name, place).click({ force: true });
        // Gives the save time to arrive: asked too early, the server would still say on, and the
        // next click would undo the first.
        await page.waitForTimeout(500);
      }
      assert.ok(isOff(...choice));
    }
    await checkAccessibility(page);
    await button(page, /^New available job sound/).click();
    await page.getByRole('radio', { name: 'Alarma' }).click();
    await checkAccessibility(page);
    await goBack(page, look);
    await button(page, /^New available job sound.*Alarma/).waitFor();

    await page.reload();
    await openFromMenu(page, look, 'Notification Preferences');
    await button(page, /^New available job sound.*Alarma/).waitFor();
    const first = 'A new job is available';
    const toggles = [toggle(first, 0), toggle(first, 1), toggle('My assignment changes', 1)];
    // The middle switch was never touched and must still be on, which shows that only the chosen
    // ones were saved.
    await findSoon(() => Promise.all(toggles.map((one) => one.isChecked())), [false, true, false]);

    const [push] = await (await fetch(`${address}/control/pushes`)).json();
    assert.equal(push.data.Sound, 'alarma.mp3');
    // An iPhone names no sound.
    if (look === 'ios') return;
    // Hands the push to the page as a window message of its own origin, marked as having come in
    // the background.
    await page.evaluate((message) => postMessage(message, location.origin), {
      velmora: { push: { ...push, inBackground: true } },
    });
    await page.getByRole('alert').filter({ hasText: 'Alarma' }).waitFor();
  });
}
