/*
 * Drives the timesheet pages through a started backend and checks what a person would notice. Most
 * tests open a sheet with openSheet, tap buttons by their names, and dispatch to the store where
 * times are set directly. They then look at the screen, the route, the store, the banners and the
 * requests that askedFor lists. To play a refusal, a lost answer or somebody else's change, a test
 * alters the backend after the page has read it, so the order of opening, altering and tapping
 * matters.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { navigate } from '#/core/routes/navigationRef';
import {
  CLOCK_STACK,
  EMPLOYEE_TIMESHEETS_V2,
  EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_DAY_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN,
  EMPLOYEE_TIMESHEETS_V2_VIEW_SCREEN,
} from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { sara, tom } from '#testing/people';
import { startBackend } from '#testing/startPhone';
import { EntryId, PartialDurationOrSpan, TimesheetV2Action } from './machine';

/**
 * Waits until the button is there, so a tap can follow directly on a step that loads or opens
 * something.
 */
const findButton = (name: string | RegExp) => screen.findByRole('button', { name });
const press = async (name: string | RegExp) => fireEvent.press(await findButton(name));

/** Opens a timesheet the way the list does: the present one, or that of another day. */
async function openSheet(email: string, day?: string) {
  // The backend is started before the page, since the sheet's parameters are looked up in it and
  // the page has to read that same data.
  const backend = startBackend();
  // The employee's id stays out of the route's parameters; the rest of the record tells the page
  // which sheet to open.
  const { employeeId: _, ...place } = backend.find.timesheet(email, day);
  // With initial: false the navigator puts its first screen beneath this one, so that Back has
  // somewhere to lead.
  const screenInside = { screen: EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN, params: place, initial: false };
  return openPageAs(email, EMPLOYEE_TIMESHEETS_V2, screenInside as never, { backend });
}

// The failure isn't marked as lasting, so "Try again" gets the list without the test having to
// lift anything.
test('a list that can’t be read says so, instead of that there are no records', async () => {
  await openPageAs(tom, EMPLOYEE_TIMESHEETS_V2, undefined, {
    control: { fail: { operation: 'GetPagedTimeSheetList', text: 'Closed for the night.' } },
  });
  await screen.findByText('Closed for the night.');
  expect(screen.queryByText('No records')).not.toBeOnTheScreen();
  fireEvent.press(screen.getByText('Try again'));
  await findButton(/^Mar 1 - 14|^Feb 22 - Mar 7/);
});

test('the clock leads to today’s timesheet, whichever was open, and back', async () => {
  // An old sheet is opened first, so that its pay period would show up below if the clock's way in
  // kept it.
  const { backend, route, store } = await openSheet(tom, '2026-01-20');
  await findButton(/^Comments/);
  const toClockSheet = (orgId?: string) =>
    act(() =>
      navigate(EMPLOYEE_TIMESHEETS_V2, {
        screen: EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN,
        params: { returnTo: CLOCK_STACK, orgId },
      }),
    );
  // The second round starts from the clock, after the sheet has been left once, and must load and
  // lead back just the same.
  for (const _ of ['once', 'again']) {
    toClockSheet();
    // The route alone wouldn't tell January's sheet from today's, so the pay period in the store
    // is compared with the backend's.
    await waitFor(() =>
      expect(store.getState().timesheetV2).toMatchObject({
        type: 'summary',
        currentPayPeriodId: backend.find.timesheet(tom).payPeriodId,
      }),
    );
    expect(route()).toBe(EMPLOYEE_TIMESHEETS_V2_VIEW_SCREEN);
    await press(/^Back/);
    expect(route()).toMatch(/CLOCK|clock/i);
  }
  // Who has clocked last in a district where they work as something else finds the hours of this one.
  toClockSheet('elsewhere');
  await findButton(/^Comments/);
});

