/*
 * Drives the classic timesheets on a test phone against a simulated backend, and compares what is
 * stored, which requests were sent and which banners were shown. The helpers find a worker, open a
 * day of theirs and enter texts and times as a user would. Refusals, delays and lost answers are
 * set through backend.control before the step that is to meet them. What others do is written
 * straight into the district, so the phone doesn't know of it until it reads again. The later
 * tests cover submission and the choice between two memberships.
 */
import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { format } from 'date-fns';
import { Alert, type AlertButton } from 'react-native';
import { log } from '#/core/log';
import { isIos } from '#/core/platform';
import { navigate, navigationRef } from '#/core/routes/navigationRef';
import { CLOCK_STACK, TIMESHEETS_DAY_SCREEN, TIMESHEETS_SCREEN } from '#/core/routes/routeNames';
import { updateUserAction } from '#/core/store/actions';
import { settled } from '#testing/fakeServer';
import { openPageAs } from '#testing/openPageAs';
import { tom } from '#testing/people';
import { renderHookAs } from '#testing/renderHookAs';
import type { PersonOptions } from '#testing/startAs';
import { startBackend } from '#testing/startPhone';
import { createChance } from '../../../backend/district/chance';
import { approvalStatus, asMember, decide } from '../../../backend/rules/approval';
import { calendarChangeId } from '../../../backend/rules/schedule';
import { submitSheet } from '../../../backend/rules/time';
import { trackWrite, writesUnderWay } from './day/saving/writesUnderWay';
import { listEdited, updateTimeentriesAction } from './day/timeEntries';
import { useTimesheetOwner } from './useTimesheetOwner';

/**
 * The tests are written for these days: one expects the text "Tue, Mar 03", and the random edits
 * build their times from 2026, month 2 and day 3.
 */
const yesterday = '2026-03-03';
const today = '2026-03-04';

beforeEach(() => {
  // Many tests let requests fail on purpose, so the error log is kept silent.
  jest.spyOn(log, 'error').mockImplementation(() => {});
});
// The next test's deletion or submission would wait for what an earlier phone can't finish any more.
afterEach(async () => {
  await act(writesUnderWay);
});

/** Somebody who keeps their time in the smaller district, with yesterday’s entry. */
function findWorker() {
  const backend = startBackend();
  const { district, find } = backend;
  const { loginEmail } = find.timeKeeper('Birchwood Community Schools');
  const { id: employeeId, orgId } = find.member(loginEmail);
  // Without absences, the worker's days show nothing but what the time entries bring.
  for (const { id } of district.where('Absence', { employeeId })) district.remove('Absence', id);
  const { payPeriodId } = find.timesheet(loginEmail);
  // Looks into the district at each call, so that waitFor can repeat it until a change has
  // arrived.
  const entries = () => district.where('TimeSheetEntry', { employeeId }).filter((one) => one.startDate === yesterday);
  return { backend, loginEmail, place: { selectedPeriod: { id: payPeriodId }, employeeId, orgId }, entries };
}

async function openDay(date = yesterday) {
  const { backend, loginEmail, place, entries } = findWorker();
  // With initial set to false the stack's first screen lies beneath the day, so that goBack has
  // somewhere to go.
  const screenInside = { screen: TIMESHEETS_DAY_SCREEN, params: { ...place, date }, initial: false } as const;
  const phone = await openPageAs(loginEmail, CLOCK_STACK, screenInside, { backend });
  await screen.findByLabelText('Note');
  return { ...phone, loginEmail, place, entries };
}

/**
 * The blur ends the input and has it sent. Tests that need a text still being typed fire
 * changeText alone.
 */
function leaveWith(label: 'Break' | 'Note', text: string) {
  const field = screen.getByLabelText(label);
  fireEvent(field, 'focus');
  fireEvent.changeText(field, text);
  fireEvent(field, 'blur');
}

