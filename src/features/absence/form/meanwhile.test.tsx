/*
 * Plays through what happens when an absence changes, or time passes, while somebody is editing
 * it. openUnderWay saves an absence in the test backend and opens its form, goAway sends the app
 * to the background, runs a change there and brings the app back. The tests then save and read the
 * backend's own records, which the colleague's changes and the form's saves both write to. A
 * conflict has to be announced before it is saved, and changes that don't collide have to survive
 * side by side.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { isIos } from '#/core/platform';
import { inside } from '#/core/routes/openInShell';
import { ABSENCE_CREATE_EDIT_FORM_ROUTE, ADMIN_ADD_ROUTE, CREATE_ABSENCE_FORM_ROUTE } from '#/core/routes/routeNames';
import { now, setDate } from '#testing/clock';
import { openAbsenceForm } from '#testing/openAbsenceForm';
import { openPageAs } from '#testing/openPageAs';
import { alice, tom } from '#testing/people';
import { startBackend } from '#testing/startPhone';
import { press, pressWhenOpen } from '#testing/testWrites';
import { saveAbsence, vacanciesOf } from '../../../../backend/rules/absence';

/** Opens an absence of Tom's that lasts from yesterday until Friday. */
async function openUnderWay(
  email: string,
  dates = ['2026-03-03', '2026-03-04', '2026-03-05', '2026-03-06'],
  date = now,
) {
  const backend = startBackend(date);
  const { district, find } = backend;
  const employee = find.member(tom);
  // The reason is found by its name within the employee's own organization, so that the test
  // doesn't depend on an id.
  const [{ id: absenceReasonId }] = district.where('AbsenceReason', { name: 'Sick leave', orgId: employee.orgId });
  const details = dates.map((date) => ({
    date,
    dayPartId: 'FULL_DAY',
    reasons: [{ absenceReasonId }],
    plannedHoursPositionDetails: [],
  }));
  // Every day asks for a substitute, which gives the vacancy shifts that later tests verify,
  // change or remove.
  const needsReplacementDetails = dates.map((date) => ({ date, needsReplacement: true }));
  const vacancies = [{ positionId: employee.positionIds[0], needsReplacementDetails, details: [] }];
  // The absence is saved by the backend's own rules before the app opens, so the form finds it as
  // an existing one.
  const absence = saveAbsence(district, employee, { details, vacancies }, district.now());
  // The way to the form has one more route on iOS, so the stack of pages is built for each
  // platform.
  const page = isIos
    ? inside([CREATE_ABSENCE_FORM_ROUTE, ABSENCE_CREATE_EDIT_FORM_ROUTE], { editingAbsence: absence.id })
    : inside([ABSENCE_CREATE_EDIT_FORM_ROUTE], { editingAbsence: absence.id });
  // Tom opens his own absence, anybody else comes in through the administrator's route.
  const phone = await (email === tom
    ? openAbsenceForm(absence.id, { backend, date })
    : openPageAs(email, ADMIN_ADD_ROUTE, page, { backend, date }));
  // The save button appears once the form is there, so the tests can start pressing right away.
  await screen.findByRole('button', { name: 'Save changes' });
  return {
    ...phone,
    absence,
    job: vacanciesOf(district, absence)[0],
    position: district.get('Position', employee.positionIds[0]).title as string,
    // A function rather than a list, so that each call reads the records anew and waitFor can see
    // a save arrive. It takes the first reason of each day.
    reasons: () =>
      absence.details.map(
        ({ reasonUsages: [usage] }: { reasonUsages: { absenceReasonId: string }[] }) =>
          district.get('AbsenceReason', usage?.absenceReasonId).name,
      ),
  };
}

const choose = async (name: RegExp) => fireEvent.press(await screen.findByRole('radio', { name }));

/** The person looks at another app, while the office and its colleagues go on. */
function goAway({ changeAppState }: Awaited<ReturnType<typeof openUnderWay>>, meanwhile: () => void) {
  // The order matters: the change happens while the app is in the background, so coming back is
  // the form's occasion to learn of it.
  act(() => changeAppState('background'));
  meanwhile();
  act(() => changeAppState('active'));
}

/**
 * A change written straight into the records doesn't pass through the saving rules, so these
 * fields are set along with it to make the absence look newer than the one the form loaded. The
 * year lies far enough ahead to be later than any date used here.
 */
