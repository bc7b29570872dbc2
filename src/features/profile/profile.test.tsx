/*
 * Opens the profile page against a fake backend and checks what is stored, what is asked for and
 * what is said to the person. The tests cover saving the fields, changing the email, changing or
 * removing the picture and the mail for a new password, also when an answer is refused or lost.
 * `openProfile` comes first in each test and hands out the backend's own user record, which
 * changes as the page saves. The small helpers find fields and buttons by the names a screen
 * reader would use.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { isIos } from '#/core/platform';
import { PROFILE_ROUTE } from '#/core/routes/routeNames';
import { logoutAction } from '#/core/store/actions';
import { settled } from '#testing/fakeServer';
import { openPageAs } from '#testing/openPageAs';
import { tom } from '#testing/people';
import type { PersonOptions } from '#testing/startAs';

// No camera or gallery is opened in a test: either choice yields this small blob.
jest.mock('#/device/pictures', () => ({ pickSquarePicture: async () => new Blob(['picture']) }));

/**
 * The page is ready once a field of the record is drawn. `before` is for changes to the backend
 * that the page should find when it opens.
 */
async function openProfile(before?: PersonOptions['before']) {
  const phone = await openPageAs(tom, PROFILE_ROUTE, undefined, { before });
  await screen.findByLabelText('First name');
  return { ...phone, user: phone.backend.find.user(tom) };
}

const type = (field: string, text: string) => fireEvent.changeText(screen.getByLabelText(field), text);
/**
 * Waits for the field, since the rows are away while a save is running.
 */
const shownIn = async (field: string) => (await screen.findByLabelText(field)).props.value;
/**
 * Takes the last button of that name, which is the page's own while the dialog is open. `as never`
 * satisfies the types, as `at(-1)` could be undefined; with no match `getAllByRole` has already
 * thrown.
 */
const press = (name: string) => fireEvent.press(screen.getAllByRole('button', { name }).at(-1) as never);
/** The dialog's button: the page has one too. */
const pressFirst = (name: string) => fireEvent.press(screen.getAllByRole('button', { name })[0] as never);

/**
 * Returns right after the tap on save, without waiting for an answer, so a test can tap again in
 * between.
 */
async function changeEmail(address: string) {
  press('Edit email');
  fireEvent.changeText(await screen.findByPlaceholderText('New Email Address'), address);
  pressFirst('Save');
}

// The first number keeps its digits and loses all else, the 9 of the extension included. Blanks
// become null in the record and an empty field on the page.
test.each([
  ['(555) 010-7788 x9', '55501077889'],
  ['   ', null],
])('the phone number "%s" is saved as %s, and all else stays as it was', async (typed, phone) => {
  const { user, banners } = await openProfile();
  // The record is changed in place, so without a copy it would be compared with itself.
  const before = structuredClone(user);
  type('Mobile phone', typed);
  press('Save');
  await waitFor(() => expect(user.phone).toBe(phone));
  expect(await shownIn('Mobile phone')).toBe(phone ?? '');
  // A save gives the record a new version. That is expected, so the new value is taken over into
  // the comparison.
  const { rowVersion } = user;
  expect(user).toEqual({ ...before, phone, rowVersion });
  expect(banners).toEqual([]);
});

// A number that nobody touched must not be reduced to its digits when another field is saved.
test('a new first name leaves the number of another country as it is', async () => {
  const number = '+44 20 7946 0018';
  const { user } = await openProfile(({ backend }) => Object.assign(backend.find.user(tom), { phone: number }));
  type('First name', 'Thomas');
  press('Save');
  await waitFor(() => expect(user.firstName).toBe('Thomas'));
  expect(user.phone).toBe(number);
});

test('an email that is changed with two taps is changed once, and the name can be saved after it', async () => {
  const { user, askedFor, banners } = await openProfile();
  type('First name', 'Thomas');
  await changeEmail('thomas@cedarvalley.test');
  // The second tap comes while the first request is still running and must not send another one.
  pressFirst('Save');
  await screen.findByText('thomas@cedarvalley.test');
  // The first name was typed before the email was changed. That it can be saved now shows that the
  // typed text survived and that the save is accepted for the changed record.
  press('Save');
  await waitFor(() => expect(user.firstName).toBe('Thomas'));
  await screen.findByLabelText('First name');
  expect(askedFor('UpdateLoginEmail')).toHaveLength(1);
  expect(banners).toEqual([]);
});

test.each([
  ['', 'Email is required'],
  ['tom@school', 'Invalid email address'],
])('no change is asked for with the address "%s"', async (address, fault) => {
  const { askedFor, banners } = await openProfile();
  await changeEmail(address);
  expect(banners).toEqual([['error', fault, '']]);
  // The fault is found on the phone, so the server isn't troubled with it.
  expect(askedFor('UpdateLoginEmail')).toEqual([]);
});

