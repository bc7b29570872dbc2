/*
 * Runs the clock, check-in and correction pages against a fake server, and judges them by what is
 * on the screen, which operations were asked for and which banners appeared. A test sets up the
 * backend, opens a page as somebody and bends the server with control: it can refuse, delay, lose
 * answers or be gone. The order matters, since control is meant for what is asked after it. The
 * helpers press and type as soon as a label appears, so an absence must be checked after something
 * else on the page has been awaited.
 */
import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { ClockEventAction } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import { navigationRef } from '#/core/routes/navigationRef';
import { CHECKIN_STACK, CLOCK_STACK, MY_BARCODE_ROUTE } from '#/core/routes/routeNames';
import { logoutAction, updateUserInterfaceTypeAction } from '#/core/store/actions';
import { resetClock } from '#/core/store/resetClock';
import * as location from '#/device/location';
import { setDate } from '#testing/clock';
import { settled } from '#testing/fakeServer';
import { meetTrouble } from '#testing/meetTrouble';
import { openPageAs } from '#testing/openPageAs';
import { grace, sara, tom } from '#testing/people';
import type { PersonOptions } from '#testing/startAs';
import { type Backend, type Phone, startBackend } from '#testing/startPhone';
import { offline } from '#testing/testWrites';
import { pressClock } from '../../../backend/rules/time';
import { whenCorrected } from './corrections/useSubmitCorrection';

const birchwood = 'Birchwood Community Schools';

beforeEach(() => {
  jest.spyOn(location, 'askForLocationAccess').mockResolvedValue(true);
  jest.spyOn(location, 'hasLocationAccess').mockResolvedValue(true);
  jest.spyOn(location, 'readPosition').mockResolvedValue({ latitude: 44.9, longitude: -93.2 });
});

const findButton = (name: string | RegExp) => screen.findByRole('button', { name });
const press = async (name: string | RegExp) => fireEvent.press(await findButton(name));
const type = async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text);

/**
 * A spy that is already there is returned with its old calls, so they are cleared: each use counts
 * questions from this moment.
 */
const watchQuestions = () => jest.spyOn(Alert, 'alert').mockClear();

/** To the page on which a clock-in is confirmed. */
async function chooseJob() {
  // The page this ends on has a Clock In button of its own, so a further press of that name after
  // chooseJob confirms the event.
  await press('Clock In');
  await press('Bus supervision');
  await screen.findByText('Comment (optional)');
}

test('the comment on a clock event that was refused is still there', async () => {
  const { backend } = await openPageAs(tom, CLOCK_STACK);
  // Without isLasting one call fails and the next goes through, which is why the last press
  // succeeds with nothing reset.
  backend.control({ fail: { operation: 'CreateV2ClockEvent', text: 'The clock is closed.' } });
  await chooseJob();
  await type('Comment (optional)', 'The bus was late');
  await press('Clock In');
  await press('Back to the clock');
  await chooseJob();
  expect(screen.getByLabelText('Comment (optional)')).toHaveProp('value', 'The bus was late');
  await press('Clock In');
  await screen.findByText('Clocked In');
});

test('somebody who has clocked in sees it, also when the clock can’t be read again', async () => {
  const { backend } = await openPageAs(tom, CLOCK_STACK);
  await chooseJob();
  // Set only after the clock has loaded once. From here on each reading fails, so "Clocked In"
  // can't come from asking again.
  backend.control({ fail: { operation: 'GetClockData', isLasting: true } });
  await press('Clock In');
  await screen.findByText('Clocked In');
});

test('the job of a position without a title has a name', async () => {
  const backend = startBackend();
  const [position] = backend.district.where('Position', { title: null });
  const [{ job }] = position.positionJobs;
  await openPageAs(backend.district.get('OrgUser', position.employeeId).email, CLOCK_STACK, undefined, { backend });
  await press('Clock In');
  await findButton(job.name);
});

test('a clock that can’t be read keeps the way to the menu', async () => {
  await openPageAs(tom, CLOCK_STACK, undefined, { control: { fail: { operation: 'GetClockData', isLasting: true } } });
  await findButton('Try again');
  expect(screen.queryByRole('button', { name: 'Back' })).not.toBeOnTheScreen();
});