const news = { rowVersion: 'newer', changedUtc: '2099-01-01T00:00:00Z' };

// The same tests run for the administrator and for the employee, who reach the form by different
// routes.
describe.each([alice, tom])('%s', (email) => {
  test('two presses change the reason for the days that are left', async () => {
    const { reasons } = await openUnderWay(email);
    await screen.findByText('March 4-6, 2026');
    screen.getByRole('button', { name: 'Tue, Mar 3' });
    screen.getByText('Full Day, Sick leave');
    await press(/^Reason/);
    await choose(/^Jury duty/);
    await pressWhenOpen('Save changes');
    // Four days were saved and yesterday is over, so it keeps its old reason while the other three
    // get the new one.
    await waitFor(() => expect(reasons()).toEqual(['Sick leave', 'Jury duty', 'Jury duty', 'Jury duty']));
  });

  test('what was chosen for all days is saved on the next morning by one press, and not for the day that is over', async () => {
    const phone = await openUnderWay(email, ['2026-03-04', '2026-03-05', '2026-03-06']);
    await press(/^Reason/);
    await choose(/^Jury duty/);
    // The clock moves to the next morning while the app is away. March 4 is over by then, so the
    // choice made for three days must reach only two.
    goAway(phone, () => setDate(new Date('2026-03-05T05:40:00')));
    await screen.findByText('March 5-6, 2026');
    await pressWhenOpen('Save changes');
    await waitFor(() => expect(phone.reasons()).toEqual(['Sick leave', 'Jury duty', 'Jury duty']));
  });

  // The verification comes either while the app is away, so that the form has seen it before the
  // save, or right before the press, so that the save itself runs into it. Both have to end with
  // the same shifts.
  test.each([
    ['before', true],
    ['during', false],
  ])('a day that is verified %s the save keeps its shift when no sub is needed any more', async (_, isSeen) => {
    const phone = await openUnderWay(email, ['2026-03-04', '2026-03-05', '2026-03-06']);
    await press(/^(Requires substitute|Do you need a sub)/);
    // Turning the switch off says that no substitute is needed, which would normally take out the
    // shifts of all three days.
    fireEvent(await screen.findByLabelText(phone.position), 'valueChange', false);
    await press('Back');
    const [shift] = phone.job.details;
    const verify = () => Object.assign(shift, { verifiedAtLocal: phone.backend.district.now() });
    if (isSeen) {
      goAway(phone, verify);
    } else {
      // The form must be ready to save before the shift is verified, otherwise the press might
      // find a disabled button and the refusal would never be reached.
      await waitFor(() => expect(screen.getByRole('button', { name: 'Save changes' })).toBeEnabled());
      verify();
      await press('Save changes');
      // The first save is refused with a notice. After closing it the form shows the days that are
      // left, and the second press goes through.
      await screen.findByText(/^Somebody else has changed this absence/);
      await press('Close');
    }
    await screen.findByText('March 5-6, 2026');
    await pressWhenOpen('Save changes');
    // Of three shifts the verified one remains, and the two for the days to come are gone.
    await waitFor(() => expect(phone.job.details).toEqual([shift]));
  });
});

const room = 'Room 12';
const allergy = 'Mia has a severe peanut allergy';
/**
 * The colleague's text comes first and the person's own follows on a new line.
 */
const both = `${allergy}\n${room}`;

// Each row names a field's label, the record that holds it and its key there. Two notes belong to
// the absence, the one for the substitute to the vacancy.
test.each<[string, (phone: Awaited<ReturnType<typeof openUnderWay>>) => Record<string, string>, string]>([
  ['Notes to administrator', ({ absence }) => absence, 'notesToApprover'],
  ['Administrator notes', ({ absence }) => absence, 'adminOnlyNotes'],
  ['Notes to substitute', ({ job }) => job, 'notesToReplacement'],
])(
  'who and a colleague have both written in “%s” reads both, and is told so before they are saved',
  async (label, find, note) => {
    const phone = await openUnderWay(alice);
    const record = find(phone);
    // The note to the substitute lies one page deeper, behind the vacancy's card, which is why it
    // also takes a second "Back" below.
    if (note === 'notesToReplacement') await press(phone.position);
    await press(/^Notes/);
    fireEvent.changeText(await screen.findByLabelText(label), room);
    goAway(phone, () => {
      record[note] = allergy;
      Object.assign(phone.absence, news);
    });
    // The merged text has to be on the screen before anything is saved, so that the person can
    // read what will be sent.
    await screen.findByDisplayValue(both);
    await press('Back');
    if (note === 'notesToReplacement') await press('Back');
    await pressWhenOpen('Save changes');
    await screen.findByText(/^Somebody else has changed this absence/);
    // The first press has only brought up the notice: the record still holds the colleague's text
    // alone. The second press, after closing it, writes both.
    expect(record[note]).toBe(allergy);
    await press('Close');
    await pressWhenOpen('Save changes');
    await waitFor(() => expect(record[note]).toBe(both));
  },
);