/** Opens the wheel or the dialog of a time. Without an answer it is only looked at. */
async function openTime(row: 'Start' | 'End') {
  // The name only has to begin with the label. The last match is taken, so after "Add entry" it is
  // the new entry's button that is pressed.
  const buttons = screen.getAllByRole('button', { name: new RegExp(`^${row}`) });
  fireEvent.press(buttons.at(-1) as never);
  if (!isIos) {
    // On Android the dialog is a call and not a view, so its callbacks are taken from the latest
    // call of the mocked open and are called directly.
    const { value, onValueChange, onDismiss } = jest.mocked(DateTimePickerAndroid.open).mock.lastCall?.[0] ?? {};
    const event = { nativeEvent: { timestamp: 0, utcOffset: 0 } };
    return (answer?: Date | 'as it stands') =>
      act(() => {
        // "As it stands" gives back the very value that the dialog was opened with; no answer at
        // all ends in onDismiss.
        const choice = answer === 'as it stands' ? value : answer;
        if (choice) onValueChange?.(event, choice);
        else onDismiss?.();
      });
  }
  const wheel = await screen.findByLabelText(row);
  return (answer?: Date | 'as it stands') => {
    // Only a date turns the wheel. "As it stands" presses Done without a turn, which is how
    // somebody accepts the time on show.
    if (answer instanceof Date) fireEvent(wheel, 'valueChange', {}, answer);
    fireEvent.press(screen.getByRole('button', { name: answer ? 'Done' : 'Dismiss dialog' }));
  };
}

test('a time that was only looked at is left as it is, and a choice never gets into somebody else’s entry', async () => {
  const { backend, client, entries, askedFor, store } = await openDay();
  const [saved] = entries();
  // An entry without an end makes the picker open on a time that isn't stored, so merely looking
  // at it could be mistaken for a choice.
  backend.district.change(saved, { end: null });
  await act(() => client.refetchQueries({ include: ['GetEmployeeTimesheet'] }));
  (await openTime('End'))();
  await act(settled);
  expect(askedFor('UpdateTimeEntry')).toEqual([]);

  fireEvent.press(screen.getByRole('button', { name: 'Add entry' }));
  const choose = await openTime('End');
  const { id: _, ...values } = saved;
  // The picker is open for the second entry of the list when the colleague's entry comes in
  // between. A choice that was tied to the position would now land in the colleague's entry. Both
  // stored ends must stay null, and 17:00 must be found in the last entry, the unsaved one.
  backend.district.add('TimeSheetEntry', { ...values, start: `${yesterday}T18:00:00` }, ['colleague']);
  await act(() => client.refetchQueries({ include: ['GetEmployeeTimesheet'] }));
  choose(new Date(`${yesterday}T17:00`));
  await act(settled);
  expect(entries()).toMatchObject([{ end: null }, { end: null }]);
  expect(store.getState().timesheet.timeEntries?.at(-1)?.effectiveEnd).toMatch(/T17:00/);
});

test('a forgotten end is filled in by the time that stands ready', async () => {
  const { backend, client, entries } = await openDay();
  backend.district.change(entries()[0], { end: null });
  await act(() => client.refetchQueries({ include: ['GetEmployeeTimesheet'] }));
  // Nothing is stored for the end, so accepting the proposed time without turning the wheel has to
  // count as a change.
  (await openTime('End'))('as it stands');
  await waitFor(() => expect(entries()).toMatchObject([{ end: expect.stringMatching(/T\d/) }]));
});

test('a time that is confirmed as it stood replaces nothing that the office has corrected meanwhile', async () => {
  const { backend, entries, askedFor } = await openDay();
  const [entry] = entries();
  // Taken before the office's correction, which the phone doesn't read. The picker still shows
  // this time, and confirming it is no change, so no request may follow.
  const shown = new Date(entry.end);
  backend.district.change(entry, { end: `${yesterday}T17:30:00` });
  (await openTime('End'))(shown);
  await act(settled);
  expect(askedFor('UpdateTimeEntry')).toEqual([]);
  // The next real change must carry the break alone: if the old end went along, the 17:30 of the
  // office would be lost.
  leaveWith('Break', '15');
  await waitFor(() => expect(entries()).toMatchObject([{ end: `${yesterday}T17:30:00`, breaks: [{ duration: 15 }] }]));
});

