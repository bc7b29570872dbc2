/*
 * Plays one absence through its whole life, once in each look: an employee reports it, two people
 * approve it, a substitute takes the job and clocks in and out, and the time is verified,
 * submitted, approved and counted in the balance. Four phones share one backend and one clock, and
 * the steps build on one another across the phones, so their order matters. Ahead of the writing
 * steps the test has the backend lose an answer. The checks at the end read the district's own
 * records, to prove that the work was stored once.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { people } from '../backend/people.js';
import { looks, openFromMenu, openPhone } from './phone.mjs';

const emailOf = (role) => people.find((person) => person.role === role).email;
/** Decides on absences after the school. */
const humanResources = 'james.davis@cedarvalley.test';

/**
 * A string has to match the whole name, while a pattern may match a part of it. Of several matches
 * the last in the document is taken.
 */
const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' }).last();
const press = async (page, ...names) => {
  for (const name of names) await button(page, name).click();
};

/** Opens a page under the name that it has in each look. */
const open = (page, look, ios, android = ios) => openFromMenu(page, look, look === 'ios' ? ios : android);

/** Opens one of the lists of what an administrator has to do. */
async function openTask(page, look, task, ...rows) {
  // The Android look gets there through the rows of its menu, the other one through the name of
  // the task, so a caller has to pass both.
  if (look === 'android') return press(page, 'Menu', ...rows);
  await openFromMenu(page, look, 'Tasks');
  return press(page, task);
}

/** Collects what the phones tell people by themselves. */
async function listen(pages) {
  // A set, because every change of a page reads all its alerts again, and a text that stays on the
  // screen would otherwise count many times.
  const told = new Set();
  for (const page of pages) {
    // Has to be there before the observer starts, which calls it by this name.
    await page.exposeFunction('tell', (text) => told.add(text));
    await page.evaluate(() => {
      const tellAll = () => {
        for (const { textContent } of document.querySelectorAll('[role=alert]')) tell(textContent);
      };
      // Watching character data, too, catches an alert that stays in place and only changes its
      // words.
      new MutationObserver(tellAll).observe(document.body, { childList: true, subtree: true, characterData: true });
    });
  }
  return told;
}

/**
 * Returns the number with its sign, such as "#12" from "Confirmed #12", as the schedule and the
 * last checks compare it.
 */
