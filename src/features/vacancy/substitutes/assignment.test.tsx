/*
 * Runs the substitute search against a simulated backend, from the press on a row to what the
 * server and the form then hold. Most checks compare the two: holder reads who has the first day
 * on the server, shown reads the substitute in the form's state. The alert is mocked, so a
 * question stays open until the test answers it by the text of a button. Failures, lost answers
 * and delays are set on the backend before the press that should meet them.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { isIos } from '#/core/platform';
import { navigate } from '#/core/routes/navigationRef';
import { PREARRANGE_SUB_FOR_VACANCY_ROUTE } from '#/core/routes/routeNames';
import { openVacancyForm } from '#testing/openVacancyForm';
import { alice } from '#testing/people';
import { startBackend } from '#testing/startPhone';
import { hasUnsavedVacancy } from '../record/savedAnswers';
import type { SavedDay, VacancyForm } from '../record/VacancyForm';
import { updateVacancyAction } from '../record/vacancyReducer';

/**
 * The mock does nothing but record its calls, whose third argument holds the buttons that answer
 * looks through.
 */
const ask = jest.spyOn(Alert, 'alert').mockImplementation(() => {});

beforeEach(() => {
  ask.mockClear();
});

/** Answers the question that was asked last. */
const answer = (text: string) => act(() => ask.mock.lastCall?.[2]?.find((button) => button.text === text)?.onPress?.());

/**
 * Waits until at least one row is there, and fails if none comes.
 */
const findRows = () => screen.findAllByRole('button', { name: /Qualified/ });
/**
 * The rows are looked up anew for each press, since the list may have been drawn again since the
 * last one.
 */
const pressRow = async (place: number) => fireEvent.press((await findRows())[place] as never);

/** Opens the search for the substitute of a saved vacancy, which somebody has already or not. */
async function openSearch(isFilled: boolean, backend = startBackend()) {
  const vacancy = backend.find.vacancy(alice, { isFilled, days: 2 });
  const phone = await openVacancyForm(vacancy.id, { backend });
  // The form has to be filled before the search opens, because the search reads the vacancy from
  // the form's state.
  await screen.findByLabelText('Title');
  act(() => navigate(PREARRANGE_SUB_FOR_VACANCY_ROUTE, { vacancyId: vacancy.id }));
  await findRows();
  // Looks only at the first day, and reads it anew at each call. It gives undefined while that day
  // has no assignment.
  const holder = () => {
    const [day] = backend.district.get('Vacancy', vacancy.id).details;
    return day.assignmentId ? backend.district.get('Assignment', day.assignmentId).employeeId : undefined;
  };
  const shown = () => phone.store.getState().vacancy.creatingVacancy.SUBSTITUTE;
  return { ...phone, vacancy, holder, shown };
}

test('whom the server refuses is not assigned: the list stays and says why, until somebody else is chosen', async () => {
  const { backend, banners, holder, shown, route } = await openSearch(false);
  backend.control({ fail: { operation: 'AssignVacancy', text: 'Too many hours this week.' } });
  await pressRow(0);
  await waitFor(() => expect(banners).toEqual([['error', 'Too many hours this week.', '']]));
  // After a refusal nothing may have moved: no assignment on the server, no substitute in the
  // form, and the search still open.
  expect([holder(), shown(), route()]).toEqual([undefined, undefined, PREARRANGE_SUB_FOR_VACANCY_ROUTE]);

  // This time it is only the answer that gets lost.
  backend.control({ lose: { operation: 'AssignVacancy' } });
  // The server does assign this one, but the app sees a failure. It must read the days again to
  // find out that it worked.
  await pressRow(1);
  await waitFor(() => expect(route()).not.toBe(PREARRANGE_SUB_FOR_VACANCY_ROUTE));
  expect(holder()).toBe(shown()?.employeeId);
  // Still the one banner of the refusal: a lost answer to a write that succeeded isn't reported as
  // a failure.
  expect(banners).toHaveLength(1);
});

test('whoever has one of the days keeps it when the others are assigned', async () => {
  const backend = startBackend();
  const { details } = backend.find.vacancy(alice, { days: 2 });
  const { assignmentId } = backend.find.vacancy(alice, { isFilled: true }).details[0];
  // The second day now belongs to an assignment that was made for another vacancy. The search gets
  // this same backend, so it meets a job that is partly taken.
  details[1].assignmentId = assignmentId;
  const { holder, shown } = await openSearch(false, backend);
  await pressRow(0);
  await waitFor(() => expect(holder()).toBeDefined());
  // The server has the assignment before the form does, so the form is waited for separately.
  await waitFor(() => expect(holder()).toBe(shown()?.employeeId));
  expect(details[1].assignmentId).toBe(assignmentId);
});