test('a break that is longer than its shift is refused, and stays to be corrected', async () => {
  const { entries, askedFor, banners } = await openDay();
  // 3045 minutes are 50.75 hours. The phone refuses them by itself, so no update is sent.
  leaveWith('Break', '3045');
  await waitFor(() => expect(banners).toEqual([['error', 'The break is longer than the shift.', '']]));
  expect(askedFor('UpdateTimeEntry')).toEqual([]);
  leaveWith('Break', '45');
  await waitFor(() => expect(entries()).toMatchObject([{ breaks: [{ duration: 45 }] }]));
});

test('whatever is edited, the page shows what is stored, and nothing else has changed', async () => {
  const { backend, place, entries, store } = await openDay();
  const { employeeId } = place;
  const others = () =>
    backend.district.where('TimeSheetEntry', { employeeId }).filter(({ startDate }) => startDate !== yesterday);
  // A deep copy, since a change made in place to the same records would show up in before as well,
  // and the comparison couldn't fail.
  const before = structuredClone(others());
  const chance = createChance('a day of the classic timesheets');
  // Date counts months from 0, so 2 is March. With 8 and 15 drawn, at(6, 9) gives 8:15 on March 3.
  const at = (from: number, to: number) => new Date(2026, 2, 3, chance.from(from, to), chance.from(0, 59));
  // Times drawn here can't cross, as the latest start is 9:59 and the earliest end 11:00. A break
  // can be too long, though: 400 minutes don't fit between 8:00 and 11:00, which are 180. Such a
  // break is refused and waits on the page.
  const edits = [
    async () => (await openTime('Start'))(at(6, 9)),
    async () => (await openTime('End'))(at(11, 17)),
    async () => (await openTime('End'))(),
    async () => leaveWith('Break', String(chance.from(0, 400))),
    async () => leaveWith('Note', `Note ${chance.from(1, 99)}`),
    async () => act(settled),
  ];
  // Only the last kind of edit lets everything settle, so the others can meet requests that are
  // still under way.
  for (let count = 0; count < 25; count++) await chance.oneOf(edits)();
  // Ten minutes fit even between 9:59 and 11:00, so a break that was refused during the loop can't
  // keep the entry unsent for good.
  leaveWith('Break', '10');
  const isUnsent = () => store.getState().timesheet.timeEntries?.some((entry) => listEdited(entry).length > 0);
  await waitFor(() => expect(isUnsent()).toBe(false));
  // An entry without edited fields is one sign of being done, and no write under way is the other.
  // Both are needed before the stored entry is read.
  await act(writesUnderWay);

  const [{ start, end, breaks, note }] = entries();
  const clock = (time: string) => format(new Date(time), 'h:mm a');
  // Paid minutes, with the break of 10 taken off: 8:15 to 15:45 are 450 minutes, less 10 are 440,
  // which the page has to show as 7.33.
  const paid = (Date.parse(end) - Date.parse(start)) / 60_000 - 10;
  screen.getByText(`${clock(start)} - ${clock(end)}`);
  expect(screen.getAllByText((paid / 60).toFixed(2)).length).toBe(2);
  expect([breaks, screen.getByLabelText('Note').props.value]).toMatchObject([[{ duration: 10 }], note]);
  expect(others()).toEqual(before);
});

