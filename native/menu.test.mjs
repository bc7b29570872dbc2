/*
 * Walks through the whole menu for three people on each platform and expects that no page leaves a
 * fault behind. The menu is read afresh after each page, so rows that a press has unfolded get
 * their turn too. The tests run side by side, each with a phone of its own.
 */
import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import { openPhone, platforms } from './phone.mjs';

const people = ['alice.moreno', 'tom.becker', 'sara.lindgren'].map((name) => `${name}@cedarvalley.test`);

/** The rows of the menu, and on an iPhone the tabs below it. */
async function openMenu(phone, platform) {
  const isOpen = () => phone.buttons().includes('Close drawer');
  if (!isOpen()) await phone.press(platform === 'ios' ? 'More' : 'Menu');
  await phone.until(isOpen, 'the menu');
  await phone.rest();
  const names = phone.buttons();
  // What stands before "Close drawer" belongs to the page behind. Logout is left out because it
  // would end the walk.
  return names.slice(names.indexOf('Close drawer') + 1).filter((name) => !['More', 'Help', 'Logout'].includes(name));
}

describe('every page of the menu opens', { concurrency: true }, () => {
  for (const platform of platforms) {
    for (const email of people) {
      test(`for ${email} (${platform})`, async (t) => {
        const phone = await openPhone(t, platform, { as: email });
        const opened = new Set();
        for (;;) {
          // A row may also unfold others.
          const row = (await openMenu(phone, platform)).find((name) => !opened.has(name));
          if (!row) break;
          opened.add(row);
          await phone.press(row);
          await phone.rest();
          assert.deepEqual(phone.faults, [], row);
        }
        // Guards against a menu that was read too early or came out nearly empty, which would pass
        // without opening much.
        assert.ok(opened.size > 5, [...opened].join(', '));
      });
    }
  }
});