test.each([false, true])('a day that has just been taken off stays with who has it (filled: %s)', async (isFilled) => {
  const { store, vacancy } = await openSearch(isFilled);
  const [removed, left] = vacancy.details;
  // The assignment is noted before the press, to be compared with the one that the day has at the
  // end. In the unfilled case there is none.
  const { assignmentId: earlier } = { ...removed };
  const { creatingVacancy } = store.getState().vacancy;
  // The day is taken off in the form only and isn't saved, so the server still counts it as part
  // of the vacancy.
  const DATES = { [left.startDate]: creatingVacancy.DATES?.[left.startDate] } as VacancyForm['DATES'];
  act(() => void store.dispatch(updateVacancyAction({ ...creatingVacancy, DATES })));
  await pressRow(0);
  if (isFilled) answer('Assign');
  // A day without an assignment falls back to the earlier one and keeps the test waiting. So the
  // gap between cancelling and assigning doesn't pass for the end.
  await waitFor(() => expect(left.assignmentId ?? earlier).not.toBe(earlier));
  expect(removed.assignmentId).toBe(earlier);
});

/** Gives every substitute another pay code than the jobs have. */
function payThemTheirOwn({ district, find }: ReturnType<typeof startBackend>) {
  const { orgId } = find.member(alice);
  // The first and the third pay code of the organisation are taken; the second is skipped.
  const [usual, , own] = district.where('PayCode', { orgId });
  for (const one of district.where('OrgUser', { orgId, isReplacementEmployee: true })) one.payCodeId = own.id;
  return { usual, own };
}

test('who is assigned brings their own pay code into the form, which has it to save', async () => {
  const backend = startBackend();
  const { id } = backend.find.vacancy(alice, { days: 2 });
  const { usual, own } = payThemTheirOwn(backend);
  const { store, holder } = await openSearch(false, backend);
  await pressRow(0);
  await waitFor(() => expect(holder()).toBeDefined());
  await screen.findByLabelText('Title');
  // Reads the codes from the server's days at each call, so the same function serves before and
  // after the save.
  const codes = () => backend.district.get('Vacancy', id).details.map((day: { payCodeId: string }) => day.payCodeId);
  await waitFor(() => expect(store.getState().vacancy.creatingVacancy.PAY_CODE?.id).toBe(own.id));
  // Assigning changes the pay code in the form alone. The server's two days keep the usual code,
  // and the form counts as unsaved until Save is pressed.
  expect([codes(), hasUnsavedVacancy(store.getState())]).toEqual([[usual.id, usual.id], true]);
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await screen.findByText(`Confirmed #${id}`);
  expect(codes()).toEqual([own.id, own.id]);
});

test('another substitute is assigned only once the first is off the job', async () => {
  const { backend, askedFor, banners, holder, shown, route } = await openSearch(true);
  const first = holder();
  await pressRow(0);
  answer('No, go back');
  // Declining must not reach the server at all, not even with the first of the two steps.
  expect(askedFor('CancelAssignment')).toEqual([]);

  backend.control({ fail: { operation: 'CancelAssignment', text: 'This work was paid.' } });
  await pressRow(0);
  answer('Assign');
  await waitFor(() => expect(banners).toEqual([['error', 'This work was paid.', '']]));
  // The assignment is only tried once the cancellation is done. Otherwise two people could be sent
  // to the same job.
  expect(askedFor('AssignVacancy')).toEqual([]);
  expect([holder(), shown()?.id]).toEqual([first, first]);

  // The first is off, and the second didn't get it: nobody has the job.
  backend.control({ fail: { operation: 'AssignVacancy', text: 'Too many hours this week.' } });
  await pressRow(0);
  answer('Assign');
  await waitFor(() => expect(banners).toHaveLength(2));
  // The third part of the banner tells what the failure left behind. It was empty in the first
  // banner, where the previous substitute kept the job.
  expect(banners[1]?.[2]).toBe('The previous substitute no longer has this job.');
  expect([holder(), shown()]).toEqual([undefined, undefined]);

  // Nobody holds the job any more, so this press asks nothing and needs no answer.
  await pressRow(0);
  await waitFor(() => expect(route()).not.toBe(PREARRANGE_SUB_FOR_VACANCY_ROUTE));
  expect(holder()).toBe(shown()?.employeeId);
});

test.each(['Reassign', 'Remove'])('who took the days one by one loses all of them by "%s"', async (way) => {
  const backend = startBackend();
  const { district } = backend;
  const { id, details } = backend.find.vacancy(alice, { isFilled: true, days: 2 });
  const first = district.get('Assignment', details[0].assignmentId);
  // The same person gets a second assignment, so each day has its own. Cancelling only the first
  // would leave them on the second day.
  district.add('Assignment', { ...first, id: 'second' });
  details[1].assignmentId = 'second';
  const holders = () => details.map((day: SavedDay) => district.get('Assignment', day.assignmentId ?? '')?.employeeId);
  if (way === 'Reassign') {
    await openSearch(true, backend);
    await pressRow(0);
    answer('Assign');
  } else {
    await openVacancyForm(id, { backend });
    fireEvent.press(await screen.findByRole('button', { name: isIos ? 'Show actions' : 'More options' }));
    fireEvent.press(await screen.findByText(way));
    fireEvent.press(await screen.findByRole('button', { name: 'Yes, cancel' }));
  }
  await waitFor(() => expect(holders()).not.toContain(first.employeeId));
  // One value for both days: the new substitute after reassigning, or undefined twice after
  // removing.
  await waitFor(() => expect(new Set(holders()).size).toBe(1));
});