test('the clock leads to the timesheet of the organisation in which somebody clocks', async () => {
  const backend = startBackend();
  const member = backend.find.member(sara, birchwood);
  const [{ config }] = backend.district.where('Organization', { name: birchwood });
  config.featureFlags = [...config.featureFlags, 'USE_TIME_TRACKING_V_2'];
  // The clock-in is written straight into the data of one of the person's two organisations. The
  // first request for pay periods must then carry the member id of that one, not of the other.
  pressClock(backend.district, member, {
    action: ClockEventAction.ClockIn,
    clockTimeUtc: new Date().toISOString(),
    comment: null,
  });
  const { askedFor } = await openPageAs(sara, CLOCK_STACK, undefined, { backend });
  fireEvent.press(await screen.findByText(/^View/));
  await waitFor(() => expect(askedFor('GetPayPeriodOptionsForDateRange')[0]).toMatchObject({ employeeId: member.id }));
});

test('after midnight the work of the evening is not today’s', async () => {
  // The kiosk clocks in at 10:00 PM and the page opens at 1:00 AM: three hours have passed, so the
  // timer begins with 03:00 and SINCE still names the evening. The seconds are left open in the
  // pattern, as they may move.
  const backend = startBackend(new Date('2026-03-03T22:00'));
  backend.control({ kiosk: { email: tom, action: ClockEventAction.ClockIn } });
  await openPageAs(tom, CLOCK_STACK, undefined, { backend, date: new Date('2026-03-04T01:00') });
  await screen.findByText('SINCE 10:00 PM');
  expect(screen.getByText(/^03:00:/)).toBeOnTheScreen();
});

test.each([
  {
    page: CHECKIN_STACK,
    role: UserInterfaceType.EMPLOYEE_TYPE,
    findPerson: () => grace,
    spendEvening: async () => {
      await press('Check In');
      await screen.findByLabelText('Checked in at 11:00 PM');
    },
    inTheMorning: /^Check In$/,
  },
  {
    page: CLOCK_STACK,
    // forgetsClock leads to a status whose next action is out although no clock-in is known, hence
    // the question in the evening. In the morning it must be gone.
    findPerson: ({ district, find }: Backend) => {
      const { loginEmail } = find.timeKeeper(birchwood);
      district.change(find.member(loginEmail), { forgetsClock: true });
      return loginEmail;
    },
    spendEvening: () => screen.findByText('Did you forget to clock in?'),
    inTheMorning: /^You are clocked out$/,
  },
  {
    page: CLOCK_STACK,
    findPerson: ({ control }: Backend) => {
      control({ giveJob: sara });
      return sara;
    },
    spendEvening: () => screen.findByText(/^You are currently/),
    inTheMorning: /^No assignments found/,
  },
])('nothing of yesterday is left in an app that was open all night %#', async (one) => {
  const date = new Date('2026-03-04T23:00');
  const backend = startBackend(date);
  const email = one.findPerson(backend);
  const { changeAppState } = await openPageAs(email, one.page, undefined, { backend, date, role: one.role });
  await one.spendEvening();
  // Six hours pass while the app lies open. The time is moved first, because the return to the
  // foreground is what lets the app find the new day.
  setDate(new Date('2026-03-05T05:00'));
  act(() => changeAppState('active'));
  await screen.findByText(one.inTheMorning);
});

/** The last missed punch is an end without a time. Fills it in, and gives what sends it. */
async function fillInClockOut(options?: PersonOptions, openCorrections = () => press('Correct')) {
  const phone = await openPageAs(tom, CLOCK_STACK, undefined, options);
  await openCorrections();
  // Several punches can be missed, and the last Select belongs to the one that this helper fills
  // in; the comment and the submit button are taken from the end of their lists for the same
  // reason.
  fireEvent.press((await screen.findAllByText('Select')).at(-1) as never);
  await type('Hour', '4');
  await type('Minute', '45');
  await press('Done');
  await screen.findByText('4:45 PM');
  const comments = screen.getAllByLabelText('Comment');
  fireEvent.changeText(comments.at(-1) as never, 'Forgot');
  // Looks the button up anew at each call, since a refusal renders the form again. It doesn't wait
  // for the answer, so a test can leave the page while the correction is on its way.
  const submit = () => fireEvent.press(screen.getAllByRole('button', { name: 'SUBMIT MISSED ENTRY' }).at(-1) as never);
  // Applies to one correction; the submit after it is answered in the usual way again.
  const refuse = (code: string) =>
    phone.backend.control({ fail: { operation: 'CreateMissingClockEventCorrection', code } });
  return { ...phone, submit, refuse };
}