test('two quick changes are sent one after the other, each with the version that the last one has brought', async () => {
  const { entries, askedFor, banners } = await openDay();
  leaveWith('Break', '15');
  leaveWith('Note', 'Late');
  leaveWith('Note', 'Late bus');
  await waitFor(() => expect(entries()).toMatchObject([{ note: 'Late bus', breaks: [{ duration: 15 }] }]));
  await waitFor(() => expect(screen.getByLabelText('Break')).toHaveProp('value', '15'));
  const versions = askedFor('UpdateTimeEntry').map(({ timeEntry }) => (timeEntry as { rowVersion: string }).rowVersion);
  // No version may occur twice. If a change left before the answer to the one before it, both
  // would carry the same version.
  expect(new Set(versions).size).toBe(versions.length);
  expect(banners).toEqual([]);
});

test('a refused change is said and stays, and the next one takes it along', async () => {
  const { backend, entries, banners } = await openDay();
  // The failure meets one request only. The next one, for the break, succeeds and must bring the
  // refused note with it.
  backend.control({ fail: { operation: 'UpdateTimeEntry', text: 'The server is busy.' } });
  leaveWith('Note', 'Late');
  await waitFor(() => expect(banners).toEqual([['error', 'The server is busy.', '']]));
  expect(screen.getByLabelText('Note')).toHaveProp('value', 'Late');
  leaveWith('Break', '15');
  await waitFor(() => expect(entries()).toMatchObject([{ note: 'Late', breaks: [{ duration: 15 }] }]));
});

test('of two quick changes neither undoes what somebody else has changed meanwhile', async () => {
  const { backend, entries, banners } = await openDay();
  const [entry] = entries();
  // The phone hasn't read this, so both changes start out from an outdated entry and still have to
  // leave the new end alone.
  backend.district.change(entry, { end: `${yesterday}T17:30:00` });
  leaveWith('Break', '15');
  leaveWith('Note', 'Late');
  await waitFor(() => expect(entries()).toMatchObject([{ note: 'Late', breaks: [{ duration: 15 }] }]));
  expect(entries()).toMatchObject([{ end: `${yesterday}T17:30:00` }]);
  expect(banners).toEqual([]);
});

test('a refused change never comes back over the one that was made after it', async () => {
  const { backend, entries, place } = await openDay();
  // The delay keeps the request for 27 open while 18 is entered and the day is left. Its refusal
  // comes late and must not put 27 back, neither in the store nor on the page that is opened
  // again.
  backend.control({ delay: 50, fail: { operation: 'UpdateTimeEntry' } });
  leaveWith('Break', '27');
  leaveWith('Break', '18');
  act(() => navigationRef.goBack());
  const day = { screen: TIMESHEETS_DAY_SCREEN, params: { ...place, date: yesterday }, initial: false } as const;
  act(() => navigate(CLOCK_STACK, day));
  await waitFor(() => expect(entries()).toMatchObject([{ breaks: [{ duration: 18 }] }]));
  await waitFor(() => expect(screen.getByLabelText('Break')).toHaveProp('value', '18'));
});