// A pay code can't hold two values as a note can, so here the conflict has to stop the save.
test('who and a colleague have both changed the pay code of a shift is told so before one replaces the other', async () => {
  const phone = await openUnderWay(alice, ['2026-03-05']);
  const { job, backend } = phone;
  const [shift] = job.details;
  await press(phone.position);
  // The shift's row is found by its times, such as "8:00 AM - 3:00 PM", whatever the hours are.
  await press(/[AP]M - .*[AP]M/);
  await press(/^Pay code/);
  await choose(/^Hourly rate/);
  const [{ id: payCodeId }] = backend.district.where('PayCode', { name: 'Long-term rate', orgId: job.orgId });
  // The person has chosen the hourly rate and the colleague now sets the long-term one on the same
  // shift.
  goAway(phone, () => {
    Object.assign(shift, { payCodeId });
    Object.assign(phone.absence, news);
  });
  // Two pages were opened on the way, the vacancy's and the shift's, so it takes two steps back to
  // reach the save button.
  for (const name of ['Back', 'Back']) await press(name);
  await pressWhenOpen('Save changes');
  await screen.findByText(/^Somebody else has changed this absence/);
  // The colleague's code is still there after the notice, so nothing was replaced behind anybody's
  // back.
  expect(shift.payCodeId).toBe(payCodeId);
});

test('who and a colleague have both added the same day is told so before one replaces the other', async () => {
  const phone = await openUnderWay(alice, ['2026-03-05']);
  const { absence, backend } = phone;
  // The person adds March 6 in the calendar, and the colleague will add the same date with another
  // reason.
  for (const name of [/^Date/, /, March 6/, /^Done/]) await press(name);
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save changes' })).toBeEnabled());
  const [day] = absence.details;
  const [{ id: absenceReasonId }] = backend.district.where('AbsenceReason', {
    name: 'Jury duty',
    orgId: absence.orgId,
  });
  // Copying through text moves every date and time of the day from March 5 to March 6 in one go
  // and leaves the original untouched. The id and the reason are then replaced, as they must
  // differ.
  const theirs = JSON.parse(JSON.stringify(day).replaceAll('2026-03-05', '2026-03-06'));
  Object.assign(theirs, { id: 'added', reasonUsages: [{ ...theirs.reasonUsages[0], absenceReasonId }] });
  goAway(phone, () => {
    absence.details.push(theirs);
    Object.assign(absence, news);
  });
  // The save waits for a second request for the projection, so that it is pressed with the
  // colleague's day already taken into account.
  await waitFor(() => expect(phone.askedFor('GetProjectedAbsenceWithVacancies')).toHaveLength(2));
  await pressWhenOpen('Save changes');
  await screen.findByText(/^Somebody else has changed this absence/);
  // Two days are recorded, and the second has the colleague's reason: the refused save has neither
  // replaced it nor added another.
  expect(phone.reasons()).toEqual(['Sick leave', 'Jury duty']);
});

test('a note that was typed and taken back leaves the colleague’s', async () => {
  const phone = await openUnderWay(alice);
  await press(/^Notes/);
  // The note ends as empty as it began, so it must count as unchanged, and the colleague's text
  // appears alone instead of being merged.
  for (const text of [room, '']) fireEvent.changeText(await screen.findByLabelText('Administrator notes'), text);
  goAway(phone, () => void Object.assign(phone.absence, { adminOnlyNotes: allergy }, news));
  await screen.findByDisplayValue(allergy);
});