test('a correction that the server refuses says why, until it is mended', async () => {
  const { submit, refuse, backend } = await fillInClockOut();
  for (const [code, text] of [
    ['MissingRequiredComment', 'Required'],
    ['TimeEntryEndTimeBeforeStartTime', 'Clock out before clock in'],
    ['TimeEntryEndTimeNotWithinTimesheetStartAndEnd', 'Clock out after timesheet end'],
    ['TimeEntryEndTimeMissing', 'Required'],
  ] as const) {
    // Each round sends the same unchanged form, so the message that appears comes from the code
    // alone and must replace the one before.
    refuse(code);
    submit();
    // The other missed punch still needs its time and its comment.
    const others = text === 'Required' ? 2 : 0;
    // With 'Required' there are the 2 of the other punch and 1 new one, 3 in all; the other texts
    // must appear exactly once.
    await waitFor(() => expect(screen.queryAllByText(text).length).toBe(others + 1));
    expect(screen.getByText('Error')).toBeOnTheScreen();
  }
  submit();
  await screen.findByText('Submitted');
  const { id } = backend.find.member(tom);
  const corrected = backend.district.where('TimeSheetEntry', { employeeId: id }).find(({ note }) => note === 'Forgot');
  expect(corrected?.end).toMatch(/T16:45:00/);
  await press(/back/i);
  await screen.findByText('1 Missed Punch');
});

test('a correction refused after its page was left is said, and is still there', async () => {
  const { submit, refuse, backend, banners } = await fillInClockOut();
  const ask = watchQuestions();
  // The delay holds the refusal back until the page has been left, so a banner has to tell it.
  // Leaving meanwhile asks no question, since what was typed is already on its way.
  backend.control({ delay: 100 });
  refuse('TimeEntryEndTimeBeforeStartTime');
  submit();
  await press(/back/i);
  await chooseJob();
  await waitFor(() => expect(banners).toHaveLength(1));
  expect(ask).not.toHaveBeenCalled();
  await press(/back/i);
  await press(/back/i);
  await press('Correct');
  await screen.findByText('Clock out before clock in');
  expect(screen.getByText('4:45 PM')).toBeOnTheScreen();
  expect(screen.getByDisplayValue('Forgot')).toBeOnTheScreen();
  await press(/back/i);
  await screen.findByText('2 Missed Punches');
  expect(ask).not.toHaveBeenCalled();
});

test.each([
  {
    who: 'who waits for it',
    hear: async () => {
      await screen.findByText('4:55 PM has been entered here meanwhile, not your 4:45 PM.');
      await press(/back/i);
    },
    said: [],
  },
  {
    who: 'who has left the page',
    hear: () => press(/back/i),
    said: [['warn', '4:55 PM has been entered here meanwhile, not your 4:45 PM.', 'Clock Out, Tue, Mar 3']],
  },
])('a missed punch that the office has entered meanwhile is not entered again, and $who hears of it', async (one) => {
  const { submit, backend, askedFor, banners } = await fillInClockOut();
  const entries = backend.district.where('TimeSheetEntry', { employeeId: backend.find.member(tom).id });
  // An entry with a start and no end is the punch that was filled in. Giving it an end now plays
  // the office that was faster by a moment.
  const entry = entries.find(({ start, end }) => start && !end);
  backend.district.change(entry, { end: `${entry.startDate}T16:55:00` });
  backend.control({ delay: 50 });
  submit();
  await one.hear();
  // Waits until the pending correction is settled, so that the empty list below means that it was
  // not sent rather than not yet.
  await act(whenCorrected);
  expect(banners).toEqual(one.said);
  expect(askedFor('CreateMissingClockEventCorrection')).toEqual([]);
  await screen.findByText('1 Missed Punch');
});