test('who goes home before lunch saves the day without the break, which stays where it had begun', async () => {
  const { store, askedFor } = await openSheet(tom);
  await press(/^Sun, Mar 1/);
  await press('Add Entry');
  const { timesheetV2: state } = store.getState();
  // A new entry has no id from the server yet: the form files it under a generated uuid, which is
  // read from the store to address it.
  const [uuid = ''] = state.type === 'dayForm' ? Object.keys(state.dayForm.added) : [];
  const entryId = EntryId.new({ uuid });
  // Times are minutes since midnight: work from 480 (8:00) to 735 (12:15), with a break from 720
  // (12:00) to 750 (12:30), which runs 15 minutes past the end.
  const lunch = PartialDurationOrSpan.span({ start: 720, end: 750 });
  act(() => {
    store.dispatch(TimesheetV2Action.setStartTime({ entryId, startTime: 480 }));
    store.dispatch(TimesheetV2Action.setEndTime({ entryId, endTime: 735 }));
    store.dispatch(TimesheetV2Action.addBreak({ entryId, initialData: lunch }));
  });
  await press('Save');
  await screen.findByText(/^Break extends beyond hours worked/);
  // The break still begins within the hours worked, so the warning doesn't offer to remove it.
  expect(screen.queryByText('Remove the break')).not.toBeOnTheScreen();
  await press('Cancel');
  // 660 is 11:00, an hour before the break begins. Now the break lies wholly outside the hours,
  // and the next warning offers to drop it.
  act(() => void store.dispatch(TimesheetV2Action.setEndTime({ entryId, endTime: 660 })));
  await press('Save');
  await press('Remove the break');
  // One request in all: the first "Save", which was cancelled, has sent nothing.
  await waitFor(() => expect(askedFor('SaveTimeSheet')).toHaveLength(1));
  const [{ timeSheet }] = askedFor('SaveTimeSheet') as [{ timeSheet: { timeEntries: object[] } }];
  expect(timeSheet.timeEntries.at(-1)).toMatchObject({ end: '2026-03-01T11:00:00.000', breaks: [] });
});

test('hours that the office has corrected meanwhile stand beside one’s own before they are replaced', async () => {
  // The page reads the old hours here. The office's correction comes later, so the two differ at
  // the moment of saving.
  const { backend, store, askedFor, banners } = await openSheet(tom);
  await press(/^Tue, Mar 3/);
  await findButton(/^End/);
  const { district, find } = backend;
  const { employeeId } = find.timesheet(tom);
  const entry = district.where('TimeSheetEntry', { employeeId }).find(({ startDate }) => startDate === '2026-03-03');
  // A saved entry is addressed by the server's id, unlike a new one, which goes by its uuid.
  const entryId = EntryId.existing({ id: entry?.id });
  // 1110 minutes are 18:30, the person's own end, against the 17:45 that the office enters next.
  act(() => void store.dispatch(TimesheetV2Action.setEndTime({ entryId, endTime: 1110 })));
  district.change(entry, { start: '2026-03-03T15:00:00', end: '2026-03-03T17:45:00' });
  await press('Save');
  await screen.findByText('3:00 PM - 5:45 PM');
  expect(banners).toEqual([['error', expect.stringMatching(/^This has changed/), '']]);
  // The first "Save" stops at the difference and sends nothing; the second, made with both
  // versions in view, is the one that goes out.
  expect(askedFor('SaveTimeSheet')).toEqual([]);
  await press('Save');
  await waitFor(() => expect(askedFor('SaveTimeSheet')).toHaveLength(1));
  expect(screen.queryByText('Currently saved')).not.toBeOnTheScreen();
});

test('unsaved changes are only given up when one says so', async () => {
  // The alert is replaced by an empty function, so nothing is answered until the test picks a
  // button itself.
  const ask = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  const { route } = await openSheet(tom);
  await press(/^Sun, Mar 1/);
  await press('Add Entry');
  await press(/^Back/);
  // Back doesn't leave the changed day. The detour over the comments then checks that the changes
  // are still guarded after another page was open.
  expect(route()).toBe(EMPLOYEE_TIMESHEETS_V2_DAY_SCREEN);
  await press(/^Comments/);
  await screen.findByText('No comments yet.');
  await press(/^Back/);
  await screen.findByText(/unsaved changes/);
  // The third argument of Alert.alert is its list of buttons; calling onPress of "Leave" stands
  // for the tap.
  const leave = ask.mock.lastCall?.[2]?.find(({ text }) => text === 'Leave');
  act(() => leave?.onPress?.());
  await findButton('Submit');
});

test('who saves a day in spite of its warnings can’t cancel that any more', async () => {
  const { actions, askedFor } = await openSheet(tom);
  // Somebody forgot to clock out on that day.
  await press(/^Tue, Mar 3/);
  await press('+ Add Entry');
  await press('Save');
  // Cancel is looked up beforehand, so that its tap follows "Ignore & Save" at once, without a
  // wait in which the dialog could go away.
  const cancel = await findButton('Cancel');
  await press('Ignore & Save');
  fireEvent.press(cancel);
  await waitFor(() => expect(askedFor('SaveTimeSheet')).toHaveLength(1));
  // The late tap mustn't even dispatch the closing of the dialog, as the save is already under
  // way.
  expect(actions).not.toContainEqual(TimesheetV2Action.closeValidationDialog());
});