// Each row has the button that is pressed in the end and the break that is stored after it: 60
// minutes from the phone or 30 from the office.
test.each([
  ['Save changes', 60],
  ['Discard changes', 30],
])(
  'what could not be saved waits in its day, beside what the office has saved since, for "%s"',
  async (name, stored) => {
    const { backend, entries, place, banners, askedFor } = await openDay();
    // Leaving sends what is still unsent, so the answer is awaited before the day is opened again.
    // The notice shows that the change has outlived the page.
    const leaveAndOpen = async () => {
      act(() => navigationRef.goBack());
      await act(settled);
      const day = { screen: TIMESHEETS_DAY_SCREEN, params: { ...place, date: yesterday }, initial: false } as const;
      act(() => navigate(CLOCK_STACK, day));
      await screen.findByText('Your changes are not saved yet.');
    };
    backend.control({ fail: { operation: 'UpdateTimeEntry', text: 'The server is busy.' } });
    fireEvent.changeText(screen.getByLabelText('Break'), '60');
    await leaveAndOpen();
    expect(banners).toEqual([['error', 'The server is busy.', '']]);
    // The office stores 30 minutes while the 60 of the phone are waiting. From here on the page
    // has to show both, its own value in the field and the stored one beside it.
    backend.district.change(entries()[0], { breaks: [{ id: 'office', start: null, end: null, duration: 30 }] });
    await leaveAndOpen();
    screen.getByText('Break: 30 min');
    // Entering 60 once more is no consent to overwrite the 30, so it is refused with a banner of
    // its own.
    leaveWith('Break', '60');
    await waitFor(() => expect(banners).toHaveLength(2));
    expect(banners.at(-1)).toEqual(['error', expect.stringMatching(/^This has changed/), '']);
    await leaveAndOpen();
    // Still one request, the one that failed at first: the clash with the office was noticed
    // without sending another update. Only the button pressed below decides between the two
    // values.
    expect([askedFor('UpdateTimeEntry').length, entries()]).toMatchObject([1, [{ breaks: [{ duration: 30 }] }]]);

    fireEvent.press(screen.getByRole('button', { name }));
    await waitFor(() => expect(screen.queryByText('Your changes are not saved yet.')).not.toBeOnTheScreen());
    expect(entries()).toMatchObject([{ breaks: [{ duration: stored }] }]);
    expect(screen.getByLabelText('Break')).toHaveProp('value', String(stored));
  },
);

test('an entry is deleted with what was being typed in it', async () => {
  const ask = jest.spyOn(Alert, 'alert').mockReset();
  const { entries, askedFor, banners } = await openDay();
  // There is no blur, so the note is still being typed when the entry goes. It must not be sent
  // afterwards for an entry that no longer exists.
  fireEvent.changeText(screen.getByLabelText('Note'), 'Late');
  fireEvent.press(screen.getByRole('button', { name: 'Delete entry' }));
  // The third argument of Alert.alert is the list of buttons, and the second of them deletes.
  const [, remove]: AlertButton[] = ask.mock.calls[0]?.[2] ?? [];
  await act(async () => remove?.onPress?.());
  await waitFor(() => expect(screen.queryByLabelText('Note')).not.toBeOnTheScreen());
  await act(settled);
  expect(entries()).toEqual([]);
  expect(askedFor('UpdateTimeEntry')).toEqual([]);
  expect(banners).toEqual([]);
});

type Day = Awaited<ReturnType<typeof openDay>>;
// Each row has the words for the test's name, what happens without the phone's knowledge, and the
// banner that is expected.
test.each([
  [
    'somebody has clocked in',
    ({ backend, loginEmail }: Day) => backend.control({ kiosk: { email: loginEmail, action: 'CLOCK_IN' } }),
    'This day has hours already',
  ],
  [
    'the school was closed',
    ({ backend: { district }, place: { orgId } }: Day) =>
      district.add('CalendarChange', { id: calendarChangeId(orgId, today), calendarDayTypeId: 'CANCELLED_DAY' }),
    'Nothing is scheduled on this day',
  ],
])('a day on which %s meanwhile is not filled in', async (_, meanwhile, text) => {
  const day = await openDay(today);
  // Found before the change is made, so that the press comes from a page that still offers to fill
  // in the day.
  const quickFill = await screen.findByRole('button', { name: 'Quick fill' });
  meanwhile(day);
  fireEvent.press(quickFill);
  await waitFor(() => expect(day.banners).toEqual([['info', text, '']]));
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Quick fill' })).not.toBeOnTheScreen());
  screen.getByLabelText('Note');
});

