/*
 * Plays working days at the time clock, in both looks, against a backend whose time the tests set.
 * `openClock` signs somebody in at nine and hands back `setTime`, which moves the backend and the
 * browser together; the tests then punch, let a kiosk or the office step in, and compare the page
 * with the stored entries. What the district must hold beforehand is arranged before the sign-in.
 * The last test shows a barcode and reads it back from a screenshot. Most punches go through
 * `press` or `confirm`, which differ in how many pages they cross.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { test } from 'node:test';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import { people } from '../backend/people.js';
import { deleteVacancy } from '../backend/rules/jobs.js';
import { checkAccessibility } from './accessibility.mjs';
import { findCrowdedTexts } from './enlargedText.mjs';
import { findSoon, looks, openFromMenu, openPhone, signIn, until } from './phone.mjs';

const emailOf = (role) => people.find((person) => person.role === role).email;
const employee = emailOf('employee');
const substitute = emailOf('substitute');
const school = { latitude: 44.9, longitude: -93.2 };

const button = (page, name) => page.getByRole('button', { name, exact: typeof name === 'string' });
/**
 * Chains the clicks so that one starts only when the one before it is done; all at once, they
 * would look for buttons of pages that have not come yet. Of several matches the first is pressed.
 */
const press = (page, ...names) =>
  names.reduce((before, name) => before.then(() => button(page, name).first().click()), Promise.resolve());
/** The clock's button leads to a page with another one of the same name. */
async function confirm(page, name) {
  await press(page, name);
  // The heading shows that the second page is there. Without this wait, `last()` could still find
  // the clock's own button and press it again.
  await page.getByRole('heading', { name, exact: true }).waitFor();
  await button(page, name).last().click();
}
const entriesOf = (backend, email) =>
  backend.district.where('TimeSheetEntry', { employeeId: backend.find.member(email).id });
const todaysEntries = (backend, email) =>
  entriesOf(backend, email).filter(({ startDate }) => startDate === '2027-03-08');

/** To the confirmation: a single assignment is taken by itself. */
async function chooseAssignment(page) {
  const choice = button(page, /8:00 AM/).first();
  const chosen = page.getByText(/^C\d+$/);
  // Waits for whichever comes: the list to choose from, or the confirmation with a text such as
  // C123. `isVisible` answers at once, so it can be asked only after this.
  await choice.or(chosen).waitFor();
  if (await choice.isVisible()) await choice.click();
  await chosen.waitFor();
}

async function openAs(page, look, email, name) {
  await signIn(page, email);
  // The tabs come with the menu.
  await button(page, look === 'ios' ? 'More' : 'Menu')
    .last()
    .waitFor();
  await openFromMenu(page, look, name);
}

/** Opens the clock at nine in the morning. With `prepare`, something has happened in the district before. */
async function openClock(t, look, email, { prepare, isLocated = true, ...options } = {}) {
  // The phone gets a function that reads this variable, not a fixed date, so a later `setTime`
  // reaches whoever asks for the time.
  let time = new Date('2027-03-08T09:00:00');
  const phone = await openPhone(t, look, { ...options, now: () => time });
  const { page, backend } = phone;
  const context = page.context();
  await context.setGeolocation(school);
  if (isLocated) await context.grantPermissions(['geolocation']);
  // Runs after the backend exists and before anybody signs in, so the first pages already show
  // what it has changed.
  prepare?.(backend);
  // An address may also be a function of the backend, for people who can only be looked up once it
  // is there.
  await openAs(page, look, typeof email === 'string' ? email : email(backend), 'Time clock');
  const setTime = async (text) => {
    time = new Date(`2027-03-08T${text}:00`);
    // Fixes the date that the page reads while its timers go on running, so a running display can
    // pick up the new time by itself.
    await context.clock.setFixedTime(time);
  };
  return { ...phone, setTime };
}

