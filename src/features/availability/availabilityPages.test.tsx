/*
 * Drives the availability pages as a signed-in person against a simulated server. `open` starts a
 * phone at the page, the helpers wait for rows, choose and save, and the tests compare the screen,
 * the requests, the server's records and the banners. The helpers cover the differences between
 * the iOS pages and the Android dialogs, so that each test serves both.
 */
import { act, fireEvent, screen, waitFor, waitForElementToBeRemoved } from '@testing-library/react-native';
import { isIos } from '#/core/platform';
import { AVAILABILITY_ROUTE } from '#/core/routes/routeNames';
import { setSchoolYearsAction } from '#/core/store/actions';
import { setDate } from '#testing/clock';
import { openPageAs } from '#testing/openPageAs';
import { sara } from '#testing/people';
import type { Phone } from '#testing/startPhone';

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * `control` is for a fault that has to hit the first load, `before` for changes to the phone
 * itself, such as its store.
 */
const open = (control?: Parameters<Phone['backend']['control']>[0], before?: (phone: Phone) => void) =>
  openPageAs(sara, AVAILABILITY_ROUTE, undefined, { control, before });
/**
 * Writing to these records changes what the server answers, as the test of a rule for several days
 * does.
 */
const ownRules = ({ backend }: Phone) => backend.find.user(sara).availableTime;

/** A weekday or an exception, by how it begins and what it says besides. */
const findRow = (start: RegExp, text: string) =>
  waitFor(() => {
    // Looked up anew on every try, so a row that still shows its old text, or is replaced
    // meanwhile, is waited for.
    const row = screen.getByRole('button', { name: start });
    expect(row).toHaveTextContent(new RegExp(text));
    return row;
  });

const save = () => press(isIos ? 'Save availability' : 'Save');

/** Chooses what an open editor says of the person; the iOS wheel goes by places. */
function choose(name: string, place: number) {
  // `place` counts from 0 in the options of the open editor. "Not available" is 3 for a weekday,
  // whose options begin with "Available"; "Available after" is 1 for an exception, whose options
  // don't. Name and place must mean the same option.
  press(/^I am/);
  if (isIos) {
    fireEvent(screen.getByLabelText('I am', { hidden: true }), 'valueChange', place);
    fireEvent.press(screen.getByText('Done', { hidden: true }));
  } else {
    fireEvent.press(screen.getByRole('radio', { name }));
  }
}

/** Chooses "Not available" for a weekday, and leaves the editor open. */
async function close(day: RegExp, now = 'Any time') {
  // Waiting for `now` makes sure that the rules are there before the editor opens.
  fireEvent.press(await findRow(day, now));
  choose('Not available', 3);
}

/**
 * On iOS this is also the name of the button that opens the form, so `openForm` must have finished
 * before it is pressed.
 */
const addButton = isIos ? 'Add non-recurring event' : 'Add';

/** Opens the form for an exception, which is for today. */
async function openForm() {
  await screen.findByRole('button', { name: /^Mondays/ });
  press('Add non-recurring event');
  await screen.findByRole('button', { name: /^From date/ });
}

test('no weekday can be changed before the server has said what holds', async () => {
  // Without `isLasting` the fault hits one request, so "Try again" gets an answer.
  const { askedFor } = await open({ fail: { operation: 'GetAvailableAndUnavailableTime', text: 'Not today.' } });
  await screen.findByText('Not today.');
  expect(screen.queryByText(/Any time/)).not.toBeOnTheScreen();
  fireEvent.press(screen.getByText('Try again'));
  await findRow(/^Mondays/, 'Any time');
  expect(askedFor('GetAvailableAndUnavailableTime')[0]).toMatchObject({ fromDate: '2026-03-04' });
});

test('between two school years it asks for the next year', async () => {
  const { askedFor } = await open(undefined, ({ store }) => void store.dispatch(setSchoolYearsAction([])));
  await screen.findByRole('button', { name: /^Mondays/ });
  // With no school year in the store, the range runs from today to the same day a year later.
  expect(askedFor('GetAvailableAndUnavailableTime')).toMatchObject([{ fromDate: '2026-03-04', toDate: '2027-03-04' }]);
});

test('saves one day of a rule for several, and the others keep it', async () => {
  const phone = await open();
  const [weekend] = ownRules(phone);
  weekend.daysOfWeek = ['MONDAY', 'TUESDAY'];
  weekend.availabilityType = 'BEFORE';
  weekend.availableTime = 28_800;
  await screen.findByRole('button', { name: /^Mondays/ });
  await close(/^Mondays/, 'Before 8:00 am');
  // The second press comes before the first has its answer, and must not send the rule again: the
  // list of requests below has to have exactly one entry.
  save();
  save();
  await findRow(/^Mondays/, 'Not available');
  await findRow(/^Tuesdays/, 'Before 8:00 am');
  // Only Monday is sent, under the id of the rule it shares with Tuesday.
  expect(phone.askedFor('SaveAvailableTime')).toMatchObject([
    { availableTime: { id: weekend.id, daysOfWeek: ['MONDAY'], userAvailabilityType: 'NOT_AVAILABLE' } },
  ]);
});