/** Tom has been clocked in since yesterday afternoon. */
function forgetClockOut() {
  const backend = startBackend(new Date('2026-03-03T14:50'));
  // Switches off the missed punches of the sample person, which leaves the one made here as the
  // only one.
  backend.find.member(tom).forgetsClock = false;
  // Clocks in at 2:50 PM on Tuesday; the tests open the page at 7:40 AM on Wednesday with the work
  // still running.
  backend.control({ kiosk: { email: tom, action: ClockEventAction.ClockIn } });
  return { backend, date: new Date('2026-03-04T07:40') };
}

test('who forgot to clock out yesterday is led to the correction, and can clock in after it', async () => {
  const ask = watchQuestions();
  const { submit } = await fillInClockOut(forgetClockOut(), async () => {
    await screen.findByText('Clocked In');
    await press('Clock In');
    await waitFor(() =>
      expect(ask).toHaveBeenCalledWith(
        'You are still clocked in since Tuesday at 2:50 PM.',
        expect.anything(),
        expect.anything(),
      ),
    );
    // The third argument of Alert.alert is the list of buttons. The dialog is not part of the
    // rendered tree, so the press is made by calling the button's own onPress.
    act(() => ask.mock.lastCall?.[2]?.find(({ text }) => text === 'Enter Time')?.onPress?.());
  });
  submit();
  await screen.findByText('Submitted');
  await press(/back/i);
  await screen.findByText('clocked out.');
});

test('while the end of yesterday is on its way, nothing asks for it, and work begins after it', async () => {
  const { submit, backend, asked, askedFor } = await fillInClockOut(forgetClockOut());
  const ask = watchQuestions();
  // The slow answer is meant for the first question of the correction. Once that has been asked,
  // the delay is lifted for what follows, so the clock-in is ready while the correction is still
  // under way.
  backend.control({ delay: 1000 });
  submit();
  await waitFor(() => expect(askedFor('GetCorrectedEntries')).toHaveLength(1));
  backend.control({ delay: 0 });
  await press(/back/i);
  await chooseJob();
  await press('Clock In');
  await screen.findByText('Clocked In');
  expect(ask).not.toHaveBeenCalled();
  // The order is the point: the correction must be created before the new clock event, although
  // the event was pressed while the correction was pending.
  expect(asked.map(({ operationName }) => operationName).filter((name) => name.startsWith('Create'))).toEqual([
    'CreateMissingClockEventCorrection',
    'CreateV2ClockEvent',
  ]);
});

test('where corrections are not allowed, none is asked for, and the next day can begin', async () => {
  const options = forgetClockOut();
  for (const contract of options.backend.district.all('Contract')) contract.correctedTimeEntryMode = 'NOT_ALLOWED';
  const { banners } = await openPageAs(tom, CLOCK_STACK, undefined, options);
  await screen.findByText('Clocked In');
  expect(screen.queryByText(/Missed Punch/)).not.toBeOnTheScreen();
  const ask = watchQuestions();
  await press('Clock In');
  await press('Bus supervision');
  await screen.findByText('Comment (optional)');
  expect(banners).toEqual([['warn', 'Your clock-out of Tuesday is still missing.', expect.anything()]]);
  expect(ask).not.toHaveBeenCalled();
});

test.each([
  { since: 'this moment', comeBack: () => {}, isAsked: false },
  {
    since: 'before a look at another app',
    // Going to the background and back decides the outcome: after it the question about yesterday
    // is asked, and its Clock In button must be pressed to go on; without it only the banner
    // appears.
    comeBack: ({ changeAppState }: Phone) => act(() => (['background', 'active'] as const).forEach(changeAppState)),
    isAsked: true,
  },
])('with yesterday’s end refused for good since $since, the next day can begin', async ({ comeBack, isAsked }) => {
  const { submit, refuse, ...phone } = await fillInClockOut(forgetClockOut());
  refuse('TimeSheetLocked');
  submit();
  await screen.findByText('Timesheet locked.');
  await press(/back/i);
  comeBack(phone);
  await screen.findByText('1 Missed Punch');
  const ask = watchQuestions();
  await press('Clock In');
  if (isAsked) {
    await waitFor(() => expect(ask).toHaveBeenCalled());
    act(() => ask.mock.lastCall?.[2]?.find(({ text }) => text === 'Clock In')?.onPress?.());
  }
  await press('Bus supervision');
  await screen.findByText('Comment (optional)');
  expect(phone.banners).toEqual([['warn', 'Your clock-out of Tuesday is still missing.', expect.anything()]]);
  expect(ask).toHaveBeenCalledTimes(isAsked ? 1 : 0);
  await press('Clock In');
  await screen.findByText('TODAY');
});