test('what the server refuses is said and stays typed; what it did without an answer is no failure', async () => {
  const { user, backend, banners } = await openProfile();
  backend.control({ fail: { operation: 'UpdateUser', text: 'No such name.' } });
  type('Last name', 'Baker');
  press('Save');
  await waitFor(() => expect(banners).toEqual([['error', 'No such name.', '']]));
  expect(await shownIn('Last name')).toBe('Baker');

  // From here the server does the work but its answer gets lost. The page has to find out that the
  // change was made, and the one banner of the refusal stays the only one.
  backend.control({ lose: { operation: 'UpdateUser' } });
  press('Save');
  await waitFor(() => expect(user.lastName).toBe('Baker'));
  await screen.findByLabelText('Last name');
  backend.control({ lose: { operation: 'UpdateLoginEmail' } });
  await changeEmail('baker@cedarvalley.test');
  await screen.findByText('baker@cedarvalley.test');
  expect(banners).toHaveLength(1);
});

test('a name that is being typed outlives the removal of the picture', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const { user } = await openProfile();
  // Gives the person a picture if there is none, since otherwise the null expected below would
  // prove nothing.
  user.avatarId ??= 'some';
  type('First name', 'Thomas');
  press('Remove photo');
  // The third argument of `Alert.alert` is the list of buttons. The mock shows no alert, so the
  // test calls the handler of the second one itself.
  const [no, yes] = alert.mock.calls[0]?.[2] ?? [];
  expect(no).toEqual({ text: 'No', style: 'cancel' });
  yes?.onPress?.();
  await waitFor(() => expect(user.avatarId).toBeNull());
  await waitFor(() =>
    expect(screen.getByRole('button', { name: 'Remove photo' }).props.accessibilityState.disabled).toBeFalsy(),
  );
  expect(await shownIn('First name')).toBe('Thomas');
});

// A refusal in plain words is shown as it is, while a page of HTML is replaced by a general
// message.
test.each([
  ['a reason', new Response('The picture is too dark.', { status: 400 }), 'The picture is too dark.'],
  ['a page', new Response('<h1>Bad request</h1>', { status: 400 }), 'Something went wrong'],
])('a picture that is refused with %s is said to be', async (_, answer, title) => {
  const { banners } = await openProfile();
  const { fetch } = global;
  // Just the upload is answered here; other requests go on to the fetch that was there before. The
  // answer is cloned because a response body can be read once.
  global.fetch = async (address, init) =>
    String(address).endsWith('/api/AvatarUpload') ? answer.clone() : fetch(address, init);
  press('Upload a photo');
  fireEvent.press(await screen.findByText('Take photo'));
  await waitFor(() => expect(banners).toEqual([['error', expect.stringContaining(title), '']]));
});

test('what becomes of a picture is told to nobody who uses the phone after', async () => {
  const { banners, store } = await openProfile();
  // Signs the person out while the upload is under way, so the refusal arrives when nobody is
  // signed in any more.
  global.fetch = async () => {
    act(() => void store.dispatch(logoutAction()));
    return new Response('The picture is too dark.', { status: 400 });
  };
  press('Upload a photo');
  fireEvent.press(await screen.findByText('Take photo'));
  await waitFor(() => expect(store.getState().auth).toEqual({}));
  // An absent banner can't be waited for, so the open work is let finish before the check.
  await settled();
  expect(banners).toEqual([]);
});

test('a mail for a new password is sent once, to the address that is shown', async () => {
  const { banners, askedFor, user } = await openProfile();
  press('Reset password');
  press('Reset password');
  const sent = `An email to reset your password has been sent to ${user.loginEmail}`;
  await waitFor(() => expect(banners).toEqual([['success', sent, '']]));
  expect(askedFor('ResetPassword')).toHaveLength(1);
  // The device ID is drawn on Android and not on iOS, and here the test depends on the platform it
  // runs for.
  expect(screen.queryAllByText(/^Device ID: browser/).length).toBe(isIos ? 0 : 1);
});

test('a number that was changed on another phone outlives a save here, also after a mail for a new password', async () => {
  const { user, backend, banners } = await openProfile();
  // Changes the record behind the page's back, so the page goes on with the older number and
  // version.
  backend.district.change(user, { phone: '5550100042' });
  press('Reset password');
  await waitFor(() => expect(banners).toHaveLength(1));
  type('First name', 'Thomas');
  press('Save');
  // The first save ends in a second banner. Afterwards the field has the number from the other
  // phone, and the next save stores it together with the first name typed before.
  await waitFor(() => expect(banners).toHaveLength(2));
  await waitFor(async () => expect(await shownIn('Mobile phone')).toContain('0042'));
  press('Save');
  await waitFor(() => expect(user).toMatchObject({ firstName: 'Thomas', phone: '5550100042' }));
});
