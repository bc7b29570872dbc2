import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ClockEventAction } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import { navigationRef } from '#/core/routes/navigationRef';
import { CHECKIN_STACK, CLOCK_STACK, MY_BARCODE_ROUTE } from '#/core/routes/routeNames';
import * as location from '#/device/location';
import { settled } from '#testing/fakeServer';
import { openPageAs } from '#testing/openPageAs';
import { grace, tom } from '#testing/people';
import { startBackend } from '#testing/startPhone';

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(location, 'askForLocationAccess').mockResolvedValue(true);
  jest.spyOn(location, 'hasLocationAccess').mockResolvedValue(true);
  jest.spyOn(location, 'readPosition').mockResolvedValue({ latitude: 44.9, longitude: -93.2 });
});

const findButton = (name: string | RegExp) => screen.findByRole('button', { name });
const press = async (name: string | RegExp) => fireEvent.press(await findButton(name));
const type = async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text);

/** To the page on which a clock-in is confirmed. */
async function chooseJob() {
  await press('Clock In');
  await press('Bus supervision');
  await screen.findByText('Comment (optional)');
}

test('the comment on a clock event that was refused is still there', async () => {
  const { backend } = await openPageAs(tom, CLOCK_STACK);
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
  backend.control({ fail: { operation: 'GetClockData', isLasting: true } });
  await press('Clock In');
  await screen.findByText('Clocked In');
});

/** The last missed punch is an end without a time. Fills it in, and gives what sends it. */
async function fillInClockOut() {
  const phone = await openPageAs(tom, CLOCK_STACK);
  await press('Correct');
  fireEvent.press((await screen.findAllByText('Select')).at(-1) as never);
  await type('Hour', '4');
  await type('Minute', '45');
  fireEvent.press(screen.getByText('PM'));
  await press('Done');
  await screen.findByText('4:45 PM');
  const comments = screen.getAllByLabelText('Comment');
  fireEvent.changeText(comments.at(-1) as never, 'Forgot');
  const submit = () => fireEvent.press(screen.getAllByRole('button', { name: 'SUBMIT MISSED ENTRY' }).at(-1) as never);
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
    refuse(code);
    submit();
    await screen.findByText(text);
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
  expect(screen.getAllByRole('button', { name: 'SUBMIT MISSED ENTRY' })).toHaveLength(1);
  await press(/back/i);
  // What was refused is still to be corrected.
  await screen.findByText('2 Missed Punches');
});

test('what was typed for a correction outlasts a look at another page, and the clock is up to date after it', async () => {
  const { backend } = await fillInClockOut();
  act(() => navigationRef.current?.dispatch(StackActions.push(MY_BARCODE_ROUTE)));
  backend.control({ kiosk: { email: tom, action: ClockEventAction.ClockIn } });
  act(() => navigationRef.current?.dispatch(StackActions.pop()));
  expect(await screen.findByDisplayValue('Forgot')).toBeOnTheScreen();
  expect(screen.getByText('4:45 PM')).toBeOnTheScreen();
  await press(/back/i);
  await screen.findByText('Clocked In');
});

test('a correction whose answer gets lost is not made again', async () => {
  const { submit, backend, askedFor } = await fillInClockOut();
  backend.control({ lose: { operation: 'CreateMissingClockEventCorrection' } });
  submit();
  await screen.findByText('Submitted');
  expect(askedFor('CreateMissingClockEventCorrection')).toHaveLength(1);
});

test('two quick presses check in once, and a lost answer is no failure', async () => {
  const { backend, askedFor, banners } = await openPageAs(grace, CHECKIN_STACK, undefined, {
    role: UserInterfaceType.EMPLOYEE_TYPE,
  });
  backend.control({ lose: { operation: 'CreateV2ClockEvent' } });
  const button = await findButton('Check In');
  fireEvent.press(button);
  fireEvent.press(button);
  await screen.findByText('5:40 AM');
  expect(askedFor('CreateV2ClockEvent')).toHaveLength(1);
  expect(banners).toEqual([]);
});

test('who works at several schools says where they are, and is checked in there once', async () => {
  const backend = startBackend();
  const { district, find } = backend;
  const [position] = district.where('Position', { employeeId: find.member(grace).id });
  const elsewhere = district
    .where('Location', { orgId: position.orgId })
    .find(({ id }) => id !== position.locationIds[0]);
  district.change(position, { locationIds: [...position.locationIds, elsewhere.id] });
  const { askedFor } = await openPageAs(grace, CHECKIN_STACK, undefined, {
    backend,
    role: UserInterfaceType.EMPLOYEE_TYPE,
  });
  await press('Check In');
  await press(elsewhere.name);
  await screen.findByText('5:40 AM');
  await act(settled);
  expect(askedFor('CreateV2ClockEvent')).toMatchObject([{ clockEvent: { locationId: elsewhere.id } }]);
});

/** The older clock, of a district that asks for a comment. */
async function openFirstGeneration() {
  const backend = startBackend();
  const [{ config }] = backend.district.where('Organization', { name: 'Birchwood Community Schools' });
  config.featureFlags = [...config.featureFlags, 'PROMPT_FOR_COMMENT_ON_CLOCK'];
  const { loginEmail } = backend.find.timeKeeper('Birchwood Community Schools');
  backend.control({ kiosk: { email: loginEmail, action: ClockEventAction.ClockIn } });
  const phone = await openPageAs(loginEmail, CLOCK_STACK, undefined, { backend });
  return { ...phone, email: loginEmail };
}

test('on the older clock a refused event waits for a press, and keeps its comment', async () => {
  const { backend, askedFor, banners } = await openFirstGeneration();
  await press('Clock out');
  await type('Leave a comment (optional)', 'Sick child');
  backend.control({ fail: { operation: 'CreateClockEvent', text: 'The clock is closed.' } });
  await press('Submit');
  await waitFor(() => expect(banners).toEqual([['error', expect.stringContaining('The clock is closed.'), '']]));
  await press('Clock out');
  expect(await screen.findByLabelText('Leave a comment (optional)')).toHaveProp('value', 'Sick child');
  expect(askedFor('CreateClockEvent')).toHaveLength(1);
  await press('Submit');
  await screen.findByText('You are clocked out');
});

test('on the older clock a kiosk that was faster is not undone', async () => {
  const { backend, email, askedFor } = await openFirstGeneration();
  await press('Clock out');
  act(() => void backend.control({ kiosk: { email, action: ClockEventAction.ClockOut } }));
  await press('Submit');
  await screen.findByText('You are clocked out');
  expect(askedFor('CreateClockEvent')).toEqual([]);
});

test('a status that can’t be loaded is no clock-out', async () => {
  const { loginEmail } = startBackend().find.timeKeeper('Birchwood Community Schools');
  await openPageAs(loginEmail, CLOCK_STACK, undefined, { control: { fail: { operation: 'GetClockStatus' } } });
  await press('Try again');
  await screen.findByText('You are clocked out');
});
