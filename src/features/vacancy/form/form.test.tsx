/*
 * Drives the vacancy form through the screen, against a backend that runs inside the test, and
 * checks both what is drawn and what is stored. A test opens a draft or a saved vacancy, then
 * types, presses or writes to the store. Changes made straight to the backend's records in between
 * stand for what a colleague does meanwhile, and `control` delays operations, fails them or loses
 * their answers. The spy on Alert.alert is shared, so a question stays open until a test calls the
 * handler of one of its buttons.
 */
import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { VacancyAvailability } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { goBack, navigate, navigationRef } from '#/core/routes/navigationRef';
import { ADMIN_CREATE_VACANCY_EDIT_ACC_CODES, VACANCY_NOTES_ROUTE } from '#/core/routes/routeNames';
import { openVacancyForm as openForm, openVacancyDraft } from '#testing/openVacancyForm';
import { alice, sara } from '#testing/people';
import type { PersonOptions } from '#testing/startAs';
import { startBackend } from '#testing/startPhone';
import { assign } from '../../../../backend/rules/jobs';
import { CreateVacancyDocument, GetVacancyByIdDocument } from '../operations.generated';
import { setSubstitute } from '../record/changes';
import { DAY_PART_OPTIONS } from '../record/dayParts';
import type { SavedDay, VacancyForm } from '../record/VacancyForm';
import { setInitialEditingVacancyAction, updateVacancyAction } from '../record/vacancyReducer';
import { getVacancyCreateInput } from '../server/vacancyInputs';

/**
 * Looks the button up anew at each call, so it shows the present state. It throws when none or
 * several match, so a press also proves that the button is there.
 */
const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => fireEvent.press(button(name));
const typeTitle = (title: string) => fireEvent.changeText(screen.getByLabelText('Title'), title);

/**
 * The empty implementation answers nothing: code that waits for an answer goes on waiting, which
 * lets a test look at the question first.
 */
const ask = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
/**
 * Takes the latest question and finds its button by the exact text. A missing question or button
 * passes silently because of the optional calls, so wait for the question before answering it.
 */
const answer = (text: string) => act(() => ask.mock.lastCall?.[2]?.find((one) => one.text === text)?.onPress?.());
// Forgets the calls but keeps the empty implementation. Otherwise `lastCall` and the counted calls
// would include questions of an earlier test.
beforeEach(() => {
  ask.mockClear();
});

/** Nothing of the vacancy is under way any more, or left to be saved. */
const untilSaved = () =>
  waitFor(() => {
    // Being idle isn't enough: the button is idle before a save and after a refused one, too. It
    // is disabled as well once nothing differs from what was saved.
    expect(button('Save')).not.toBeBusy();
    expect(button('Save')).toBeDisabled();
  });

/** A vacancy that only waits to be created. */
async function openDraft(options?: PersonOptions) {
  const phone = await openVacancyDraft(options);
  await screen.findByRole('button', { name: 'Create Vacancy' });
  // A function, so that it counts at the moment of the call. It goes by the title of the draft: a
  // vacancy that was renamed to "Go club" no longer counts, which tells a renamed one from a
  // second one.
  const created = () =>
    phone.backend.district.where('Position', { title: 'Chess club' }).map(({ id }: { id: string }) => id).length;
  return { ...phone, created };
}

