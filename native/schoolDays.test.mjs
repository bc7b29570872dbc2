/*
 * Plays a series of moves on the phones of an office and a substitute that share one server, and
 * checks after each that nothing but the record it was about has changed. `listDays` writes down
 * all days before and after a move, `findFaults` compares the two lists, and the check that the
 * move returns tells whether the wanted change came about. Later moves work on what earlier ones
 * left behind, so their order matters.
 */
import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import { addDays, weekday } from '../backend/district/calendar.js';
import { createChance } from '../backend/district/chance.js';
import { isDenied } from '../backend/rules/approval.js';
import { openPhone, platforms } from './phone.mjs';

/**
 * In rising order, because the clock is turned to one after the other and what lies before today
 * counts as settled. Two moves a day make eight steps; with six moves, the first two come round
 * again.
 */
const days = ['2027-03-24', '2027-03-25', '2027-03-30', '2027-04-01'];
const movesADay = 2;
const [alice, sara] = ['alice.moreno@cedarvalley.test', 'sara.lindgren@cedarvalley.test'];

/**
 * Noon without a zone is local time. A bare '2027-03-24' would be midnight in UTC, which in New
 * York is still the 23rd.
 */
const write = (options) => (day) => new Date(`${day}T12:00`).toLocaleDateString('en-US', options);
const longDate = write({ weekday: 'long', month: 'long', day: 'numeric' });
const shortDate = write({ weekday: 'short', month: 'short', day: 'numeric' });
/**
 * The lookahead keeps 'Thursday, April 1' from fitting 'Thursday, April 15'.
 */
const startingWith = (text) => new RegExp(`^${text}(?!\\w)`);
const datesOf = ({ details }) => details.map(({ startDate }) => startDate);

/** Each day of each absence and job: whose it is, whether it is settled, and all that people are paid for. */
function listDays({ district }) {
  const { today } = district;
  const found = new Map();
  for (const job of district.all('VacancyDetail')) {
    const { id, vacancyId, startDate, startTimeLocal, endTimeLocal, payCodeId, assignmentId, verifiedAtLocal } = job;
    // The job of an absence belongs to that absence, so a move on the absence may change it too. A
    // vacancy without one is its own owner.
    const owner = district.get('Vacancy', vacancyId).absenceId ?? vacancyId;
    const taker = assignmentId && district.get('Assignment', assignmentId).employeeId;
    const values = [startTimeLocal, endTimeLocal, payCodeId, taker ?? 'nobody', verifiedAtLocal ?? 'not verified'];
    // Today itself is not settled yet, unless the job has been verified.
    const isSettled = startDate < today || Boolean(verifiedAtLocal);
    found.set(`job ${id} on ${startDate}`, { owner, isSettled, text: values.join(', ') });
  }
  for (const { id, details } of district.all('Absence'))
    for (const { startDate, startTimeLocal, endTimeLocal, dayPartId, reasonUsages } of details) {
      const reasons = reasonUsages.map((one) => `${one.absenceReasonId} ${one.dailyAmount}`);
      const values = [startTimeLocal, endTimeLocal, dayPartId, ...reasons];
      found.set(`absence ${id} on ${startDate}`, { owner: id, isSettled: startDate < today, text: values.join(', ') });
    }
  return found;
}

/** What a move has changed but may not: days that are settled, and those of other records. */
function findFaults(before, after, owner) {
  // Keys of both lists count, so a day that was added or taken out shows up as changed as well.
  const changed = [...new Set([...before.keys(), ...after.keys()])].filter(
    (key) => before.get(key)?.text !== after.get(key)?.text,
  );
  // A new day has no entry in `before`; it can't have been settled, and its owner comes from
  // `after`.
  return changed
    .filter((key) => before.get(key)?.isSettled || (before.get(key) ?? after.get(key)).owner !== owner)
    .map((key) => `${key}: ${before.get(key)?.text ?? 'nothing'} -> ${after.get(key)?.text ?? 'nothing'}`);
}

/** Presses what writes, and agrees to whatever is asked. */
async function carryOut(phone, button, isDone) {
  const isAnswer = /^(Yes(, .*)?|Continue|Ignore & Save|Confirm|Assign|Delete|Ignore & continue)$/;
  await phone.findButton(button);
  // Noted before the press, so that a button which was there already is not taken for an answer.
  // 'Yes, cancel' fits `isAnswer` itself and would otherwise be pressed again.
  const buttons = phone.buttons();
  await phone.press(button);
  // Each look deals with at most one system dialog and one button of the app, until `isDone`
  // holds. The function must not be async, since `until` would take its promise for success.
  await phone.until(() => {
    if (isDone()) return true;
    const question = phone.questions.shift();
    // A dialog without a known answer gets its last button.
    if (question) question(question.names.find((name) => isAnswer.test(name)) ?? question.names.at(-1));
    const isNew = (name) => !buttons.includes(name) && isAnswer.test(name);
    const answer = phone.buttons().find((name) => isNew(name) && phone.canPress(name));
    if (answer) phone.press(answer);
    return false;
  }, `"${button}" to work`);
  await phone.rest();
}

