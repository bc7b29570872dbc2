/*
 * Drives the settings page and the sound page as a person would, and compares what the switches
 * show with what the test backend has stored. Each test opens the page as the same person and
 * finds the switches of one reason by their shared label, first the phone's and then the email's.
 * Delays and failures are set after the page has opened, so they strike the saves and what follows
 * them, not the first load.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { isIos } from '#/core/platform';
import { goBack } from '#/core/routes/navigationRef';
import { NOTIFICATION_SETTINGS_ROUTE_SUB } from '#/core/routes/routeNames';
import { pressBack } from '#/device/backButton/index.web';
import { openPageAs } from '#testing/openPageAs';
import { sara } from '#testing/people';
import type { PersonOptions } from '#testing/startAs';

// A save ends after the test has seen what it brought.
const newJob = 'A new job is available';

/** The phone's switch stands above that for emails. */
const findSwitch = async (index = 0) => (await screen.findAllByLabelText(newJob))[index] as never;
/**
 * Takes the prop 'on' where the drawn switch has one, and 'value' otherwise. Without a switch on
 * the page it gives undefined, which equals neither true nor false.
 */
const isOn = () => {
  const { value, on = value } = screen.getAllByLabelText(newJob)[0]?.props ?? {};
  return on;
};
/**
 * Returns once the event is fired, not once the save is done, so callers must wait for the result
 * themselves.
 */
const move = async (value: boolean, index?: number) => {
  fireEvent(await findSwitch(index), 'valueChange', value);
};

/**
 * Resolves when the switches are there. The preferences are given as a function, so that each look
 * reads what the backend holds at that moment.
 */
const open = async (options?: PersonOptions) => {
  const phone = await openPageAs(sara, NOTIFICATION_SETTINGS_ROUTE_SUB, undefined, options);
  await findSwitch();
  return { ...phone, stored: () => phone.backend.find.user(sara).preferences };
};

interface Stored {
  notificationPreferences: { notificationReasonId: string }[];
}
const preferenceOf = (reason: string, { notificationPreferences }: Stored) =>
  notificationPreferences.find(({ notificationReasonId }) => notificationReasonId === reason);
const preferenceOfJobs = (stored: Stored) => preferenceOf('SUB_AVAILABLE_ASSIGNMENT', stored);

/** On another phone of the same person. */
const switchOffElsewhere = (stored: Stored, reason: string) => {
  // Writes straight into the backend's data, so the app knows nothing of it until it fetches the
  // user again.
  stored.notificationPreferences = stored.notificationPreferences.map((one) =>
    one.notificationReasonId === reason ? { ...one, receiveSmsNotifications: false } : one,
  );
};

test('a switch moves at once and is kept; a second one during the save is not', async () => {
  const { backend, stored, askedFor } = await open();
  // Compared at the end, to show that a changed preference takes the place of its old entry and
  // isn't added beside it.
  const count = stored().notificationPreferences.length;
  // Keeps the first save open long enough for the second move to fall into it.
  backend.control({ delay: 100 });
  await move(false);
  await waitFor(() => expect(isOn()).toBe(false));
  // This is the email switch. The page drops the move, hence the single request and the email
  // setting that is still true.
  await move(false, 1);
  await waitFor(() => expect(preferenceOfJobs(stored())).toMatchObject({ receiveSmsNotifications: false }));
  expect(askedFor('UpdateUser')).toHaveLength(1);
  expect(preferenceOfJobs(stored())).toMatchObject({ receiveEmailNotifications: true });
  expect(stored().notificationPreferences).toHaveLength(count);
});

test('somebody of whom no preferences are stored yet can choose', async () => {
  const { stored } = await open({
    // Done before the page opens, so that it starts with no list at all and not with an empty one.
    before: ({ backend }) => Object.assign(backend.find.user(sara).preferences, { notificationPreferences: null }),
  });
  await move(true);
  await waitFor(() => expect(preferenceOfJobs(stored())).toMatchObject({ receiveSmsNotifications: true }));
});

// A refused save puts the switch back and shows the server's words. When only the answer is lost,
// the change has been stored, so the switch stays off and no banner appears.
test.each([
  ['was refused', { fail: { operation: 'UpdateUser', text: 'Not today.' } }, true, ['Not today.']],
  ['got lost on its way back', { lose: { operation: 'UpdateUser' } }, false, []],
])('after a save that %s, the switch shows what is so, and the next one is kept', async (_, trouble, isKept, said) => {
  const { backend, stored, askedFor, banners } = await open();
  backend.control(trouble);
  await move(false);
  // The first request came from opening the page. A further one means the user was fetched again,
  // which the switch has to agree with in the end.
  await waitFor(() => expect(askedFor('GetUserById').length).toBeGreaterThan(1));
  await waitFor(() => expect(isOn()).toBe(isKept));
  expect(banners.map(([, title]) => title)).toEqual(said);

  // The move is repeated with each attempt, because one made before the earlier save has finished
  // is ignored.
  await waitFor(async () => {
    await move(false, 1);
    expect(preferenceOfJobs(stored())).toMatchObject({ receiveEmailNotifications: false });
  });
});

test('what was changed on another phone shows on the way back to the page', async () => {
  const { stored } = await open();
  fireEvent.press(await screen.findByText('Other notification sound'));
  // The sounds must be on screen before the backend is changed, so that the change falls into the
  // time away from the settings.
  await screen.findAllByRole('radio');
  switchOffElsewhere(stored(), 'SUB_AVAILABLE_ASSIGNMENT');
  act(goBack);
  await waitFor(() => expect(isOn()).toBe(false));
});

class Player {
  play = async () => {};
  pause = () => {};
}

test('the last sound that was heard is kept on the way back, and a switch can be moved right after', async () => {
  Object.assign(globalThis, { Audio: Player });
  const { backend, stored } = await open();
  const openSounds = async () => fireEvent.press(await screen.findByText('New available job sound'));
  // Both ways run the sound page's own handler, which saves. Calling goBack directly passes it by.
  const back = () => (isIos ? fireEvent.press(screen.getByText('Back')) : act(pressBack));
  await openSounds();
  fireEvent.press(await screen.findByRole('radio', { name: 'Frenzy' }));
  fireEvent.press(screen.getByRole('radio', { name: 'Alarma' }));
  expect(screen.getAllByRole('radio', { checked: true }).length).toBe(isIos ? 1 : 2);
  // Makes the sound's save last, so that the switch is moved while it is still under way and its
  // save has to queue.
  backend.control({ delay: 100 });
  back();
  await move(false);
  // Changed while the saves are pending. The switch's save must build on the list fetched after
  // the sound's, or it would send this reason's old setting and undo the change.
  switchOffElsewhere(stored(), 'SUB_REMOVED_BY_SELF');
  await screen.findByText('Alarma');
  await waitFor(() => expect(preferenceOfJobs(stored())).toMatchObject({ receiveSmsNotifications: false }));
  expect(preferenceOf('SUB_REMOVED_BY_SELF', stored())).toMatchObject({ receiveSmsNotifications: false });
  expect(stored()).toMatchObject({ mobileAppAvailableAssignmentSound: 'alarma.mp3', mobileAppDefaultSound: 'default' });

  // Left in another way, the page keeps nothing.
  await openSounds();
  fireEvent.press(await screen.findByRole('radio', { name: 'Pluck' }));
  act(goBack);
  await screen.findByText('Alarma');
});