test('a vacancy is created once, however often the button is pressed and whatever page is looked at', async () => {
  const { created, store } = await openDraft();
  press('Create Vacancy');
  // Comes before the first press is answered, so it has to be ignored while the request is under
  // way.
  press('Create Vacancy');
  expect(button('Create Vacancy')).toBeBusy();
  await screen.findByText(/^Confirmed #\d+$/);
  // Leaving for the notes and coming back must not turn the confirmed vacancy into a draft that
  // could be sent again.
  act(() => navigate(VACANCY_NOTES_ROUTE, {}));
  await screen.findByLabelText('Notes to substitute');
  act(goBack);
  expect(screen.getByText(/^Confirmed #/)).toBeOnTheScreen();
  press('Create new vacancy');
  await waitFor(() => expect(button('Create Vacancy').props.accessibilityState).toMatchObject({ disabled: true }));
  // Nothing at all may be left over, or it would go into the next vacancy unseen.
  expect(store.getState().vacancy.creatingVacancy).toEqual({});
  expect(created()).toBe(1);
});

test('a vacancy that is still on its way is not created again from the same form, opened anew', async () => {
  const { backend, created, askedFor } = await openDraft();
  // Keeps the first request unanswered while the form is replaced below.
  backend.control({ delay: 500 });
  press('Create Vacancy');
  await waitFor(() => expect(askedFor('CreateVacancy')).toHaveLength(1));
  backend.control({ delay: 0 });
  const { name = '', params } = navigationRef.getCurrentRoute() ?? {};
  // Replacing the route by itself mounts a new page with the same params, so whatever the old page
  // kept in its own state is gone. The knowledge that a vacancy is on its way has to live
  // elsewhere.
  act(() => navigationRef.dispatch(StackActions.replace(name, params)));
  await screen.findByDisplayValue('Chess club');
  press('Create Vacancy');
  await screen.findByText(/^Confirmed #\d+$/);
  expect(created()).toBe(1);
});

test('whoever creates a vacancy waits for nothing else', async () => {
  const { asked, askedFor } = await openDraft();
  // The draft asks for this by itself. It is waited for, so that it can't be taken for a request
  // that the press has caused.
  await waitFor(() => expect(askedFor('GetVacanciesOfDay')).toHaveLength(1));
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  // The list grows with each request, so its present length is the index of the first one after
  // the press. Were anything asked before the creation, its name would stand there.
  const before = asked.length;
  press('Create Vacancy');
  await screen.findByText(/^Confirmed #\d+$/);
  expect(asked[before]?.operationName).toBe('CreateVacancy');
});

test('a vacancy whose answer got lost is found, and not created again', async () => {
  const { created } = await openDraft({ control: { lose: { operation: 'CreateVacancy' } } });
  press('Create Vacancy');
  await screen.findByText(/^Confirmed #\d+$/);
  // 0 would mean that the request was never carried out, and 2 that the lost answer led to a
  // second creation.
  expect(created()).toBe(1);
});

test('one that a colleague has corrected since its answer got lost is not created twice', async () => {
  const { backend, created, banners } = await openDraft({ control: { lose: { operation: 'CreateVacancy' } } });
  // The search for the vacancy fails as well, and lastingly, so the form can't find out what
  // became of it and can only warn.
  backend.control({ fail: { operation: 'GetVacanciesOfDay', isLasting: true } });
  press('Create Vacancy');
  await waitFor(() => expect(banners).toEqual([['warn', 'This vacancy may have been saved', expect.anything()]]));
  backend.control({ fail: null });
  const [position] = backend.district.where('Position', { title: 'Chess club' });
  const [vacancy] = backend.district.where('Vacancy', { positionId: position.id });
  // With another title and other notes the record no longer equals what was sent, so the form
  // can't recognise it by itself and has to ask.
  backend.district.change(position, { title: 'Go club' });
  backend.district.change(vacancy, { notesToReplacement: 'Bring the boards' });

  press('Create Vacancy');
  await waitFor(() => expect(ask.mock.lastCall?.[0]).toBe('Is this your vacancy?'));
  expect(ask.mock.lastCall?.[1]).toContain(`#${vacancy.id} Go club`);
  // Taken by its place: the last button accepts the vacancy as one's own, after which the form
  // shows it with the colleague's title.
  act(() => ask.mock.lastCall?.[2]?.at(-1)?.onPress?.());
  await screen.findByDisplayValue('Go club');
  // The one record was renamed, hence 0 and 1. A second creation would have given 1 and 1.
  expect([created(), backend.district.where('Position', { title: 'Go club' }).length]).toEqual([0, 1]);
});

test('one that was refused is not taken for a colleague’s equal one', async () => {
  const { backend, client, store, banners, askedFor } = await openDraft();
  await waitFor(() => expect(askedFor('GetVacanciesOfDay')).toHaveLength(1));
  const { creatingVacancy } = store.getState().vacancy;
  const orgId = `${backend.find.member(alice).orgId}`;
  // Made from the draft itself, so that the vacancy sent past the form equals the one that the
  // form is about to send.
  const vacancy = getVacancyCreateInput(creatingVacancy, orgId, true);
  await client.mutate({ mutation: CreateVacancyDocument, variables: { vacancy } });
  // A refusal is a definite answer, unlike a lost one. The form has to report it and must not go
  // looking for an equal vacancy, as it would find the colleague's.
  backend.control({ fail: { operation: 'CreateVacancy', text: 'Not now.' } });
  press('Create Vacancy');
  await waitFor(() => expect(banners).toEqual([['error', 'Not now.', '']]));
});

test('a vacancy of an expired kind of work at a closed school can still be changed', async () => {
  const backend = startBackend();
  const [position] = backend.district.where('Position', { title: 'Music therapy' });
  const [{ id }] = backend.district.where('Vacancy', { positionId: position.id });
  await openForm(id, { backend });
  // The kind of work and the school have to be shown by name although neither can be chosen for a
  // new vacancy any more.
  await screen.findByText('Music therapist');
  screen.getByText('Cedar Valley Annex');
  typeTitle('Therapy with music');
  press('Save');
  await screen.findByText(/^Confirmed #/);
  // The title is stored with the position and not with the vacancy, so it is read back from there.
  expect(backend.district.get('Position', position.id).title).toBe('Therapy with music');
});

test('a vacancy that may be saved already is looked for as it was sent, not created again as it is now', async () => {
  const { backend, created, banners } = await openDraft({ control: { lose: { operation: 'CreateVacancy' } } });
  backend.control({ fail: { operation: 'GetVacanciesOfDay', isLasting: true } });
  press('Create Vacancy');
  await waitFor(() => expect(banners).toEqual([['warn', 'This vacancy may have been saved', expect.anything()]]));
  backend.control({ fail: null });
  // Typed after the uncertain save. A search for "Go club" would find nothing and lead to a second
  // vacancy, so the form has to look for "Chess club", as it was sent.
  typeTitle('Go club');
  press('Create Vacancy');
  // It is found, and the change can still be saved.
  await screen.findByRole('button', { name: 'Save' });
  // One vacancy from the first press, and no confirmation, because the new title is not stored
  // yet.
  expect([created(), screen.queryByText(/^Confirmed/)]).toEqual([1, null]);
  press('Save');
  await screen.findByText(/^Confirmed #\d+$/);
  // The save renames the same position, so the count moves from one title to the other: 1 and 1
  // would be two vacancies.
  expect([created(), backend.district.where('Position', { title: 'Go club' }).length]).toEqual([0, 1]);
});

test('a day that is chosen right after the title was typed leaves it as it is', async () => {
  const { store } = await openDraft();
  typeTitle('Go club');
  // Nothing is awaited between the typing and the choice. The day has to be added to the vacancy
  // with the new title, not to an older copy of it that a row still holds.
  fireEvent.press(screen.getByRole('button', { name: /^Dates/ }));
  fireEvent.press(await screen.findByRole('button', { name: /, March 11/ }));
  const { VACANCY_TITLE, DATES = {} } = store.getState().vacancy.creatingVacancy;
  // The draft comes with March 10, and the press adds the 11th under its ISO date.
  expect([VACANCY_TITLE, Object.keys(DATES)]).toEqual(['Go club', ['2026-03-10', '2026-03-11']]);
});

test('what the server refuses stays as it was typed, for another try', async () => {
  const { created, banners } = await openDraft({ control: { fail: { operation: 'CreateVacancy', text: 'Not now.' } } });
  press('Create Vacancy');
  await waitFor(() => expect(banners).toEqual([['error', 'Not now.', '']]));
  expect(screen.getByDisplayValue('Chess club')).toBeOnTheScreen();
  // Succeeds without any change of `control`: a failure that isn't marked as lasting is used up by
  // the first request.
  press('Create Vacancy');
  await screen.findByText(/^Confirmed #\d+$/);
  expect(created()).toBe(1);
});

test('a saved vacancy keeps what was typed on every page, and each of its days', async () => {
  const backend = startBackend();
  const vacancy = backend.find.vacancy(alice, { days: 2, isFilled: true });
  // The ids and assignments before the save. Finding them again afterwards shows that the days
  // were kept as records, with their substitute, and not written anew.
  const days = vacancy.details.map(({ id, assignmentId }: SavedDay) => ({ id, assignmentId }));
  const { store } = await openForm(vacancy.id, { backend });
  await screen.findByText('Edit Vacancy');
  await screen.findByLabelText('Title');
  // Nothing was typed yet, so merely opening a vacancy must not count as a change.
  expect(button('Save').props.accessibilityState).toMatchObject({ disabled: true });

  typeTitle('Chess club');
  act(() => navigate(VACANCY_NOTES_ROUTE, {}));
  fireEvent.changeText(await screen.findByLabelText('Notes to substitute'), 'Bring a clock');
  press('Next');
  // Not saved so far: the title has to outlast the way to the notes and the change that was made
  // there.
  expect(screen.getByDisplayValue('Chess club')).toBeOnTheScreen();
  press('Save');
  await untilSaved();
  screen.getByText(`Confirmed #${vacancy.id}`);
  expect(backend.district.get('Position', vacancy.positionId).title).toBe('Chess club');
  expect(backend.district.get('Vacancy', vacancy.id)).toMatchObject({
    notesToReplacement: 'Bring a clock',
    details: days,
  });

  // A day that was added is no new one at the next save.
  const add = (title: string, date?: string) => {
    const present = store.getState().vacancy.creatingVacancy;
    // Without a date this is undefined, and spreading undefined adds nothing, so the same helper
    // can change the title alone.
    const added = date && { [date]: { selected: true, selectedByAdmin: true } as const };
    act(
      () =>
        void store.dispatch(
          updateVacancyAction({ ...present, VACANCY_TITLE: title, DATES: { ...present.DATES, ...added } }),
        ),
    );
  };
  // Gives the ids and not just their number, so the last check can tell kept days from an equal
  // number of new ones.
  const countDays = () => backend.district.get('Vacancy', vacancy.id).details.map(({ id }: { id: string }) => id);
  add('Chess', '2026-05-20');
  press('Save');
  await untilSaved();
  const kept = countDays();
  expect(kept).toHaveLength(3);
  // Changes the title only. The day added before must by now be known by the id that the server
  // gave it, or this save would add it once more.
  add('Go');
  press('Save');
  await untilSaved();
  expect(backend.district.get('Position', vacancy.positionId).title).toBe('Go');
  expect(countDays()).toEqual(kept);
});

test('costs that were split half-way are not saved, and those that the server has stay as they are', async () => {
  const backend = startBackend();
  const vacancy = backend.find.vacancy(alice);
  const [day] = vacancy.details;
  const codes = backend.district.where('AccountingCode', { orgId: vacancy.orgId }).slice(0, 3);
  // Thirds have no exact decimal form: rounded to 33.33% they come to 99.99%. A save that changes
  // only the title has to pass with them all the same.
  const thirds = codes.map(({ id }: { id: string }) => ({ id, accountingCodeId: id, allocation: 1 / 3 }));
  backend.district.change(day, { accountingCodeAllocations: thirds });
  const { banners, askedFor } = await openForm(vacancy.id, { backend });
  await screen.findByLabelText('Title');
  typeTitle('Chess club');
  press('Save');
  await screen.findByText(`Confirmed #${vacancy.id}`);

  act(() => navigate(ADMIN_CREATE_VACANCY_EDIT_ACC_CODES, {}));
  // Changing one amount and not the other two leaves a split that doesn't come to the whole.
  fireEvent.changeText(await screen.findByLabelText(`Amount for ${codes[0].name}`), '5');
  // So does a notification of this vacancy.
  act(goBack);
  press('Save');
  // Expected at once, without waiting, since the check comes before any request.
  expect(banners).toEqual([['error', 'Accounting code allocations do not total 100%', '']]);
  // The one request is that of the first save; the refused split never left the phone.
  expect(askedFor('UpdateVacancy')).toHaveLength(1);
});

test('a vacancy is deleted after a question that names its substitute, and a refusal is said', async () => {
  const backend = startBackend();
  const vacancy = backend.find.vacancy(alice, { isFilled: true });
  // The name is reached by way of the day's assignment and its employee, because the question has
  // to name the person.
  const assignment = backend.district.get('Assignment', vacancy.details[0].assignmentId);
  const { firstName, lastName } = backend.district.get('Employee', assignment.employeeId);
  const { banners } = await openForm(vacancy.id, { backend });
  await screen.findByLabelText('Title');
  const confirm = () => {
    press('Delete');
    // The second button, after "cancel". For a vacancy that isn't under way confirmDelete offers
    // just these two.
    act(() => ask.mock.lastCall?.[2]?.[1]?.onPress?.());
  };
  // The delay leaves time to see the button busy. The failure meets the first attempt, and the
  // second one goes through.
  backend.control({ delay: 100, fail: { operation: 'DeleteVacancy', text: 'Not now.' } });
  confirm();
  await waitFor(() => expect(button('Delete')).toBeBusy());
  // A running deletion shows on its own button and not on the other.
  expect(button('Save')).not.toBeBusy();
  expect(ask.mock.lastCall?.[1]).toMatch(`The assignment filled by ${firstName} ${lastName} will be cancelled.`);
  await waitFor(() => expect(banners).toEqual([['error', 'Not now.', '']]));
  confirm();
  await waitFor(() => expect(backend.district.get('Vacancy', vacancy.id)).toBeUndefined());
});

test('a substitute whose cancellation lost its answer is off the job, and the form says so', async () => {
  const backend = startBackend();
  const vacancy = backend.find.vacancy(alice, { isFilled: true });
  const { banners } = await openForm(vacancy.id, { backend, control: { lose: { operation: 'CancelAssignment' } } });
  await screen.findByLabelText('Title');
  // The server wouldn't take another school.
  expect(screen.getByRole('button', { name: /^Location/ })).toBeDisabled();
  // The button that opens the menu has another name on each platform.
  press(isIos ? 'Show actions' : 'More options');
  fireEvent.press(screen.getByText('Remove'));
  fireEvent.press(await screen.findByText('Yes, cancel'));
  await screen.findByText('No substitute selected');
  // The backend changes its records in place, so the object that was found at the start shows the
  // present state.
  expect(vacancy.details[0].assignmentId).toBeNull();
  // Exactly one banner, and a good one: the lost answer must not be reported as a failure when the
  // cancellation was carried out.
  expect(banners).toEqual([['success', expect.anything(), expect.anything()]]);
});

test('what somebody else has changed meanwhile is not overwritten', async () => {
  const backend = startBackend();
  const vacancy = backend.find.vacancy(alice);
  const { banners, client } = await openForm(vacancy.id, { backend });
  await screen.findByLabelText('Title');
  typeTitle('Chess club');
  // Happens after the form was opened and touches a field that the form leaves alone.
  backend.district.change(vacancy, { adminOnlyNotes: 'Theirs' });
  // Another page has read it since.
  const query = { query: GetVacancyByIdDocument, variables: { id: vacancy.id }, fetchPolicy: 'network-only' } as const;
  // The client now holds the colleague's version. Comparing the server with the client's latest
  // reading would find no difference, so the conflict has to be judged by the version that the
  // form began with.
  await act(async () => {
    await client.query(query);
    // Lets whatever follows the answer run while still inside act.
    await new Promise((resolve) => setTimeout(resolve));
  });
  press('Save');
  await waitFor(() => expect(banners).toEqual([['error', expect.stringMatching(/^Somebody else has changed/), '']]));
  // The same press goes through now that the person was told, and both changes are kept: the typed
  // title and the other's notes.
  press('Save');
  await screen.findByText(`Confirmed #${vacancy.id}`);
  expect(backend.district.get('Position', vacancy.positionId).title).toBe('Chess club');
  expect(vacancy.adminOnlyNotes).toBe('Theirs');
});

test('notes that two people have written stay both, and whoever saves last is told before', async () => {
  const backend = startBackend();
  const vacancy = backend.find.vacancy(alice);
  const { banners } = await openForm(vacancy.id, { backend });
  await screen.findByLabelText('Title');
  act(() => navigate(VACANCY_NOTES_ROUTE, {}));
  fireEvent.changeText(await screen.findByLabelText('Notes to substitute'), 'Room 12');
  press('Next');
  // The same field that was just typed in, so neither text may simply win.
  backend.district.change(vacancy, { notesToReplacement: 'Mia has a peanut allergy' });
  press('Save');
  await waitFor(() => expect(banners.at(-1)?.[1]).toMatch(/^Somebody else has changed the notes, too/));
  act(() => navigate(VACANCY_NOTES_ROUTE, {}));
  // The stored text comes first and the typed one follows on a line of its own. It is shown before
  // it is saved.
  await screen.findByDisplayValue('Mia has a peanut allergy\nRoom 12');
  act(goBack);
  press('Save');
  await screen.findByText(`Confirmed #${vacancy.id}`);
  expect(vacancy.notesToReplacement).toBe('Mia has a peanut allergy\nRoom 12');
});

test('a saved vacancy that can’t be read back stays as it was saved', async () => {
  const backend = startBackend();
  const vacancy = backend.find.vacancy(alice);
  const { askedFor } = await openForm(vacancy.id, { backend });
  await screen.findByLabelText('Title');
  typeTitle('Chess club');
  // Set after the vacancy was opened, so it is the reading after the save that fails.
  backend.control({ fail: { operation: 'GetVacancyById' } });
  press('Save');
  await screen.findByText(`Confirmed #${vacancy.id}`);
  // One reading for the opening and one after the save. Without waiting for the second, the checks
  // below could pass before it had a chance to do harm.
  await waitFor(() => expect(askedFor('GetVacancyById')).toHaveLength(2));
  act(() => navigate(VACANCY_NOTES_ROUTE, {}));
  await screen.findByLabelText('Notes to substitute');
  act(goBack);
  expect(screen.getByDisplayValue('Chess club')).toBeOnTheScreen();
});

type Store = Awaited<ReturnType<typeof openForm>>['store'];
/**
 * Makes the work last all day by writing to the store, past the rows of the form. The other fields
 * stay as they are at that moment.
 */
const lastAllDay = (store: Store) => {
  const TIME = { id: 'FULL_DAY', name: 'Full Day' } as const;
  act(() => void store.dispatch(updateVacancyAction({ ...store.getState().vacancy.creatingVacancy, TIME })));
};

/** Opens a filled vacancy that lasts from today until another day. */
async function openToday() {
  const backend = startBackend();
  const { district } = backend;
  const vacancy = backend.find.vacancy(alice, { days: 2, isFilled: true });
  const [first] = vacancy.details;
  // Swaps the date inside the text, so it serves a plain date and a time alike:
  // "2026-03-12T08:00:00" keeps its 08:00 and gets today's date.
  const toToday = (time: string) => time.replace(first.startDate, district.today);
  const { startDate, startTimeLocal, endTimeLocal } = first;
  const [day, start, end] = [startDate, startTimeLocal, endTimeLocal].map(toToday);
  district.change(first, { startDate: day, startTimeLocal: start, endTimeLocal: end });
  const phone = await openForm(vacancy.id, { backend });
  await screen.findByLabelText('Title');
  // `end` goes along so that a test can tell whether the first day still has the hours it was
  // opened with.
  return { ...phone, vacancy, first, end };
}

// Each row gives the button for the name of the test and a function that makes the change. Both
// changes concern the day that was verified, unlike a new title.
test.each<[string, (store: Store) => void]>([
  [
    'Save',
    (store) => {
      const TIME = { id: 'HALF_DAY_MORNING', name: 'Half Day AM' } as const;
      act(() => void store.dispatch(updateVacancyAction({ ...store.getState().vacancy.creatingVacancy, TIME })));
      press('Save');
    },
  ],
  [
    'Delete',
    () => {
      press('Delete');
      // Taken by its place, which depends on the platform: for a vacancy under way confirmDelete
      // reverses the parts on Android, so "Yes, from today on" comes last there.
      act(() => ask.mock.lastCall?.[2]?.at(-1)?.onPress?.());
    },
  ],
])('"%s" for the whole vacancy leaves a day that a colleague has verified meanwhile', async (_, write) => {
  const { backend, banners, store, first, end } = await openToday();
  // Verified after the form was opened, so the form still takes the day for an open one when it
  // writes.
  backend.district.change(first, { verifiedAtLocal: backend.district.now() });
  write(store);
  await waitFor(() => expect(banners).toEqual([['error', expect.stringMatching(/^This has changed/), '']]));
  // Serves both rows: after "Save" the hours must be the old ones, and after "Delete" the record
  // must still exist.
  expect(backend.district.get('VacancyDetail', first.id)).toMatchObject({ endTimeLocal: end });
});

test('a title is saved at once, also when a colleague has verified today’s work meanwhile', async () => {
  const { backend, banners, vacancy, first } = await openToday();
  backend.district.change(first, { verifiedAtLocal: backend.district.now() });
  // A title changes nothing about the days, so the verification is no conflict and no second press
  // is needed.
  typeTitle('Chess club');
  press('Save');
  await screen.findByText(`Confirmed #${vacancy.id}`);
  expect(banners).toEqual([]);
});

test('a day that a substitute has accepted meanwhile is not made longer unseen', async () => {
  const backend = startBackend();
  const vacancy = backend.find.vacancy(alice);
  const [day] = vacancy.details;
  // Shortened before the form opens, so that a full day really makes it longer.
  backend.district.change(day, { endTimeLocal: `${day.startDate}T11:00:00` });
  const { banners, store } = await openForm(vacancy.id, { backend });
  await screen.findByLabelText('Title');
  lastAllDay(store);
  // The form has read the day as unfilled. Saving the longer hours now would bind somebody to a
  // time that they never accepted.
  backend.district.change(day, { assignmentId: backend.find.assignment(sara).id });
  press('Save');
  await waitFor(() => expect(banners).toEqual([['error', expect.stringMatching(/^This has changed/), '']]));
  expect(day.endTimeLocal).toMatch(/11:00/);
});

test('a day that a substitute has accepted meanwhile is not taken off unseen, and then only after a question', async () => {
  const backend = startBackend();
  const { district } = backend;
  const vacancy = backend.find.vacancy(alice, { days: 2 });
  const [first, last] = vacancy.details;
  const { banners, store } = await openForm(vacancy.id, { backend });
  await screen.findByLabelText('Title');
  const { creatingVacancy } = store.getState().vacancy;
  // Keeps the first day with its details and leaves out the second, which the save would therefore
  // take off.
  const DATES = { [first.startDate]: creatingVacancy.DATES?.[first.startDate] } as typeof creatingVacancy.DATES;
  act(() => void store.dispatch(updateVacancyAction({ ...creatingVacancy, DATES })));
  district.change(last, { assignmentId: backend.find.assignment(sara).id });
  press('Save');
  await waitFor(() => expect(banners).toEqual([['error', expect.stringMatching(/^This has changed/), '']]));
  // The refusal has brought the new assignment to the form, so this press leads to the question
  // instead of the same error.
  press('Save');
  await waitFor(() => expect(ask.mock.lastCall?.[1]).toMatch(/filled by Sara Lindgren on .* will be cancelled/));
  answer('No');
  // "No" ends the attempt without a change, and the button has to be free for another one.
  await waitFor(() => expect(button('Save')).not.toBeBusy());
  expect(vacancy.details).toHaveLength(2);
  press('Save');
  // An earlier "No" isn't remembered: the next save asks again, which makes two questions.
  await waitFor(() => expect(ask).toHaveBeenCalledTimes(2));
  answer('Yes');
  await waitFor(() => expect(vacancy.details).toHaveLength(1));
});

test('a filled vacancy that moves to another day names nobody for it, and asks before its substitute loses the first', async () => {
  const backend = startBackend();
  const vacancy = backend.find.vacancy(alice, { isFilled: true });
  const { store } = await openForm(vacancy.id, { backend });
  await screen.findByLabelText('Title');
  // Replaces the dates as a whole, so the old day goes and a new one takes its place.
  const DATES = { '2026-05-20': { selected: true, selectedByAdmin: true } } as const;
  act(() => void store.dispatch(updateVacancyAction({ ...store.getState().vacancy.creatingVacancy, DATES })));
  // The substitute belongs to the day that was left out. Nobody may be named for the new one, even
  // before the save.
  screen.getByText('No substitute selected');
  screen.getByText('Save to select');
  press('Save');
  await waitFor(() => expect(ask.mock.lastCall?.[1]).toMatch(/The assignment filled by .* will be cancelled/));
  answer('Yes');
  // "Save to select" has turned into this: once the new day is stored, somebody can be chosen for
  // it.
  await screen.findByText('Tap to select');
  expect(vacancy.details).toMatchObject([{ startDate: '2026-05-20' }]);
});

type Kind = { id: string; mustHaveIds: string[] };

/** Gives somebody a job in the afternoon of that day. */
function employ({ district, find }: ReturnType<typeof startBackend>, employeeId: string, date: string) {
  // Borrows another vacancy of two days and moves its first day to the wanted date; the person is
  // assigned to that day alone.
  const job = find.vacancy(alice, { days: 2 });
  const [day] = job.details;
  // From 13:00 to 15:00 is clear of work that ends at 11:00 but clashes with a full day, which the
  // tests below build on.
  const [startTimeLocal, endTimeLocal] = [`${date}T13:00:00`, `${date}T15:00:00`];
  district.change(day, { startDate: date, startTimeLocal, endTimeLocal, dayPortion: 0.5 });
  assign(district, job, [day], { id: employeeId });
}

test.each([false, true])('a longer day stays with its substitute only if they are free (busy: %s)', async (isBusy) => {
  const backend = startBackend();
  const { district } = backend;
  const { id, details } = backend.find.vacancy(alice, { isFilled: true });
  const [day] = details;
  // Copied before the change below. The record is changed in place, so reading the pay code from
  // `day` later would give the new one.
  const { assignmentId, startDate, payCodeId, orgId } = { ...day };
  // They are paid by a code of their own, which goes with them.
  const own = district.where('PayCode', { orgId }).find(({ id }: { id: string }) => id !== payCodeId).id;
  district.change(day, { endTimeLocal: `${startDate}T11:00:00`, payCodeId: own });
  // No clash yet, as the day ends at 11:00. It arises when the day is made longer.
  if (isBusy) employ(backend, district.get('Assignment', assignmentId).employeeId, startDate);
  const { store } = await openForm(id, { backend });
  await screen.findByLabelText('Title');
  lastAllDay(store);
  press('Save');
  if (isBusy) {
    // The reason why the person can't stay comes first, and the loss follows on a later line, in
    // the order that confirmLosses joins them.
    await waitFor(() =>
      expect(ask.mock.lastCall?.[1]).toMatch(/isn’t free at the new hours on .*\n.* will be cancelled/),
    );
    answer('Yes');
  }
  await untilSaved();
  // Cutting 11 characters takes off the date and the "T". Whoever is busy leaves the day, which
  // falls back to its former pay code; whoever is free stays and keeps their own.
  expect([day.endTimeLocal.slice(11), day.assignmentId, day.payCodeId]).toEqual([
    expect.not.stringMatching(/^11/),
    ...(isBusy ? [null, payCodeId] : [assignmentId, own]),
  ]);
  // Nobody loses work when the person is free, so nothing may be asked.
  expect(ask).toHaveBeenCalledTimes(isBusy ? 1 : 0);
});

test('who loses one day by a change also loses another that it makes too long for them', async () => {
  const backend = startBackend();
  const { district } = backend;
  const vacancy = backend.find.vacancy(alice, { days: 2, isFilled: true });
  const [day] = vacancy.details;
  for (const one of vacancy.details) district.change(one, { endTimeLocal: `${one.startDate}T11:00:00` });
  // Busy in the afternoon of the first day only. The second day is lost for another reason: it is
  // taken off below.
  employ(backend, district.get('Assignment', day.assignmentId).employeeId, day.startDate);
  const { store } = await openForm(vacancy.id, { backend });
  await screen.findByLabelText('Title');
  lastAllDay(store);
  const { creatingVacancy } = store.getState().vacancy;
  const DATES = { [day.startDate]: creatingVacancy.DATES?.[day.startDate] } as typeof creatingVacancy.DATES;
  act(() => void store.dispatch(updateVacancyAction({ ...creatingVacancy, DATES })));
  press('Save');
  // One question covers both losses, the day taken off and the day that became too long.
  await waitFor(() => expect(ask).toHaveBeenCalledTimes(1));
  answer('Yes');
  await untilSaved();
  // The day that stays has the new hours and no substitute.
  expect(vacancy.details).toMatchObject([{ startDate: day.startDate, assignmentId: null }]);
});

test('whoever was chosen for a new vacancy gets of its later days those on which they are free, as the form says', async () => {
  const backend = startBackend();
  const member = backend.find.member(sara);
  const { id: employeeId, firstName, lastName } = member;
  const { store } = await openDraft({ backend });
  const update = (by: (form: VacancyForm) => VacancyForm) =>
    act(() => void store.dispatch(updateVacancyAction(by(store.getState().vacancy.creatingVacancy))));
  update((form) => setSubstitute(form, { employeeId, firstName, lastName }, {}));
  // Chosen for March 10 alone so far. The job on the 11th comes before that day is added to the
  // vacancy.
  employ(backend, employeeId, '2026-03-11');
  const day = { selected: true, selectedByAdmin: true } as const;
  update((form) => ({ ...form, DATES: { ...form.DATES, '2026-03-11': day, '2026-03-12': day } }));
  // The free days are joined in one text, and the 11th stands apart as the one that remains open.
  await screen.findByText('March 10,12, 2026');
  screen.getByText('Partial');
  screen.getByText('March 11, 2026');
  // Without endorsements the person no longer meets a position type that requires some.
  backend.district.change(member, { endorsementIds: [] });
  const chosen = store.getState().vacancy.creatingVacancy;
  // A type with an empty list would demand nothing and leave the person chosen, so one with at
  // least one requirement is looked for.
  const other = backend.district
    .where('PositionType', { orgId: member.orgId })
    .find(({ id, mustHaveIds }: Kind) => id !== chosen.POSITION_TYPE?.id && mustHaveIds.length > 0);
  update((form) => ({ ...form, POSITION_TYPE: other }));
  await waitFor(() => expect(store.getState().vacancy.creatingVacancy.SUBSTITUTE).toBeUndefined());
  screen.getByText('No substitute selected');

  // Ignores the present form and puts back the earlier one as a whole, with the substitute that
  // was dropped in between.
  update(() => chosen);
  await screen.findByText('March 10,12, 2026');
  press('Create Vacancy');
  const number = await screen.findByText(/^Confirmed #/);
  // The vacancy's id is what follows the "#": "Confirmed #12" gives "12".
  const { details } = backend.district.get('Vacancy', `${number.props.children}`.split('#')[1]);
  // In the order of the days: the 10th and the 12th are filled, and the 11th is left open, just as
  // the form had shown.
  expect(details.map((one: SavedDay) => Boolean(one.assignmentId))).toEqual([true, false, true]);
});

test.each([
  [VacancyAvailability.Yes, false],
  [VacancyAvailability.MinorConflict, true],
])(
  'whoever is busy by now keeps a new vacancy only if they were so when chosen (%s)',
  async (levelAvailable, isBooked) => {
    const backend = startBackend();
    const { id: employeeId, firstName, lastName } = backend.find.member(sara);
    const { store, banners, created } = await openDraft({ backend });
    const draft = store.getState().vacancy.creatingVacancy;
    // The availability at the time of the choice is kept with the substitute. A conflict that was
    // known then was accepted by whoever chose them; one that arises later was not.
    const chosen = setSubstitute(draft, { employeeId, firstName, lastName, levelAvailable }, {});
    act(() => void store.dispatch(updateVacancyAction(chosen)));
    // The new job falls on the only day of the draft, after the choice was made.
    employ(backend, employeeId, '2026-03-10');
    press('Create Vacancy');
    if (!isBooked) {
      await screen.findByText('No substitute selected');
      // Nothing was created: the substitute is taken out of the form first, so that the person
      // sees it before deciding again.
      expect([banners, created()]).toEqual([
        [['error', expect.stringMatching(/isn’t free any more on March 10/), '']],
        0,
      ]);
      await waitFor(() => expect(button('Create Vacancy')).not.toBeBusy());
      // The second press creates the vacancy without anybody, as the form now shows it.
      press('Create Vacancy');
    }
    await screen.findByText(/^Confirmed #/);
    const [position] = backend.district.where('Position', { title: 'Chess club' });
    const [vacancy] = backend.district.where('Vacancy', { positionId: position.id });
    expect(Boolean(vacancy.details[0].assignmentId)).toBe(isBooked);
  },
);

test('a substitute stays chosen while the hours of shorter work are being typed', async () => {
  const backend = startBackend();
  const { id: employeeId, firstName, lastName } = backend.find.member(sara);
  employ(backend, employeeId, '2026-03-10');
  const { store, askedFor } = await openDraft({ backend });
  // Taken by their places: the first option is skipped and the afternoon filtered out, so the
  // order of DAY_PART_OPTIONS decides which two these are.
  const [morning, hourly] = DAY_PART_OPTIONS.slice(1).filter(({ id }) => id !== 'HALF_DAY_AFTERNOON');
  const update = (by: (form: VacancyForm) => VacancyForm) =>
    act(() => void store.dispatch(updateVacancyAction(by(store.getState().vacancy.creatingVacancy))));
  // The morning is clear of the job from 13:00 to 15:00, so the choice is a valid one.
  update((form) => setSubstitute({ ...form, TIME: morning }, { employeeId, firstName, lastName }, {}));
  const countProjected = () => askedFor('GetVacancyProjectedIsApprovedForSubJobSearch').length;
  // The state in the middle of typing: paid by hours, but with no hours given. Unknown hours must
  // not be taken for a clash.
  update((form) => ({ ...form, TIME: hourly }));
  await act(() => new Promise((done) => setTimeout(done, 50)));
  const before = countProjected();
  const [START_TIME, END_TIME] = ['2026-03-10T09:00', '2026-03-10T10:00'];
  update((form) => ({ ...form, START_TIME, END_TIME }));
  // A new request shows that the form has taken in the hours. Looking for the name earlier would
  // prove nothing, as it might still be removed.
  await waitFor(() => expect(countProjected()).toBeGreaterThan(before));
  screen.getByText('Sara Lindgren');
});

test('a vacancy that is opened anew while it is saved ends as it was saved', async () => {
  const backend = startBackend();
  const vacancy = backend.find.vacancy(alice);
  const { store } = await openForm(vacancy.id, { backend });
  await screen.findByLabelText('Title');
  typeTitle('Chess club');
  backend.control({ delay: 100 });
  press('Save');
  // The answer of the second opening was given before the save was carried out.
  const before = { ...store.getState().vacancy.initialVacancy };
  // Plays an opening whose older answer arrives during the save: it sets both the vacancy and the
  // version that changes are measured against.
  act(() => {
    store.dispatch(updateVacancyAction(before));
    store.dispatch(setInitialEditingVacancyAction(before));
  });
  // The old title shows for a moment, until the answer of the save puts the saved one in its
  // place.
  expect(screen.queryByDisplayValue('Chess club')).not.toBeOnTheScreen();
  await screen.findByDisplayValue('Chess club');
  // The saved version is also the new starting point. Otherwise the form would offer to save what
  // the server already has.
  expect(button('Save').props.accessibilityState).toMatchObject({ disabled: true });
});

test('a vacancy that could not be loaded is not offered as a new one', async () => {
  const backend = startBackend();
  const vacancy = backend.find.vacancy(alice);
  await openForm(vacancy.id, { backend, control: { fail: { operation: 'GetVacancyById', text: 'Not now.' } } });
  await screen.findByText('Not now.');
  // The pattern covers the buttons for creating as well as for saving. An empty form here would
  // let somebody create a second vacancy in place of the one they meant to open.
  expect(screen.queryByText(/Create|Save/)).not.toBeOnTheScreen();
  press('Try again');
  await screen.findByLabelText('Title');
});

test('the server is asked who will see the vacancy when the typing pauses, and only for the last text', async () => {
  const { asked } = await openDraft();
  const projected = () =>
    asked
      .filter(({ operationName }) => operationName === 'GetVacancyProjectedIsApprovedForSubJobSearch')
      .map(({ variables }) => (variables as { vacancy: { title: string } }).vacancy.title);
  // The draft's own request has to be out first, or it would merge with those of the typing.
  await waitFor(() => expect(projected()).toEqual(['Chess club']));
  // Three changes without a pause: the empty title and "G" are overtaken before anything is sent,
  // so only "Go" is added to the list.
  for (const title of ['', 'G', 'Go']) typeTitle(title);
  await waitFor(() => expect(projected()).toEqual(['Chess club', 'Go']));
});
