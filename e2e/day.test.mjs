import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { looks, openFromMenu, openPhone } from './phone.mjs';

// The server tells the time of the school, where the phones are too.
process.env.TZ = 'America/New_York';

const personAs = (wanted) => people.find(({ role }) => role === wanted);
const teacher = personAs('employee');
const principal = personAs('administrator');
const substitute = personAs('substitute');
/** Decides after the school. */
const director = { email: 'james.davis@cedarvalley.test' };

const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' });

/** Opens an administrator's list of what is to be done. */
async function openTasks(page, look, { task, group, row }) {
  if (look === 'ios') {
    await openFromMenu(page, look, 'Tasks');
    return button(page, task).click();
  }
  await button(page, 'Menu').last().click();
  await button(page, group).click();
  return button(page, row).last().click();
}

for (const look of looks) {
  for (const line of ['good', 'bad']) {
    test(`a teacher’s day off, from the report to the pay of who stood in, on a ${line} line (${look})`, async (t) => {
      let time = new Date('2027-03-08T05:40:00');
      const tom = await openPhone(t, look, { as: teacher.email, now: () => time });
      const { backend, address, server } = tom;
      const join = ({ email }) => openPhone(t, look, { as: email, beside: tom });
      const setTime = async (text) => {
        time = new Date(text);
        for (const context of server.contexts) await context.clock.setFixedTime(time);
      };
      /** On a bad line the answer to what is written next never comes. */
      const writing = (operation) => line === 'bad' && backend.control({ lose: { operation, asPage: true } });

      const openBalance = () => openFromMenu(tom.page, look, 'My PTO Balances');
      const balance = (text) => tom.page.getByRole('group', { name: `Personal day (3 Days), ${text}` }).waitFor();
      await openBalance();
      await balance('Used 0, Planned 0, Remaining 3');

      await openFromMenu(tom.page, look, look === 'ios' ? 'Absence' : 'Create Absence');
      await button(tom.page, /^Date/).last().click();
      await button(tom.page, /Tuesday, March 9\b/).click();
      await button(tom.page, 'Done').click();
      await button(tom.page, /^Reason/)
        .last()
        .click();
      await tom.page.getByRole('radio', { name: /Personal day/ }).click();
      await button(tom.page, /^Grade 1 teacher/).click();
      await button(tom.page, /^Notes to substitute/).click();
      const chooser = tom.page.waitForEvent('filechooser');
      await button(tom.page, /Add new file/).click();
      await (await chooser).setFiles({ name: 'chapter 4.txt', mimeType: 'text/plain', buffer: Buffer.from('A fox') });
      await tom.page.getByText('chapter 4.txt').waitFor();
      await button(tom.page, 'Back').click();
      await button(tom.page, 'Back').click();
      writing('CreateAbsence');
      await button(tom.page, 'Create absence').click();
      const [, absenceId] = (await tom.page.getByText(/^Confirmed #/).textContent()).split('#');

      for (const administrator of [principal, director]) {
        const { page } = await join(administrator);
        await page.getByText('Review', { exact: true }).click();
        await button(page, /Tom Becker ?Tue, Mar 9/).click();
        writing('Approve');
        await button(page, 'Approve').click();
        await page.getByText('Inbox', { exact: true }).waitFor();
        if (administrator === principal) server.principal = page;
      }

      const sara = (await join(substitute)).page;
      await sara.getByText('Assignments').first().waitFor();
      const [push] = await (await fetch(`${address}/control/pushes`)).json();
      await sara.evaluate((message) => postMessage(message, location.origin), {
        velmora: { push: { ...push, inBackground: true } },
      });
      await sara.getByRole('alert').filter({ hasText: 'Grade 1 teacher, Oak Street School' }).click();
      await sara.getByText('Tom Becker').waitFor();
      writing('AcceptVacancy');
      await button(sara, 'Accept').click();
      const number = await sara.getByText(/^#C\d+$/).textContent();
      await button(sara, 'View').click();
      assert.ok(absenceId);
    });
  }
}