test.each([
  { operation: 'GetCorrectedEntries', sent: 0 },
  { operation: 'CreateMissingClockEventCorrection', sent: 1 },
])('who uses the phone after neither sends a correction nor hears of it ($operation)', async ({ operation, sent }) => {
  const { submit, refuse, store, banners, askedFor } = await fillInClockOut();
  // A refusal that is heard would have something to say, so the empty list of banners at the end
  // proves that nobody was told.
  refuse('AnythingElse');
  // Takes the page away and logs out while the named operation is under way. At
  // GetCorrectedEntries the correction hasn't gone out yet and must not follow (0); at the
  // mutation itself it has (1).
  const leave = jest.fn(() => {
    screen.unmount();
    act(() => void store.dispatch(logoutAction()));
  });
  meetTrouble({ operation, trouble: 'answered to the next person', vary: () => ({}), leave });
  submit();
  await waitFor(() => expect(leave).toHaveBeenCalled());
  await act(whenCorrected);
  expect(askedFor('CreateMissingClockEventCorrection')).toHaveLength(sent);
  expect(banners).toEqual([]);
});

test('nobody has left at a time that hasn’t come yet', async () => {
  await openPageAs(tom, CLOCK_STACK, undefined, forgetClockOut());
  await press('Correct');
  fireEvent.press(await screen.findByText('Select'));
  // 2:45 PM is five minutes before Tuesday's clock-in at 2:50 PM, so it can only belong to
  // Wednesday. There it is 7:40 AM, and the time lies seven hours ahead.
  await type('Hour', '2');
  await type('Minute', '45');
  fireEvent.press(screen.getByText('PM'));
  await press('Done');
  await screen.findByText('Clock out is in the future');
  expect(screen.getByRole('button', { name: 'SUBMIT MISSED ENTRY' })).toBeDisabled();
});

test('a clock that is opened again while a correction is on its way knows of it', async () => {
  const { submit, backend, store, askedFor } = await fillInClockOut();
  backend.control({ delay: 200 });
  submit();
  await waitFor(() => expect(askedFor('CreateMissingClockEventCorrection')).toHaveLength(1));
  backend.control({ delay: 0 });
  await press(/back/i);
  // Resets the clock while the correction is pending. Of two missed punches only one may be shown
  // afterwards, so knowledge of the pending one has to survive the reset.
  act(() => void store.dispatch(resetClock()));
  await screen.findByText('1 Missed Punch');
});

test('a correction that has not arrived can be sent again as it stands', async () => {
  const { submit, backend, banners } = await fillInClockOut();
  backend.control({ gone: true });
  submit();
  await waitFor(() => expect(banners).toHaveLength(1));
  backend.control({ gone: false });
  submit();
  await screen.findByText('Submitted');
});

test.each([
  ['TimeSheetLocked', 'Timesheet locked.'],
  ['EmployeeCannotCorrectTimeEntries', 'You cannot correct time entries.'],
  ['AnythingElse', 'Oops, something went wrong.'],
])('a correction that nobody can mend (%s) stays to be read', async (code, text) => {
  const { submit, refuse } = await fillInClockOut();
  refuse(code);
  submit();
  await screen.findByText(text);
  expect(screen.getByText('4:45 PM')).toBeOnTheScreen();
  // Of the two submit buttons only that of the other punch is left: this refusal can't be mended,
  // so it offers no second try.
  expect(screen.getAllByRole('button', { name: 'SUBMIT MISSED ENTRY' }).length).toBe(1);
  await press(/back/i);
  // What was refused is still to be corrected.
  await screen.findByText('2 Missed Punches');
});

