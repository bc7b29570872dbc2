import { fireEvent, screen, waitFor, waitForElementToBeRemoved } from '@testing-library/react-native';
import { isIos } from '#/core/platform';
import { AVAILABILITY_ROUTE } from '#/core/routes/routeNames';
import { setSchoolYearsAction } from '#/core/store/actions';
import { openPageAs } from '#testing/openPageAs';
import { sara } from '#testing/people';
import type { Phone } from '#testing/startPhone';

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const open = (control?: Parameters<Phone['backend']['control']>[0], before?: (phone: Phone) => void) =>
  openPageAs(sara, AVAILABILITY_ROUTE, undefined, { control, before });
const ownRules = ({ backend }: Phone) => backend.find.user(sara).availableTime;

/** A weekday or an exception, by how it begins and what it says besides. */
const findRow = (start: RegExp, text: string) =>
  waitFor(() => {
    const row = screen.getByRole('button', { name: start });
    expect(row).toHaveTextContent(new RegExp(text));
    return row;
  });

const save = () => press(isIos ? 'Save availability' : 'Save');

/** Chooses "Not available" for a weekday, and leaves the editor open. */
async function close(day: RegExp, now = 'Any time') {
  fireEvent.press(await findRow(day, now));
  press(/^I am/);
  if (isIos) {
    fireEvent(screen.getByLabelText('I am', { hidden: true }), 'valueChange', 3);
    fireEvent.press(screen.getByText('Done', { hidden: true }));
  } else {
    fireEvent.press(screen.getByRole('radio', { name: 'Not available' }));
  }
}

test('no weekday can be changed before the server has said what holds', async () => {
  const { askedFor } = await open({ fail: { operation: 'GetAvailableAndUnavailableTime', text: 'Not today.' } });
  await screen.findByText('Not today.');
  expect(screen.queryByText(/Any time/)).toBeNull();
  fireEvent.press(screen.getByText('Try again'));
  await findRow(/^Mondays/, 'Any time');
  expect(askedFor('GetAvailableAndUnavailableTime')[0]).toMatchObject({ fromDate: '2026-03-04' });
});

test('between two school years it asks for the next year', async () => {
  const { askedFor } = await open(undefined, ({ store }) => void store.dispatch(setSchoolYearsAction([])));
  await screen.findByRole('button', { name: /^Mondays/ });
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
  save();
  save();
  await findRow(/^Mondays/, 'Not available');
  await findRow(/^Tuesdays/, 'Before 8:00 am');
  expect(phone.askedFor('SaveAvailableTime')).toMatchObject([
    { availableTime: { id: weekend.id, daysOfWeek: ['MONDAY'], userAvailabilityType: 'NOT_AVAILABLE' } },
  ]);
});

test('what the server refuses is said, and what was chosen stays', async () => {
  const phone = await open();
  await close(/^Mondays/);
  phone.backend.control({ fail: { operation: 'SaveAvailableTime', text: 'Too late.' } });
  save();
  await waitFor(() => expect(phone.banners).toEqual([['error', 'Too late.', '']]));
  save();
  await findRow(/^Mondays/, 'Not available');
});

test('a rule whose answer got lost is saved all the same', async () => {
  const phone = await open();
  await close(/^Mondays/);
  phone.backend.control({ lose: { operation: 'SaveAvailableTime' } });
  save();
  await findRow(/^Mondays/, 'Not available');
  expect(phone.banners).toEqual([]);
});

test('an exception is added once, shows although the list can’t be read again, and is deleted', async () => {
  const phone = await open();
  const { backend, askedFor } = phone;
  await screen.findByRole('button', { name: /^Mondays/ });
  press('Add non-recurring event');
  if (!isIos) press('Enter a Reason');
  fireEvent.changeText(await screen.findByLabelText('Reason'), 'Dentist');
  backend.control({ fail: { operation: 'GetAvailableAndUnavailableTime', isLasting: true } });
  const add = isIos ? 'Add non-recurring event' : 'Add';
  press(add);
  fireEvent.press(screen.getByRole('button', { name: add, busy: true }));
  const event = await findRow(/^Wed, Mar 4/, 'Dentist');
  expect(askedFor('SaveUnavailableTime')).toMatchObject([
    { unavailableTime: { startTimeLocal: '2026-03-04', endTimeLocal: '2026-03-04', description: 'Dentist' } },
  ]);

  fireEvent.press(event);
  fireEvent.press(await screen.findByRole('button', { name: 'Delete' }));
  await waitForElementToBeRemoved(() => screen.queryByText(/Dentist/));
  expect(backend.district.where('UserUnavailableTime', { description: 'Dentist' })).toEqual([]);
});