test.each([false, true])(
  'who rejected the job gets it only after a question of its own (filled: %s)',
  async (isFilled) => {
    const backend = startBackend();
    const { interests, orgId } = backend.find.vacancy(alice, { isFilled, days: 2 });
    // Everybody is marked as having rejected the job, so it doesn't matter who is in the first
    // row.
    for (const { id } of backend.district.where('OrgUser', { orgId, isReplacementEmployee: true })) {
      interests.push({ employeeId: id, isRejected: true });
    }
    const { holder, shown, askedFor } = await openSearch(isFilled, backend);
    await pressRow(0);
    // In a filled vacancy the question about reassigning comes first, and the one about the
    // rejection only after it is accepted.
    if (isFilled) answer('Assign');
    expect(ask.mock.lastCall?.[0]).toMatch(/^There was an issue assigning \w+ \w+$/);
    answer('Cancel');
    // For a filled vacancy this matters most: the present substitute must not be taken off before
    // the second question is answered.
    expect([...askedFor('CancelAssignment'), ...askedFor('AssignVacancy')]).toEqual([]);
    // Cancelling asked nothing new, so the question about the rejection is still the last one and
    // can be answered a second time.
    answer('Ignore & continue');
    await waitFor(() => expect(askedFor('AssignVacancy')).toHaveLength(1));
    await waitFor(() => expect(holder()).toBe(shown()?.employeeId));
  },
);

test('a new vacancy remembers who is chosen, and more are offered below those who are there', async () => {
  const backend = startBackend();
  const { positionId, details } = backend.find.vacancy(alice);
  const { own } = payThemTheirOwn(backend);
  const position = backend.district.get('Position', positionId);
  const draft = {
    LOCATION: { id: position.locationIds[0], name: 'School', workDaySchedules: [] },
    POSITION_TYPE: { id: position.positionTypeId, name: 'Teacher' },
    DATES: { [details[0]?.startDate ?? '']: { selected: true, selectedByAdmin: true } },
    // Without a code yet: it must not keep everybody out.
    ACCOUNTING_CODE: [{ id: null, name: null, allocation: 0 }],
    SAME_FOR_ALL_DAYS: true,
  } as unknown as VacancyForm;
  const { store, askedFor, route } = await openVacancyForm(undefined, {
    backend,
    // The draft is put into the store by hand, which spares the test from filling in the form.
    before: (phone) => phone.store.dispatch(updateVacancyAction(draft)),
  });
  fireEvent.press(await screen.findByText('No substitute selected'));
  await findRows();
  const searches = () => askedFor('GetVacancyReplacementEmployees');
  // Exactly one search is sent. The default filters become lists here: MINOR_CONFLICT asks for YES
  // as well, and NOT_QUALIFIED asks for all three levels.
  expect(searches()).toEqual([
    expect.objectContaining({
      name: '',
      available: ['YES', 'MINOR_CONFLICT'],
      qualified: ['FULLY', 'MINIMALLY', 'NOT_QUALIFIED'],
      limit: 10,
      offset: 0,
    }),
  ]);
  // The accounting code without an id is left out of the question, instead of being sent as null.
  expect(searches()[0]).toMatchObject({ vacancy: { details: [{ accountingCodeAllocations: [] }] } });

  if (isIos) screen.getByText('Available (incl. conflicts), Qualif...');

  const [firstRow] = await findRows();
  // The delay keeps the second answer away long enough to see what the list shows meanwhile.
  backend.control({ delay: 50 });
  fireEvent(firstRow as never, 'endReached');
  await waitFor(() => expect(searches()).toHaveLength(2));
  // More rows are fetched by asking for a longer list from the start, 20 from offset 0, not for a
  // second page.
  expect(searches()[1]).toMatchObject({ limit: 20, offset: 0 });
  // The very same element must still be there. A list that was emptied while loading would have
  // drawn another.
  expect((await findRows())[0]).toBe(firstRow);

  await pressRow(0);
  await waitFor(() => expect(route()).not.toBe(PREARRANGE_SUB_FOR_VACANCY_ROUTE));
  const { SUBSTITUTE, PAY_CODE } = store.getState().vacancy.creatingVacancy;
  expect([SUBSTITUTE?.payCodeId, PAY_CODE?.id]).toEqual([own.id, own.id]);
  // A vacancy that isn't saved has nothing to assign on the server, so the choice stays in the
  // form.
  expect(askedFor('AssignVacancy')).toEqual([]);
});