test.each([
  [
    'page',
    () => act(() => navigationRef.current?.dispatch(StackActions.push(MY_BARCODE_ROUTE))),
    () => act(() => navigationRef.current?.dispatch(StackActions.pop())),
  ],
  [
    'app',
    ({ changeAppState }: Phone) => act(() => changeAppState('background')),
    ({ changeAppState }: Phone) => act(() => changeAppState('active')),
  ],
])(
  'what was typed for a correction outlasts a look at another %s, and the clock is up to date after it',
  async (_, go, comeBack) => {
    const phone = await fillInClockOut();
    go(phone);
    // The kiosk clocks in while the page or the app is out of sight, so "Clocked In" at the end
    // shows that the clock was read again.
    phone.backend.control({ kiosk: { email: tom, action: ClockEventAction.ClockIn } });
    comeBack(phone);
    await act(settled);
    expect(screen.getByDisplayValue('Forgot')).toBeOnTheScreen();
    expect(screen.getByText('4:45 PM')).toBeOnTheScreen();
    const ask = watchQuestions();
    await press(/back/i);
    await waitFor(() => expect(ask).toHaveBeenCalled());
    act(() => ask.mock.lastCall?.[2]?.find(({ text }) => text === 'Leave')?.onPress?.());
    await screen.findByText('Clocked In');
  },
);

test('the clock offers the barcode as long as the role has one', async () => {
  const { store } = await openPageAs(grace, CLOCK_STACK, undefined, { role: UserInterfaceType.EMPLOYEE_TYPE });
  await findButton('Clock In');
  expect(screen.queryByText(/Barcode/)).not.toBeOnTheScreen();
  // The role changes in the running app; the barcode has to come and go without the page being
  // opened again.
  act(() => void store.dispatch(updateUserInterfaceTypeAction(UserInterfaceType.SUBSTITUTE_TYPE)));
  await screen.findByText(/Barcode/);
  act(() => void store.dispatch(updateUserInterfaceTypeAction(UserInterfaceType.EMPLOYEE_TYPE)));
  await waitFor(() => expect(screen.queryByText(/Barcode/)).not.toBeOnTheScreen());
});

test('who belongs to two organisations has the badge of each', async () => {
  const backend = startBackend();
  for (const [index, member] of backend.district.where('OrgUser', { email: sara }).entries()) {
    backend.district.change(member, { badgeNumber: `77000${index}` });
  }
  await openPageAs(sara, MY_BARCODE_ROUTE, undefined, { backend });
  for (const text of [/^Cedar Valley/, /: 770000$/, /^Birchwood/, /: 770001$/]) await screen.findByText(text);
  expect(screen.getAllByLabelText('Barcode').length).toBe(2);
});

test('two quick presses check in once, and a lost answer is no failure', async () => {
  const { backend, askedFor, banners } = await openPageAs(grace, CHECKIN_STACK, undefined, {
    role: UserInterfaceType.EMPLOYEE_TYPE,
  });
  // The server carries the event out but its answer gets lost. The check-in must still appear, and
  // without a banner.
  backend.control({ lose: { operation: 'CreateV2ClockEvent' } });
  const button = await findButton('Check In');
  // No await stands between the presses, so the second comes before the first has been answered.
  fireEvent.press(button);
  fireEvent.press(button);
  await screen.findByText('5:40 AM');
  expect(askedFor('CreateV2ClockEvent')).toHaveLength(1);
  expect(banners).toEqual([]);
});

test('who works at several schools says where they are, and is checked in there once, also when the answer gets lost', async () => {
  const backend = startBackend();
  const { district, find } = backend;
  const [position] = district.where('Position', { employeeId: find.member(grace).id });
  // Another school of the same organisation. With it added to the position there are at least two
  // to choose from, and the page has to ask.
  const elsewhere = district
    .where('Location', { orgId: position.orgId })
    .find(({ id }) => id !== position.locationIds[0]);
  district.change(position, { locationIds: [...position.locationIds, elsewhere.id] });
  const { askedFor } = await openPageAs(grace, CHECKIN_STACK, undefined, {
    backend,
    role: UserInterfaceType.EMPLOYEE_TYPE,
  });
  backend.control({ lose: { operation: 'CreateV2ClockEvent' } });
  await press('Check In');
  // What the page asks for on return is still on its way when the check-in has been made.
  const answer = backend.fetch;
  // Lets the server answer as usual but holds back the next reading of the check-in state for
  // good: its promise doesn't settle. The old fetch is put back at that moment, so later requests
  // are untouched. The page must therefore show the check-in without this answer.
  backend.fetch = async (address, init) => {
    const answered = await answer(address, init);
    if (!String(init?.body).includes('query GetTodaysCheckInState')) return answered;
    backend.fetch = answer;
    return new Promise(() => {});
  };
  await press(elsewhere.name);
  await screen.findByText('5:40 AM');
  await act(settled);
  screen.getByText(elsewhere.name);
  // An array in toMatchObject must agree in length too, so this also proves a single check-in.
  expect(askedFor('CreateV2ClockEvent')).toMatchObject([{ clockEvent: { locationId: elsewhere.id } }]);
});