test('a change whose answer got lost was carried out all the same', async () => {
  const { backend, entries, askedFor, banners } = await openDay();
  // The backend carries out the update, but its answer doesn't reach the phone.
  backend.control({ lose: { operation: 'UpdateTimeEntry' } });
  leaveWith('Note', 'Late');
  await waitFor(() => expect(entries()).toMatchObject([{ note: 'Late' }]));
  leaveWith('Break', '15');
  await waitFor(() => expect(entries()).toMatchObject([{ breaks: [{ duration: 15 }] }]));
  // One request for the note and one for the break: the lost answer has led to no repetition.
  expect(askedFor('UpdateTimeEntry')).toHaveLength(2);
  expect(banners).toEqual([]);
});

test('what is half entered stays when the day is loaded again', async () => {
  const { askedFor, entries } = await openDay();
  fireEvent.press(screen.getByRole('button', { name: 'Add entry' }));
  const [saved, added] = await screen.findAllByLabelText('Note');
  // The new entry's text stays without a blur, while the saved entry is left and sent. That write
  // makes the page load the day again, which is what could wipe out the new text.
  fireEvent.changeText(added as never, 'A new one');
  fireEvent.changeText(saved as never, 'Late');
  fireEvent(saved as never, 'blur');
  // Counted before the answer can arrive. Without waiting for a higher count, the last check might
  // run before the day was loaded again.
  const before = askedFor('GetEmployeeTimesheet').length;
  await waitFor(() => expect(entries()).toMatchObject([{ note: 'Late' }]));
  await waitFor(() => expect(askedFor('GetEmployeeTimesheet').length).toBeGreaterThan(before));
  await act(settled);
  expect(screen.getAllByLabelText('Note').map(({ props }) => props.value)).toEqual(['Late', 'A new one']);
});

test('two quick taps save one new entry with its break, also when the answer gets lost', async () => {
  const { backend, store, entries, askedFor, banners } = await openDay();
  fireEvent.press(screen.getByRole('button', { name: 'Add entry' }));
  // The new entry stands second. It takes position, location and job from the first and gets its
  // hours through the store, which spares the test the pickers.
  const [first = {}, blank] = store.getState().timesheet.timeEntries ?? [];
  const { position, location, job } = first;
  const times = { effectiveStart: `${yesterday}T16:00:00`, effectiveEnd: `${yesterday}T17:00:00` };
  act(() => void store.dispatch(updateTimeentriesAction([first, { ...blank, position, location, job, ...times }])));
  const input = screen.getAllByLabelText('Break').at(-1);
  if (!input) throw new Error('There is no new entry');
  fireEvent(input, 'focus');
  // Typed but not left, so saving has to pick up the 15 from the field itself.
  fireEvent.changeText(input, '15');
  backend.control({ lose: { operation: 'CreateTimeEntry' } });
  const save = screen.getByRole('button', { name: 'Save entry' });
  // The second press comes before the first is answered, yet one CreateTimeEntry is all that may
  // be sent.
  fireEvent.press(save);
  fireEvent.press(save);
  await waitFor(() => expect(entries()).toMatchObject([{}, { breaks: [{ duration: 15 }] }]));
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Save entry' })).not.toBeOnTheScreen());
  // One field belongs to the entry from before and one to the new entry. A third would mean that
  // the new one was shown both as stored and as unsaved.
  expect(screen.getAllByLabelText('Break').length).toBe(2);
  expect(askedFor('CreateTimeEntry')).toHaveLength(1);
  expect(banners).toEqual([]);
});