test('what a colleague says of the sub on one day stays beside a change of all', async () => {
  const phone = await openUnderWay(alice, ['2026-03-05', '2026-03-06']);
  await press(/^Reason/);
  await choose(/^Jury duty/);
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save changes' })).toBeEnabled());
  const { job, absence } = phone;
  goAway(phone, () => {
    // The second day no longer needs a substitute, and its shift, the last in the list, goes with
    // it.
    Object.assign(job.needsReplacementDetails[1], { needsReplacement: false });
    job.details.pop();
    Object.assign(absence, news);
  });
  // Friday gets a row of its own, as it now differs from the day it shared its details with.
  // Waiting for it makes sure that the change has arrived.
  await screen.findByRole('button', { name: 'Fri, Mar 6' });
  await pressWhenOpen('Save changes');
  await waitFor(() => expect(phone.reasons()).toEqual(['Jury duty', 'Jury duty']));
  // The new reason reaches both days, but saving it doesn't bring back the shift that the
  // colleague took out.
  expect(job.details).toHaveLength(1);
});

test('a reason that is chosen for an absence that is over stays when a colleague halves one of its days', async () => {
  // Both days lie before the test's today, so the whole absence is over, and the administrator can
  // still change it.
  const phone = await openUnderWay(alice, ['2026-03-02', '2026-03-03']);
  await press(/^Reason/);
  await choose(/^Jury duty/);
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save changes' })).toBeEnabled());
  const [, second] = phone.absence.details;
  // The day part and the end time change together, so that the record stays consistent as a half
  // day.
  const half = { dayPartId: 'HALF_DAY_MORNING', endTimeLocal: '2026-03-03T11:15:00' };
  goAway(phone, () => {
    Object.assign(second, half);
    Object.assign(phone.absence, news);
  });
  await screen.findByRole('button', { name: 'Tue, Mar 3' });
  await pressWhenOpen('Save changes');
  await waitFor(() => expect(phone.reasons()).toEqual(['Jury duty', 'Jury duty']));
  // The second day keeps the colleague's half day although the save sent a new reason for it, and
  // the first stays a full day.
  expect(phone.absence.details).toMatchObject([{ dayPartId: 'FULL_DAY' }, half]);
});

test('a reason that is chosen for an absence that is over stays when a colleague lets it go on', async () => {
  const phone = await openUnderWay(alice, ['2026-03-02', '2026-03-03']);
  await press(/^Reason/);
  await choose(/^Jury duty/);
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save changes' })).toBeEnabled());
  const { absence } = phone;
  // The copy is taken from a day that still has its old reason in the backend, since nothing has
  // been saved yet.
  const added = JSON.parse(JSON.stringify(absence.details[1]).replaceAll('2026-03-03', '2026-03-06'));
  goAway(phone, () => {
    absence.details.push({ ...added, id: 'added' });
    Object.assign(absence, news);
  });
  await screen.findByRole('button', { name: 'Fri, Mar 6' });
  await pressWhenOpen('Save changes');
  // The choice was made for the two days that existed then. The day added later keeps the reason
  // that the colleague gave it.
  await waitFor(() => expect(phone.reasons()).toEqual(['Jury duty', 'Jury duty', 'Sick leave']));
});

test('once today’s work has begun, the days after it can still be deleted', async () => {
  // At nine on March 4 the working day is under way, so that day can't be taken out any more.
  // Leaving the dates undefined gives the usual four days.
  const { absence } = await openUnderWay(tom, undefined, new Date('2026-03-04T09:00:00'));
  await press('Delete absence');
  // The dialog names the first day that will go. March 5 and 6 are deleted, while March 3 and 4
  // stay as they were.
  await press('Yes, from Thu, Mar 5 on');
  await waitFor(() =>
    expect(absence.details.map((day: { startDate: string }) => day.startDate)).toEqual(['2026-03-03', '2026-03-04']),
  );
});

test('an absence that reaches the next school year can be changed', async () => {
  // The two days lie on either side of the turn from June to July, and one choice of a reason has
  // to reach both in a single save.
  const { reasons } = await openUnderWay(alice, ['2026-06-30', '2026-07-01']);
  await press(/^Reason/);
  await choose(/^Jury duty/);
  await pressWhenOpen('Save changes');
  await waitFor(() => expect(reasons()).toEqual(['Jury duty', 'Jury duty']));
});