test('a submission covers the hours that were seen, and no others', async () => {
  const { backend, askedFor, banners, store } = await openSheet(tom);
  const submit = await findButton('Submit');
  const { employeeId } = backend.find.timesheet(tom);
  // Without its id the copy goes in as a further entry of the same employee, so the hours on the
  // server exceed those on the screen.
  const { id: _, ...entry } = backend.district.where('TimeSheetEntry', { employeeId })[0];
  backend.district.add('TimeSheetEntry', entry, ['colleague']);
  fireEvent.press(submit);
  await waitFor(() => expect(banners).toEqual([['error', expect.stringMatching(/^This has changed/), '']]));
  // The first tap ends at the banner, before the disclaimer. The second, after the new hours have
  // arrived, gets as far as the dialog.
  expect(store.getState().modal.type).toBe('none');
  fireEvent.press(submit);
  await waitFor(() => expect(store.getState().modal).toMatchObject({ forAction: 'submit' }));
  // Both taps leave the submission unsent: the dialog still waits for agreement.
  expect(askedFor('SubmitTimesheetV2')).toEqual([]);
});

test('the schedule fills the days that are still empty when it is sent', async () => {
  const { backend } = await openSheet(tom);
  const entriesOfToday = () =>
    backend.district
      .where('TimeSheetEntry', { employeeId: backend.find.timesheet(tom).employeeId })
      .filter(({ startDate }) => startDate === '2026-03-04');
  await press('Autofill entire schedule');
  await findButton('Continue Autofill');
  // The clock-in falls between the question and its answer, so today was empty when the dialog
  // opened and no longer is when the schedule is sent.
  backend.control({ kiosk: { email: tom, action: 'CLOCK_IN' } });
  await press('Continue Autofill');
  await waitFor(() => expect(screen.queryByText('Autofill entire schedule')).not.toBeOnTheScreen());
  // The one entry is that of the clock-in; filling the days as they were when the dialog opened
  // would make it two.
  expect(entriesOfToday()).toHaveLength(1);
});

test('a refused comment gives its text back', async () => {
  const { backend, banners } = await openSheet(tom);
  await press(/^Comments/);
  const field = await screen.findByLabelText('Add a comment');
  backend.control({ fail: { operation: 'SaveTimeComment', text: 'Comments are closed.' } });
  fireEvent.changeText(field, 'Field trip');
  await press('Send');
  // The refused text has to be back in the field, ready to be sent again without typing.
  await waitFor(() => expect(field).toHaveProp('value', 'Field trip'));
  expect(banners).toEqual([['error', 'Comments are closed.', '']]);
  const send = await findButton('Send');
  // Both taps fall into one act, before the page can render in between, and must still make a
  // single comment.
  act(() => {
    fireEvent.press(send);
    fireEvent.press(send);
  });
  await screen.findByText('Field trip');
  expect(screen.getAllByText('Field trip').length).toBe(1);
  expect(field).toHaveProp('value', '');
});

test('a comment of which nobody can tell whether it arrived is looked for before it is sent again', async () => {
  const { backend, askedFor, banners } = await openSheet(tom);
  await press(/^Comments/);
  const field = await screen.findByLabelText('Add a comment');
  // The comment is saved but its answer is lost, and the sheet can't be read either, so the page
  // has no means to find out what happened.
  backend.control({ lose: { operation: 'SaveTimeComment' }, fail: { operation: 'GetTimeSheetView', isLasting: true } });
  fireEvent.changeText(field, 'Field trip');
  await press('Send');
  await waitFor(() => expect(banners).toEqual([['warn', 'Your comment may have been saved.', expect.anything()]]));
  expect(field).toHaveProp('value', 'Field trip');
  // A list that couldn't be read mustn't pass for an empty one.
  expect(screen.queryByText('No comments yet.')).not.toBeOnTheScreen();
  backend.control({ fail: null });
  await press('Send');
  await waitFor(() => expect(field).toHaveProp('value', ''));
  await screen.findByText('Field trip');
  // The second "Send" finds the comment on the sheet and clears the field without asking for
  // another save, which would have doubled it.
  expect(askedFor('SaveTimeComment')).toHaveLength(1);
});

test('a sheet that takes no entries any more offers to add none', async () => {
  await openSheet(tom, '2026-01-20');
  // The page must have loaded first: on an empty screen the check for a missing button would pass
  // for the wrong reason.
  await findButton(/^Comments/);
  expect(screen.queryByText('Add Shift')).not.toBeOnTheScreen();
});

test('substitutes fill in the days of their assignments only', async () => {
  await openSheet(sara);
  await findButton(/^Wed, Mar 4/);
  // The day without an assignment is still listed as text, but can't be pressed.
  screen.getByText('Sun, Mar 1');
  expect(screen.queryByRole('button', { name: /^Sun, Mar 1/ })).not.toBeOnTheScreen();
});