test('a new entry waits while a colleague has entered the same hours unseen', async () => {
  const { backend, store, entries, askedFor, banners } = await openDay();
  fireEvent.press(screen.getByRole('button', { name: 'Add entry' }));
  const [first = {}, blank] = store.getState().timesheet.timeEntries ?? [];
  const { position, location, job } = first;
  // These hours share the one from 18:00 to 19:00 with the colleague's entry below, which the
  // phone hasn't read yet.
  const times = { effectiveStart: `${yesterday}T17:00:00`, effectiveEnd: `${yesterday}T19:00:00` };
  act(() => void store.dispatch(updateTimeentriesAction([first, { ...blank, position, location, job, ...times }])));
  const [{ id: _, ...saved }] = entries();
  const own = { ...saved, start: `${yesterday}T18:00:00`, end: `${yesterday}T20:00:00` };
  backend.district.add('TimeSheetEntry', own, ['colleague']);
  const save = () => fireEvent.press(screen.getByRole('button', { name: 'Save entry' }));
  save();
  const text = expect.stringMatching(/^This has changed/);
  await waitFor(() => expect(banners).toEqual([['error', 'Your entry was not saved', text]]));
  // The first attempt stops before anything is created, and the colleague's hours appear. Now that
  // they can be seen, the same press goes through and makes a third entry.
  expect(askedFor('CreateTimeEntry')).toEqual([]);
  await screen.findByText('6:00 PM - 8:00 PM');
  save();
  await waitFor(() => expect(entries()).toHaveLength(3));
});