/** The district of the classic clock, which asks for a comment. */
function startClassic(date?: Date) {
  const backend = startBackend(date);
  const [{ config }] = backend.district.where('Organization', { name: birchwood });
  // With this flag a clock-out on the classic clock goes by way of the comment page.
  config.featureFlags = [...config.featureFlags, 'PROMPT_FOR_COMMENT_ON_CLOCK'];
  return { backend, date, email: backend.find.timeKeeper(birchwood).loginEmail };
}

async function openClassic() {
  const { backend, email: loginEmail } = startClassic();
  backend.control({ kiosk: { email: loginEmail, action: ClockEventAction.ClockIn } });
  const phone = await openPageAs(loginEmail, CLOCK_STACK, undefined, { backend });
  return { ...phone, email: loginEmail };
}

test('on the classic clock a refused event waits for a press, and keeps its comment', async () => {
  const { backend, askedFor, banners } = await openClassic();
  await press('Clock out');
  await type('Leave a comment (optional)', 'Sick child');
  backend.control({ fail: { operation: 'CreateClockEvent', text: 'The clock is closed.' } });
  await press('Submit');
  await waitFor(() => expect(banners).toEqual([['error', 'The clock is closed.', 'Your time was not recorded.']]));
  // The refused event left its params in place, as useClock clears them only after a recorded one;
  // the comment page therefore begins with the old text. Up to here one event was sent: nothing
  // was repeated without a press.
  await press('Clock out');
  expect(await screen.findByLabelText('Leave a comment (optional)')).toHaveProp('value', 'Sick child');
  expect(askedFor('CreateClockEvent')).toHaveLength(1);
  await press('Submit');
  await screen.findByText('You are clocked out');
});

test('on the classic clock, what was pressed offline waits for another press', async () => {
  const { backend, askedFor, banners } = await openClassic();
  await press('Clock out');
  await type('Leave a comment (optional)', 'Sick child');
  backend.control({ gone: true });
  await press('Submit');
  await waitFor(() => expect(banners).toEqual([['error', offline, 'Your time was not recorded.']]));
  backend.control({ gone: false });
  // Tries the reading of the status again. The event must not go along with it; settled gives a
  // stray one time to show up before the list is found empty.
  await press('Try again');
  await act(settled);
  expect(askedFor('CreateClockEvent')).toEqual([]);
  await press('Clock out');
  expect(await screen.findByLabelText('Leave a comment (optional)')).toHaveProp('value', 'Sick child');
});

test('on the classic clock the time is that of the press, also when people leave the page at once', async () => {
  const { backend, askedFor } = await openClassic();
  setDate(new Date('2026-03-04T15:30'));
  await press('Clock out');
  backend.control({ delay: 200 });
  // Submitted at 3:30 PM with slow answers; then the page is left and the time moves to 5:10 PM.
  // The event must carry 3:30, since its time is taken before it is sent.
  await press('Submit');
  act(() => navigationRef.current?.dispatch(StackActions.push(MY_BARCODE_ROUTE)));
  setDate(new Date('2026-03-04T17:10'));
  await waitFor(() => expect(askedFor('CreateClockEvent')).toHaveLength(1));
  act(() => navigationRef.current?.dispatch(StackActions.pop()));
  await screen.findByText('You are clocked out');
  // Sixteen characters of an ISO string reach to the minute, so the seconds that pass don't
  // matter.
  expect(askedFor('CreateClockEvent')).toMatchObject([
    { clockEvent: { clockTimeUtc: expect.stringMatching(new Date('2026-03-04T15:30').toISOString().slice(0, 16)) } },
  ]);
});