test('what the server refuses is said, and what was chosen stays', async () => {
  const phone = await open();
  await close(/^Mondays/);
  // Set after the page has loaded, so that only saving fails.
  phone.backend.control({ fail: { operation: 'SaveAvailableTime', text: 'Too late.' } });
  save();
  await waitFor(() => expect(phone.banners).toEqual([['error', 'Too late.', '']]));
  // Nothing is chosen again, so this save succeeds only if the editor has kept the choice.
  save();
  await findRow(/^Mondays/, 'Not available');
});

test('a rule whose answer got lost is saved all the same, and shows although the page can’t be read again', async () => {
  const { backend, banners } = await open();
  await close(/^Mondays/);
  backend.control({ lose: { operation: 'SaveAvailableTime' } });
  const { fetch } = backend;
  // The first reading after the save still gets its answer, and from then on the server is gone.
  // That one reading shows that the rule was saved; later ones fail, which leaves the page marked
  // as possibly out of date.
  backend.fetch = async (...request: Parameters<typeof fetch>) => {
    const answer = await fetch(...request);
    if (String(request[1]?.body).includes('query GetAvailableAndUnavailableTime')) backend.control({ gone: true });
    return answer;
  };
  save();
  await screen.findByText('This may be out of date');
  await findRow(/^Mondays/, 'Not available');
  expect(banners).toEqual([]);
});

test('an exception is added once, shows although the list can’t be read again, and is deleted', async () => {
  const phone = await open();
  const { backend, askedFor } = phone;
  await openForm();
  if (!isIos) press('Enter a Reason');
  fireEvent.changeText(await screen.findByLabelText('Reason'), 'Dentist');
  // The list can't be read from here to the end of the test, so the new row has to appear, and
  // later vanish, without a fresh list.
  backend.control({ fail: { operation: 'GetAvailableAndUnavailableTime', isLasting: true } });
  press(addButton);
  // The button is busy by now, and a second press must not add another exception.
  fireEvent.press(screen.getByRole('button', { name: addButton, busy: true }));
  const event = await findRow(/^Wed, Mar 4/, 'Dentist');
  expect(askedFor('SaveUnavailableTime')).toMatchObject([
    { unavailableTime: { startTimeLocal: '2026-03-04', endTimeLocal: '2026-03-04', description: 'Dentist' } },
  ]);

  fireEvent.press(event);
  fireEvent.press(await screen.findByRole('button', { name: 'Delete' }));
  await waitForElementToBeRemoved(() => screen.queryByText(/Dentist/));
  expect(backend.district.where('UserUnavailableTime', { description: 'Dentist' })).toEqual([]);
});

test('an exception that nobody could tell about is not added once more', async () => {
  const { backend, banners } = await open();
  const added = () => backend.district.where('UserUnavailableTime', { startDate: '2026-03-04' });
  await openForm();
  // The save and the readings after it all go unanswered, so the page can't know whether the
  // exception was added, and has to warn.
  const noAnswer = { operation: 'GetAvailableAndUnavailableTime', isLasting: true };
  backend.control({ lose: { operation: 'SaveUnavailableTime' } });
  backend.control({ lose: noAnswer });
  press(addButton);
  await waitFor(() =>
    expect(banners).toEqual([['warn', 'Your availability may have changed', expect.stringContaining('got lost')]]),
  );
  // Now the list can be read again, and the second press has to find the exception that the first
  // one added.
  backend.control({ lose: null });
  press(addButton);
  await findRow(/^Wed, Mar 4/, 'Not available');
  expect(added()).toHaveLength(1);
});

test('an exception that was begun yesterday is for today', async () => {
  const { askedFor, changeAppState } = await open();
  await openForm();
  choose('Available after', 1);
  act(() => changeAppState('background'));
  // Midnight passes while the app is in the background. The form was opened on 4 March, and has to
  // send the 5th.
  setDate(new Date('2026-03-05T05:40:00'));
  act(() => changeAppState('active'));
  press(addButton);
  const unavailableTime = { userAvailabilityType: 'AFTER', startTimeLocal: '2026-03-05' };
  await waitFor(() => expect(askedFor('SaveUnavailableTime')).toMatchObject([{ unavailableTime }]));
});

test('an exception of another time is no sign that a refused one was added', async () => {
  const { backend, banners } = await open();
  // The day and kind are those of the exception to be added, but the time is 3,600 seconds, one in
  // the morning. The page must not take it for its own, and has to show the refusal.
  const other = { availabilityType: 'AFTER', availableTime: 3600, startDate: '2026-03-04', endDate: '2026-03-04' };
  backend.district.add('UserUnavailableTime', { userId: backend.find.user(sara).id, description: '', ...other });
  await openForm();
  choose('Available after', 1);
  backend.control({ fail: { operation: 'SaveUnavailableTime', text: 'One a day.' } });
  press(addButton);
  await waitFor(() => expect(banners).toEqual([['error', 'One a day.', '']]));
});