/**
 * Switches one day in the calendar: a day that was chosen is taken out, another is added. It leafs
 * forward only, so the day may not lie before the month that opens first.
 */
async function pickDay(phone, day, done) {
  const isDay = startingWith(longDate(day));
  await phone.press(/^Dates?\b/);
  await phone.findButton(done);
  while (!phone.buttons().some((name) => isDay.test(name))) {
    await phone.press('Next month');
    await phone.rest();
  }
  await phone.press(isDay);
  await phone.press(done);
  await phone.rest();
}

/** A day that is added to days that differ has no reason yet. */
async function giveReason(phone, day) {
  const row = startingWith(shortDate(day));
  // Without a row of its own the day shares what is set for the others, and nothing is left to
  // fill in.
  if (!phone.buttons().some((name) => row.test(name))) return;
  await phone.press(row);
  await phone.press(/^Reason/);
  await phone.press(/^Sick leave/);
  await phone.rest();
  await phone.goBack();
  await phone.rest();
}

/**
 * Comes in by a notification, so the way is the same on both platforms, and rests before anything
 * is pressed.
 */
const open = async (phone, { type, id, orgId }, title) => {
  phone.pressNotification({ NotificationReasonId: '1', ObjectTypeId: type, ObjectId: id, OrgId: orgId });
  await phone.see(title);
  await phone.rest();
};

/** A record of several days that goes on after today; mostly one that has begun. What was denied is nobody's. */
function findRecord(district, type, wishes, chance) {
  const { today } = district;
  // ISO dates compare as strings. The details are taken to be in order of date: the first is the
  // start, the last the end.
  const lasting = district
    .where(type, wishes)
    .filter((one) => one.details.length > 1 && datesOf(one).at(-1) > today && !isDenied(district, one));
  const underWay = lasting.filter((one) => datesOf(one)[0] < today);
  return chance.oneOf(underWay.length > 0 && chance.happens(0.8) ? underWay : lasting);
}

/**
 * Both conditions are needed: while a question lies in front, neither button is in reach, and a
 * missing 'Discard changes' alone would look like success.
 */
const saveAbsence = (phone) =>
  carryOut(
    phone,
    'Save changes',
    () => phone.buttons().includes('Save changes') && !phone.buttons().includes('Discard changes'),
  );