async function reportTomorrow(page, look, write) {
  await open(page, look, 'Absence', 'Create Absence');
  await press(page, /^Date/, /Tuesday, March 9\b/, 'Done', /^Reason/);
  await page.getByRole('radio', { name: /Personal day/ }).click();
  await press(page, /^Grade 1 teacher/, /^Notes to substitute/);
  // The wait begins before the press, or the event could pass unheard. It is awaited only after
  // the press that causes it.
  const chooser = page.waitForEvent('filechooser');
  await press(page, /Add new file/);
  await (await chooser).setFiles({ name: 'chapter 4.txt', mimeType: 'text/plain', buffer: Buffer.from('A fox …') });
  await page.getByText('chapter 4.txt').waitFor();
  await press(page, 'Back', 'Back');
  write('CreateAbsence');
  await press(page, 'Create absence');
  return (await page.getByText(/^Confirmed #/).textContent()).replace('Confirmed ', '');
}

/**
 * Runs for both approvers in turn. The return to the inbox shows that the approval went through
 * although its answer was lost.
 */
async function approveAbsence(page, write) {
  await page.getByText('Review', { exact: true }).click();
  await press(page, /Tom Becker ?Tue, Mar 9/);
  write('Approve');
  await press(page, 'Approve');
  await page.getByText('Inbox', { exact: true }).waitFor();
}

/** Scrolls a long list down and up until it has drawn a row. */
async function findRow(page, name) {
  // The wheel scrolls what lies under the mouse, so the mouse has to rest on the list first.
  await page
    .getByRole('button', { name: /Paid: / })
    .first()
    .hover();
  // Fifteen turns down by 300 pixels reach 4500 pixels, the next fifteen lead back up, and all of
  // it happens twice at most. If the row never comes, the caller still gets its locator, and the
  // click on it fails.
  for (let turns = 0; turns < 60 && !(await button(page, name).count()); turns += 1) {
    await page.mouse.wheel(0, turns % 30 < 15 ? 300 : -300);
    await page.waitForTimeout(100);
  }
  return button(page, name);
}

for (const look of looks) {
  test(`a teacher’s day off, from the report to the pay of who stood in, on a bad line (${look})`, async (t) => {
    let time = new Date('2027-03-08T05:40:00');
    // A function and not a date, so that it gives the new time after each `setTime`.
    const phone = await openPhone(t, look, { as: emailOf('employee'), now: () => time });
    const { page: tom, backend, address, server } = phone;
    const { district } = backend;
    const others = [emailOf('administrator'), humanResources, emailOf('substitute')];
    const [alice, james, sara] = await Promise.all(
      others.map(async (email) => (await openPhone(t, look, { as: email, beside: phone })).page),
    );
    const told = await listen([tom, alice, james, sara]);
    // Moves the backend's time and that of all browser contexts together. The browsers' clocks
    // stand still between two calls, which makes the recorded times exact to the second.
    const setTime = async (text) => {
      time = new Date(text);
      for (const context of server.contexts) await context.clock.setFixedTime(time);
    };
    /** The answer to what is written next never comes. */
    const write = (operation) => backend.control({ lose: { operation, asPage: true } });
    const findBalance = async (text) => {
      await openFromMenu(tom, look, 'My PTO Balances');
      await tom.getByRole('group', { name: `Personal day (3 Days), ${text}` }).waitFor();
    };

    await findBalance('Used 0, Planned 0, Remaining 3');
    const absence = await reportTomorrow(tom, look, write);
    await approveAbsence(alice, write);
    await approveAbsence(james, write);

    // Only the first push is taken. Its body is needed again at the end, to tell its alerts from
    // others.
    const [push] = await (await fetch(`${address}/control/pushes`)).json();
    await sara.evaluate((message) => postMessage(message, location.origin), {
      velmora: { push: { ...push, inBackground: true } },
    });
    await sara.getByRole('alert').filter({ hasText: 'Grade 1 teacher, Oak Street School' }).click();
    await sara.getByText('Tom Becker').waitFor();
    write('AcceptVacancy');
    await press(sara, 'Accept');
    // Keeps the sign, as in "#C12". The time clock shows the number without it, hence the
    // `slice(1)` further down.
    const assignment = await sara.getByText(/^#C\d+$/).textContent();
    await press(sara, 'View');
    await open(sara, look, 'Schedule', 'My Schedule');
    // The parts have to stand in this order in the row's name: day, school, hours, number and the
    // absent teacher.
    const ownDay = new RegExp(`^Tue, Mar 9.*Oak Street School.*8:00 AM - 3:00 PM.*${assignment}.*Tom Becker`);
    await press(sara, ownDay);
    await button(sara, 'chapter 4.txt').waitFor();
    await press(sara, 'Back');
    await open(tom, look, 'Schedule', 'My Schedule');
    await press(tom, new RegExp(`^Tuesday, Mar 9 ?Personal day.*${absence}`));
    await button(tom, /^Grade 1 teacher ?Filled.*8:00 AM - 3:00 PM.*Sara Lindgren/).waitFor();

    await setTime('2027-03-09T07:50:00');
    // The place and the leave to read it are set before the time clock opens.
    await sara.context().setGeolocation({ latitude: 44.9, longitude: -93.2 });
    await sara.context().grantPermissions(['geolocation']);
    await open(sara, look, 'Time clock');
    // The first press only leads to the page that names the assignment. The second one, after the
    // loss has been set up, writes the event.
    await press(sara, 'Clock In');
    await sara.getByText(assignment.slice(1), { exact: true }).waitFor();
    write('CreateV2ClockEvent');
    await press(sara, 'Clock In');
    await sara.getByText('Clocked In since 7:50 AM').waitFor();
    // From 7:50 to 15:05 are 7 hours and 15 minutes: "07:15:00" on the clock, 7.25 in the
    // timesheet and "7.25h" for the approver.
    await setTime('2027-03-09T15:05:00');
    await press(sara, 'Clock Out');
    await sara.getByText(assignment.slice(1), { exact: true }).waitFor();
    write('CreateV2ClockEvent');
    await press(sara, 'Clock Out');
    await sara.getByText('07:15:00').waitFor();

    await openTask(alice, look, 'Verify sub assignments', 'Absence & Vacancy', 'Verify');
    await press(alice, /^Tue, Mar 9/, /^Sara Lindgren/);
    await alice.getByText(assignment, { exact: true }).waitFor();
    write('VerifyVacancyDetail');
    await press(alice, 'Verify');
    await alice.getByText('Assignment has been verified').waitFor();
    await open(sara, look, 'Schedule', 'My Schedule');
    await button(sara, ownDay).getByLabel('Verified').waitFor();

    await open(sara, look, 'Timesheets');
    await press(sara, /^Org/);
    if (look === 'android') await sara.getByRole('radio', { name: /Cedar Valley/ }).click();
    else {
      await sara.getByRole('option', { name: /Cedar Valley/ }).click();
      await press(sara, 'Done');
    }
    await press(sara, /^Feb 28 - Mar 13/, /^Tue, Mar 9\W*7.25/);
    await button(sara, `Assignment ${assignment}`).waitFor();
    await press(sara, 'Back', 'Submit');
    write('SubmitTimesheetV2');
    await press(sara, 'I agree');
    // The button goes once the timesheet has been handed in, so its absence is what the test waits
    // for.
    await button(sara, 'Submit').waitFor({ state: 'detached' });
    await press(sara, 'Back');
    await button(sara, /^Feb 28 - Mar 13.*Status: Submitted/).waitFor();

    await openTask(alice, look, 'Approve time', 'Timesheets', 'Approve');
    await (await findRow(alice, /Sara Lindgren/)).click();
    await alice.getByRole('heading', { name: 'Sara Lindgren' }).waitFor();
    await alice.getByText('Paid: 7.25h').waitFor();
    write('ApproveTimeV2List');
    await press(alice, 'Approve');
    await alice.getByText('Inbox', { exact: true }).waitFor();
    await press(sara, /^Feb 28 - Mar 13/, 'Back');
    await button(sara, /^Feb 28 - Mar 13.*Status: Approved/).waitFor();
    // One of the three days has moved to the used ones, which leaves two, and nothing is planned
    // any more.
    await findBalance('Used 1, Planned 0, Remaining 2');

    // Apart from the push, the only alert on any of the phones may be the one about the
    // verification. A message about a lost answer would show up here.
    assert.deepEqual(
      [...told].filter((text) => !text.includes(push.body)),
      ['Assignment has been verified'],
    );
    assert.deepEqual(backend.control({}).losses, []);
    // Nothing was done twice.
    const { id: employeeId } = backend.find.member(emailOf('employee'));
    // An absence counts if any of its details starts on that day.
    const onTheDay = ({ details }) => details.some(({ startDate }) => startDate === '2027-03-09');
    const absences = district.where('Absence', { employeeId }).filter(onTheDay);
    assert.deepEqual(
      absences.map(({ id }) => `#${id}`),
      [absence],
    );
    const [{ id: vacancyId, details }] = district.where('Vacancy', { absenceId: absences[0].id });
    assert.equal(district.where('Assignment', { vacancyId }).length, 1);
    // Compares the whole list, so a second clock event stored as an entry of its own would fail as
    // surely as a wrong time.
    const worked = district.where('TimeSheetEntry', { vacancyDetailId: details[0].id });
    assert.deepEqual(
      worked.map(({ start, end }) => [start, end]),
      [['2027-03-09T07:50:00', '2027-03-09T15:05:00']],
    );
  });
}