test('on the classic clock, a clock-out that was begun yesterday is not today’s', async () => {
  const { askedFor, banners } = await openClassic();
  await press('Clock out');
  await findButton('Submit');
  // The choice carries the day of the press. Submitted the next morning it doesn't match today any
  // more, so the main page reports it as not recorded and sends nothing.
  setDate(new Date('2026-03-05T07:40'));
  await press('Submit');
  await screen.findByText(/^since 5:40 AM/);
  await act(settled);
  expect(askedFor('CreateClockEvent')).toEqual([]);
  expect(banners).toEqual([['error', 'Your time was not recorded.', 'Please try again.']]);
});

test('on the classic clock a kiosk that was faster is not undone', async () => {
  const { backend, email, askedFor } = await openClassic();
  await press('Clock out');
  act(() => void backend.control({ kiosk: { email, action: ClockEventAction.ClockOut } }));
  await press('Submit');
  await screen.findByText('You are clocked out');
  expect(askedFor('CreateClockEvent')).toEqual([]);
});

test('on the classic clock, a clock-out with a lost answer shows as soon as the server can be asked', async () => {
  const { backend, askedFor, banners } = await openClassic();
  await press('Clock out');
  backend.control({ delay: 50, lose: { operation: 'CreateClockEvent' } });
  await press('Submit');
  await waitFor(() => expect(askedFor('CreateClockEvent')).toHaveLength(1));
  backend.control({ lose: { operation: 'GetClockStatus' } });
  await screen.findByText('You are clocked out');
  expect(banners).toEqual([['warn', 'Your time may have been recorded.', expect.anything()]]);
});

test('a status that can’t be loaded is no clock-out', async () => {
  const { loginEmail } = startBackend().find.timeKeeper(birchwood);
  await openPageAs(loginEmail, CLOCK_STACK, undefined, { control: { fail: { operation: 'GetClockStatus' } } });
  await findButton('Try again');
  // Without an answer the frame keeps its title, which differs by platform; the dot in the pattern
  // stands for the slash.
  expect(screen.getByText(/^(Time clock|Clock in.out)$/)).toBeOnTheScreen();
  await press('Try again');
  await screen.findByText('You are clocked out');
});

test('on the classic clock, who forgot to clock in says where they were, and can clock out with a comment', async () => {
  const { email, ...options } = startClassic(new Date('2026-03-04T15:00'));
  const { district, find } = options.backend;
  const [position] = district.where('Position', { employeeId: find.member(email).id });
  const [elsewhere] = district
    .where('Location', { orgId: position.orgId })
    .filter(({ id }) => !position.locationIds.includes(id));
  // A copy of the position under another id and at another school. More than one place to clock
  // makes the page ask where the person was.
  const second = { ...position, id: '4711', locationIds: [elsewhere.id] };
  district.add('Position', second);
  const member = find.member(email);
  member.positionIds.push(second.id);
  member.forgetsClock = true;

  await openPageAs(email, CLOCK_STACK, undefined, options);
  await screen.findByText('Did you forget to clock in?');
  await press('Clock out');
  // The school comes first, then the job, each on its own page, and only then the comment.
  for (const choice of [elsewhere.name, /Primary/]) {
    fireEvent.press(await screen.findByRole('checkbox', { name: choice }));
  }
  await type('Leave a comment (optional)', 'Forgot');
  await press('Submit');
  await screen.findByText('You are clocked out');
  // A clock-out without a clock-in makes an entry that has an end and no start, at the chosen
  // school and under the position that belongs to it.
  expect(district.where('TimeSheetEntry', { employeeId: member.id, note: 'Forgot' })).toMatchObject([
    { start: null, end: '2026-03-04T15:00:00', locationId: elsewhere.id, positionId: second.id },
  ]);
});

test('the classic clock has a page for who only substitutes, and a button that says what it does on a holiday', async () => {
  const { email, backend } = startClassic(new Date('2025-12-30T09:00'));
  const options = { backend, date: new Date('2026-01-01T09:00') };
  await openPageAs(email, CLOCK_STACK, undefined, options);
  await findButton('Clock in');
  // Takes the first phone down, so that what is found afterwards can only be on the second one.
  screen.unmount();
  await openPageAs(backend.find.onlySubstitute(birchwood).loginEmail, CLOCK_STACK, undefined, options);
  await screen.findByText('You are clocked out');
});