/** What people do. Each returns the record that was meant, and what must be so afterwards. */
const moves = {
  async 'the office adds a day to an absence or takes one out'({ office, absence, nextDay, chance }) {
    const dates = datesOf(absence);
    // Pressing the last day takes it out, pressing the next school day adds it. As the record has
    // at least two days, one is left.
    const day = chance.happens(0.5) ? dates.at(-1) : nextDay(dates.at(-1));
    const wanted = dates.includes(day) ? dates.slice(0, -1) : [...dates, day];
    await open(office, { type: '34', ...absence }, 'Edit Absence');
    await pickDay(office, day, 'Done');
    if (wanted.includes(day)) await giveReason(office, day);
    await saveAbsence(office);
    // Reads the record found before the move, so it relies on the backend changing that very
    // object.
    return [absence, () => assert.deepEqual(datesOf(absence), wanted)];
  },
  async 'the office changes how long an absence lasts'({ office, absence }) {
    const day = absence.details.at(-1);
    const part = day.dayPartId === 'FULL_DAY' ? 'Half Day AM' : 'Full Day';
    await open(office, { type: '34', ...absence }, 'Edit Absence');
    // Leaves out the 'Time clock' button.
    const time = /^Time (?!clock)/;
    const row = startingWith(shortDate(day.startDate));
    // Days that differ have a row each, with the time on a page behind it; days that are alike
    // show the time at once. The pattern itself is returned, so it can be compared with `row`
    // below.
    const find = () => [row, time].find((one) => office.buttons().some((name) => one.test(name)));
    const isOnItsOwn = (await office.until(find, 'the day or its time')) === row;
    if (isOnItsOwn) await office.press(row);
    await office.press(time);
    await office.press(startingWith(part));
    await office.rest();
    if (isOnItsOwn) await office.goBack();
    await office.rest();
    await saveAbsence(office);
    return [absence, () => assert.equal(absence.details.at(-1).dayPartId === 'FULL_DAY', part === 'Full Day')];
  },
  async 'the office gives a vacancy to somebody'({ office, vacancy, chance }) {
    await open(office, { type: '35', ...vacancy }, 'Edit Vacancy');
    // The button either asks for a choice or shows an address.
    await office.press(/Tap to select|\w@\w/);
    await office.findButton(/Available ?Yes/);
    await office.rest();
    const free = office.buttons().filter((name) => /Available ?Yes/.test(name));
    await carryOut(office, chance.oneOf(free), () => office.texts().includes('Edit Vacancy'));
    return [vacancy, () => assert.ok(vacancy.details.at(-1).assignmentId)];
  },
  async 'the office prolongs a vacancy'({ office, vacancy, nextDay }) {
    const wanted = [...datesOf(vacancy), nextDay(datesOf(vacancy).at(-1))];
    await open(office, { type: '35', ...vacancy }, 'Edit Vacancy');
    await pickDay(office, wanted.at(-1), 'Select Dates');
    await carryOut(office, /^(Save|Resubmit)$/, () => office.texts().some((text) => /^Confirmed #/.test(text)));
    return [vacancy, () => assert.deepEqual(datesOf(vacancy), wanted)];
  },
  async 'the office ends an absence'({ office, absence, today }) {
    // Days before today stay, today goes: of the 29th, 30th and 31st, the 29th is left when today
    // is the 30th. With no such day the whole absence has to be gone.
    const over = datesOf(absence).filter((date) => date < today);
    await open(office, { type: '34', ...absence }, 'Edit Absence');
    await carryOut(office, 'Delete absence', () => datesOf(absence).length === over.length || isGone(office, absence));
    return [absence, () => assert.deepEqual(isGone(office, absence) ? [] : datesOf(absence), over)];
  },
  async 'a substitute gives back a job'({ substitute, backend, today }) {
    const job = backend.district
      .all('Assignment')
      .filter(({ employeeId }) => employeeId === backend.find.member(sara).id)
      .find((assignment) => backend.find.assignedDays(assignment).at(-1)?.startDate > today);
    // The job is the substitute's first that goes on after today; an assignment without days is
    // passed over, as undefined is never greater.
    substitute.pressNotification({ NotificationReasonId: '8', ObjectId: job.id });
    await substitute.see(`#C${job.id}`);
    await substitute.press('Cancel');
    await carryOut(substitute, 'Yes, cancel', () => !substitute.buttons().includes('Yes, cancel'));
    // Today's part of the job may stay; what comes later must be given back.
    const isLeft = ({ startDate }) => startDate > today;
    const vacancy = backend.district.get('Vacancy', job.vacancyId);
    // Names the same owner as `listDays` does, or the job's changed days would count as faults.
    return [
      { id: vacancy.absenceId ?? vacancy.id },
      () => assert.deepEqual(backend.find.assignedDays(job).filter(isLeft), []),
    ];
  },
};
const isGone = ({ backend }, { id }) => !backend.district.get('Absence', id);

// The platforms run side by side, each with a server and clock of its own; within one test the
// steps follow one another.
describe('school days at random', { concurrency: true }, () => {
  for (const platform of platforms) {
    test(`change only what they are about (${platform})`, async (t) => {
      const office = await openPhone(t, platform, { as: alice, from: `${days[0]}T07:00:00` });
      const substitute = await openPhone(t, platform, { as: sara, beside: office });
      const { backend, world } = office;
      const { district } = backend;
      const { orgId } = backend.find.member(alice);
      // Some reasons ask for a note.
      for (const reason of district.where('AbsenceReason', { orgId })) reason.requireNotesToAdmin = false;
      // Passes over weekdays 0 and 6, calling itself until another comes. It knows no holidays.
      const nextDay = (day) => {
        const next = addDays(day, 1);
        return weekday(next) % 6 === 0 ? nextDay(next) : next;
      };
      const names = Object.keys(moves);
      for (const [index, today] of days.flatMap((day) => Array(movesADay).fill(day)).entries()) {
        world.turnClock(`${today}T07:00:00`);
        const chance = createChance('school days', platform, index);
        const name = names[index % names.length];
        const absence = findRecord(district, 'Absence', { orgId }, chance);
        const vacancy = findRecord(district, 'Vacancy', { orgId, isNormalVacancy: true }, chance);
        // Taken after the clock is turned, since today decides what is settled, and before the
        // move changes records in place.
        const before = listDays(backend);
        const people = { office, substitute, backend, today, nextDay, chance };
        const [{ id }, check] = await moves[name]({ ...people, absence, vacancy }).catch((error) => {
          throw new Error(`${today}, ${name}: ${error.message}`);
        });
        assert.deepEqual(findFaults(before, listDays(backend), id), [], `${today}, ${name}`);
        check();
      }
      // Faults gather on both phones through all steps and are looked at once, at the end.
      assert.deepEqual(
        [office, substitute].flatMap((phone) => [...phone.faults, ...phone.windowFaults]),
        [],
      );
    });
  }
});