describe('submission', () => {
  // The spy serves the whole group, so each test resets it first. Otherwise calls[0] could be the
  // dialog of an earlier test.
  const ask = jest.spyOn(Alert, 'alert');

  async function openSheet(control?: PersonOptions['control']) {
    const { backend, loginEmail, entries } = findWorker();
    const sheet = { screen: TIMESHEETS_SCREEN, initial: false } as const;
    // The control is handed over at the start, so that it holds for what the page asks while it
    // opens.
    const phone = await openPageAs(loginEmail, CLOCK_STACK, sheet, { backend, control });
    await screen.findByRole('button', { name: /Summary/ });
    return { ...phone, entries };
  }
  const submit = () => fireEvent.press(screen.getByRole('button', { name: 'Submit' }));

  test('without the district’s disclaimer nothing is submitted', async () => {
    ask.mockReset();
    const { askedFor, banners } = await openSheet({
      fail: { operation: 'GetTimeSubmitLegalDisclaimer', isLasting: true },
    });
    submit();
    await waitFor(() => expect(banners).toEqual([['error', 'Your time was not submitted', expect.any(String)]]));
    expect(ask).not.toHaveBeenCalled();
    expect(askedFor('SubmitTimesheet')).toHaveLength(0);
  });

  test('nor without a change that is still being sent, and fails', async () => {
    ask.mockReset();
    const { askedFor, banners } = await openSheet();
    let fail = () => {};
    // Stands for a write under way that the test ends itself. The promise runs its function at
    // once, so fail is set before the submission begins; resolving with false reports that the
    // write has failed.
    void trackWrite(
      new Promise((resolve) => {
        fail = () => resolve(false);
      }),
    );
    submit();
    await act(async () => fail());
    await waitFor(() => expect(banners).toEqual([['error', 'Your time was not submitted', expect.any(String)]]));
    expect([ask.mock.calls, askedFor('SubmitTimesheet')]).toEqual([[], []]);
  });

  test('nor without what could not be saved of one of its days', async () => {
    ask.mockReset();
    const { backend, banners, askedFor } = await openDay();
    backend.control({ fail: { operation: 'UpdateTimeEntry' } });
    fireEvent.changeText(screen.getByLabelText('Break'), '60');
    // Leaving sends the break, which is refused and stays on the phone. The timesheet is another
    // page, but it has to know of the change and name its day.
    act(() => navigationRef.goBack());
    await waitFor(() => expect(banners).toHaveLength(1));
    act(() => navigate(CLOCK_STACK, { screen: TIMESHEETS_SCREEN, initial: false }));
    await screen.findByRole('button', { name: /Summary/ });
    submit();
    const text = 'Your changes on Tue, Mar 03 are not saved yet.';
    await waitFor(() => expect(banners.at(-1)).toEqual(['error', 'Your time was not submitted', text]));
    expect([ask.mock.calls, askedFor('SubmitTimesheet')]).toEqual([[], []]);
  });

  test('nor hours that came while one read what to agree to', async () => {
    ask.mockReset();
    const { backend, entries, askedFor, banners } = await openSheet();
    submit();
    await waitFor(() => expect(ask).toHaveBeenCalledTimes(1));
    const [{ id: _, ...entry }] = entries();
    // The dialog is open already when these hours arrive. Agreeing to it must not cover them, so
    // the submission is refused although the second button was pressed.
    backend.district.add('TimeSheetEntry', entry, ['colleague']);
    await act(async () => ask.mock.calls[0]?.[2]?.[1]?.onPress?.());
    const text = expect.stringMatching(/^This has changed/);
    await waitFor(() => expect(banners).toEqual([['error', 'Your time was not submitted', text]]));
    expect(askedFor('SubmitTimesheet')).toHaveLength(0);
  });

  test('who agrees submits once, also when the answer gets lost', async () => {
    ask.mockReset();
    const { backend, askedFor, banners } = await openSheet();
    // The timesheet is submitted but the answer is lost. The phone must still report success, and
    // must not submit a second time.
    backend.control({ lose: { operation: 'SubmitTimesheet' } });
    submit();
    await waitFor(() => expect(ask).toHaveBeenCalledTimes(1));
    const [refuse, agree]: AlertButton[] = ask.mock.calls[0]?.[2] ?? [];
    expect([refuse?.style, agree?.style]).toEqual(['cancel', undefined]);
    await act(async () => agree?.onPress?.());
    await waitFor(() => expect(banners).toEqual([['success', 'Your time has been submitted', '']]));
    expect(askedFor('SubmitTimesheet')).toMatchObject([{ legalDisclaimerId: expect.any(String) }]);
    expect(screen.getByRole('button', { name: 'Submit' })).toBeDisabled();
  });

  test('a rejected timesheet is submitted again', async () => {
    ask.mockReset();
    const { backend, client, entries, banners } = await openSheet();
    const { district } = backend;
    // Submitted in the district and not by the phone, which learns of it when the timesheet is
    // read again.
    const sheet = submitSheet(district, district.get('TimeSheet', entries()[0].timeSheetId), district.now());
    const findState = () => district.get('ApprovalState', sheet.approvalStateId);
    const readAnew = () => act(() => client.refetchQueries({ include: ['GetEmployeeTimesheet'] }));
    await readAnew();
    expect(screen.getByRole('button', { name: 'Submit' })).toBeDisabled();
    const [administrator] = district.where('OrgUser', { orgId: sheet.orgId, isAdmin: true });
    // The denial makes the timesheet open for submission once more; before it the button was
    // disabled.
    decide(district, findState(), 'DENY', asMember(district, administrator), district.now());
    await readAnew();

    submit();
    await waitFor(() => expect(ask).toHaveBeenCalledTimes(1));
    await act(async () => ask.mock.calls[0]?.[2]?.[1]?.onPress?.());
    await waitFor(() => expect(banners).toEqual([['success', 'Your time has been submitted', '']]));
    // The second submission puts the approval back to waiting, and the button is disabled again.
    expect(approvalStatus(findState())).toBe('APPROVAL_REQUIRED');
    expect(screen.getByRole('button', { name: 'Submit' })).toBeDisabled();
  });
});

test('of two memberships the one that has timesheets counts', async () => {
  const { result } = await renderHookAs(tom, () => useTimesheetOwner(), {
    before({ store }) {
      const { user } = store.getState().user;
      const [own] = user?.orgUsers ?? [];
      if (!user || !own?.employee) throw new Error('Tom works nowhere');
      // A copy of Tom's membership whose employee holds no position at present. It is put first in
      // the list, so the order can't be what leads to the right one.
      const other = { ...own, id: 'other', employee: { ...own.employee, currentPositions: [] } };
      store.dispatch(updateUserAction({ ...user, orgUsers: [other, own] }));
    },
  });
  expect(result.current?.id).not.toBe('other');
});