for (const look of looks) {
  test(`an employee’s day at the clock, with a kiosk and a lost answer (${look})`, async (t) => {
    const { page, backend, setTime } = await openClock(t, look, employee);
    await press(page, 'Clock In');
    await page.getByText('Select Job').waitFor();
    await checkAccessibility(page);
    await press(page, 'Bus supervision');
    await page.getByLabel('Comment (optional)').fill('The bus was late');
    await checkAccessibility(page);
    await press(page, 'Clock In');
    await page.getByText('Clocked In since 9:00 AM').waitFor();
    await checkAccessibility(page);

    await setTime('11:00');
    // From 9:00 to 11:00 is two hours. The seconds are left open.
    await page.getByText(/^02:00:/).waitFor();
    await press(page, 'Show Barcode');
    await page.getByText('Please scan barcode at a kiosk').waitFor();
    // The break starts at the kiosk and not on the phone, so the clock must find out about it when
    // one comes back from the barcode.
    backend.control({ kiosk: { email: employee, action: 'START_BREAK' } });
    if (look === 'ios') await page.getByRole('tab', { name: 'Time clock' }).click();
    else await page.keyboard.press('Escape');
    await page.getByText('On Break since 11:00 AM').waitFor();

    await setTime('11:30');
    await confirm(page, 'End Break');
    await page.getByText('Clocked In').waitFor();
    await setTime('12:00');
    // Set before the press, as it concerns the clock-out that follows. However the page gets over
    // the lost answer, the checks below allow one entry with one end.
    backend.control({ lose: { operation: 'CreateV2ClockEvent' } });
    await confirm(page, 'Clock Out');
    await page.getByText('You are currently clocked out.').waitFor();
    // Three hours from 9:00 to 12:00, less the break of 30 minutes.
    await page.getByText('02:30:00').waitFor();

    const entries = todaysEntries(backend, employee);
    assert.equal(entries.length, 1);
    const [{ start, end, breaks, note, latitude, longitude, jobId }] = entries;
    assert.deepEqual(
      [start, end, breaks.map(({ duration }) => duration), note, { latitude, longitude }],
      ['2027-03-08T09:00:00', '2027-03-08T12:00:00', [30], 'The bus was late', school],
    );
    assert.equal(backend.district.get('Job', jobId).name, 'Bus supervision');
  });

  // The third value holds the further buttons to press after Clock In: the employee has to say
  // that it is a substitute's job, while the substitute comes to the assignments directly.
  for (const [who, email, choices] of [
    ['a substitute', substitute, []],
    ['an employee who stands in for a colleague', employee, ['Substitute']],
  ]) {
    test(`${who} clocks in and out of today’s assignment (${look})`, async (t) => {
      const prepare = ({ control }) => control({ giveJob: email });
      const { page, backend, setTime } = await openClock(t, look, email, { prepare });
      await press(page, 'Clock In', ...choices);
      await chooseAssignment(page);
      await press(page, 'Clock In');
      await page.getByText('Clocked In since 9:00 AM').waitFor();
      await setTime('15:00');
      await confirm(page, 'Clock Out');
      await page.getByText('You are currently clocked out.').waitFor();
      await page.getByText('06:00:00').waitFor();
      const [{ start, end, vacancyDetailId }] = todaysEntries(backend, email);
      assert.deepEqual([start, end], ['2027-03-08T09:00:00', '2027-03-08T15:00:00']);
      // The link to the vacancy is what sets this entry apart from ordinary work; the times alone
      // would not show that the assignment was taken.
      assert.ok(vacancyDetailId);
    });
  }

  test(`a substitute whose job is called off in the middle of it takes a break and clocks out (${look})`, async (t) => {
    const prepare = ({ control }) => control({ giveJob: substitute });
    const { page, backend, setTime } = await openClock(t, look, substitute, { prepare });
    await press(page, 'Clock In');
    await chooseAssignment(page);
    await press(page, 'Clock In');
    await page.getByText('Clocked In since 9:00 AM').waitFor();
    const { district, find } = backend;
    // Gathered before the deletion, while the assignments can still be found.
    const ownIds = district.where('Assignment', { employeeId: find.member(substitute).id }).map(({ id }) => id);
    const isToday = ({ startDate, assignmentId }) => startDate === '2027-03-08' && ownIds.includes(assignmentId);
    // The loop runs over a copy, so that vacancies can be taken out of the district on the way.
    // One matching detail is enough for the whole vacancy to go.
    for (const vacancy of [...district.all('Vacancy')]) {
      if (vacancy.details.some(isToday)) deleteVacancy(district, vacancy);
    }
    await setTime('10:00');
    await openFromMenu(page, look, 'Time clock');
    await confirm(page, 'Start Break');
    await page.getByText('On Break since 10:00 AM').waitFor();
    // With the assignment gone there is nothing to clock in to again, yet clocking out of the
    // break must still work, as the next steps show.
    await until(() => button(page, 'Clock In').isDisabled());
    await checkAccessibility(page);
    await setTime('10:15');
    await confirm(page, 'Clock Out');
    await page.getByText('No assignments found for today.').waitFor();
    // `others` has to be empty, so the break and its end have left one single entry, which ends
    // with the clock-out at 10:15.
    const [{ start, end }, ...others] = todaysEntries(backend, substitute);
    assert.deepEqual([start, end, others], ['2027-03-08T09:00:00', '2027-03-08T10:15:00', []]);
  });

  test(`on the classic clock, who has clocked out at the kiosk does it no second time (${look})`, async (t) => {
    // Filled in when `openClock` calls `findPerson`, so it can be used only after that call has
    // been awaited. The same function also clocks the person in at the kiosk, before the sign-in.
    let email;
    const findPerson = ({ control, find }) => {
      email = find.timeKeeper('Birchwood Community Schools').loginEmail;
      control({ kiosk: { email, action: 'CLOCK_IN' } });
      return email;
    };
    const { page, backend, setTime } = await openClock(t, look, findPerson);
    await page.getByText('You are clocked in').waitFor();
    await setTime('15:00');
    // The page still shows the person as clocked in when the kiosk clocks them out. The press that
    // follows therefore acts on an outdated state, and must neither add an entry nor change the
    // end.
    backend.control({ kiosk: { email, action: 'CLOCK_OUT' } });
    await press(page, 'Clock out');
    await page.getByText('You are clocked out').waitFor();
    const entries = todaysEntries(backend, email).map(({ start, end }) => [start, end]);
    assert.deepEqual(entries, [['2027-03-08T09:00:00', '2027-03-08T15:00:00']]);
  });

  test(`without the position that the district wants, nobody can clock in (${look})`, async (t) => {
    // Text at twice its size on a screen 320 wide is the tight case for the message about the
    // location.
    const { page } = await openClock(t, look, employee, { isLocated: false, textScale: 2 });
    await page.setViewportSize({ width: 320, height: 640 });
    await press(page, 'Clock In', 'Bus supervision');
    await page.getByText('Your location is disabled').waitFor();
    await findSoon(() => findCrowdedTexts(page), []);
    await until(() => button(page, 'Clock In').isDisabled());
    // Granted while the page stays open: the next press has to succeed without a reload.
    await page.context().grantPermissions(['geolocation']);
    await press(page, 'Clock In');
    await page.getByText('Clocked In').waitFor();
  });

  test(`a missed punch is corrected (${look})`, async (t) => {
    const { page, backend } = await openClock(t, look, employee);
    await press(page, 'Correct', /Clock In.*Select/);
    // 3:10 lies five minutes from 3:15 and ten from 3:00, hence the quarter expected below.
    await page.getByLabel('Hour').fill('3');
    await page.getByLabel('Minute').fill('10');
    await press(page, 'Done');
    // The district rounds to quarters of an hour.
    await button(page, /Clock In.*3:15 PM/).waitFor();
    await page.getByLabel('Comment').first().fill('I forgot');
    await button(page, 'SUBMIT MISSED ENTRY').first().click();
    await page.getByText('Submitted').waitFor();
    await checkAccessibility(page);
    await press(page, 'Back');
    await page.getByText('1 Missed Punch').waitFor();
    // Searched by its note among the entries of all days, since the missed punch need not belong
    // to March 8. 3:15 PM is stored as 15:15.
    assert.match(entriesOf(backend, employee).find(({ note }) => note === 'I forgot').start, /T15:15:00/);
  });

  test(`somebody whose presence counts checks in, and shows a barcode that a kiosk can read (${look})`, async (t) => {
    let member;
    const prepare = ({ district, find }) => {
      member = find.member(find.timeKeeper('Cedar Valley School District').loginEmail);
      // This and the next line change the backend's own objects, so they have to run before the
      // sign-in.
      member.badgeNumber = '774134';
      for (const position of district.where('Position', { employeeId: member.id })) position.isCheckInOnly = true;
    };
    const phone = await openPhone(t, look);
    prepare(phone.backend);
    const { page } = phone;
    await openAs(page, look, member.email, 'Check in');
    await press(page, 'Check In');
    await page.getByLabel('Checked in').waitFor();
    await checkAccessibility(page);

    await press(page, 'Show Barcode');
    const barcode = page.getByRole('img', { name: 'Barcode' });
    await barcode.waitFor();
    await checkAccessibility(page);
    // Reading the whole screen back tests what is really drawn, bars and margins included, against
    // the badge number set above.
    await findSoon(async () => readBarcode(await page.screenshot()), '774134');
    const { width } = await barcode.boundingBox();
    // The barcode has to take up 90 percent of the screen's width: on a screen 390 wide that is
    // 351.
    assert.equal(Math.round((100 * width) / page.viewportSize().width), 90);
  });
}

async function readBarcode(picture) {
  // The reader's WebAssembly file is taken from the installed package and handed over, so the
  // library need not load it by itself.
  const wasmBinary = await readFile(createRequire(import.meta.url).resolve('zxing-wasm/reader/zxing_reader.wasm'));
  await prepareZXingModule({ overrides: { wasmBinary }, fireImmediately: true });
  const [found] = await readBarcodes(picture, { formats: ['Code128'] });
  // Without a barcode in the picture this gives undefined instead of failing, which simply does
  // not equal the number yet.
  return found?.text;
}
