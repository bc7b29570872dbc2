/*
 * Drives the pages of an absence's vacancy through the whole app against a backend in the same
 * process. The helpers press by accessible name, and openShift walks from the absence through its
 * position to a shift that has a substitute. The tests then cover clashing times, split costs, the
 * search for substitutes, and changes that a colleague makes while a page is open. Several read or
 * change the backend's records directly, so they depend on those records and the screen being
 * compared in the right order.
 */
import '@shopify/flash-list/jestSetup';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { format } from 'date-fns';
import { isIos } from '#/core/platform';
import { inside } from '#/core/routes/openInShell';
import { ABSENCE_CREATE_EDIT_FORM_ROUTE, ADMIN_ADD_ROUTE, CREATE_ABSENCE_FORM_ROUTE } from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { alice } from '#testing/people';
import { startBackend } from '#testing/startPhone';
import { ask } from '../../../../backend/ask';

const button = (name: RegExp) => screen.getByRole('button', { name });
const press = async (name: RegExp) => fireEvent.press(await screen.findByRole('button', { name }));
/**
 * Waits until the radio buttons are gone, so that the next press meets the page beneath and not
 * the list that is still closing.
 */
const choose = async (name: string) => {
  fireEvent.press(await screen.findByRole('radio', { name }));
  await waitFor(() => expect(screen.queryByRole('radio')).not.toBeOnTheScreen());
};

/**
 * On iOS the form lies one navigator deeper, so the way to it has an additional route; the
 * parameters are the same on both platforms.
 */
const openAbsence = (backend: ReturnType<typeof startBackend>, editingAbsence: string) =>
  openPageAs(
    alice,
    ADMIN_ADD_ROUTE,
    isIos
      ? inside([CREATE_ABSENCE_FORM_ROUTE, ABSENCE_CREATE_EDIT_FORM_ROUTE], { editingAbsence })
      : inside([ABSENCE_CREATE_EDIT_FORM_ROUTE], { editingAbsence }),
    { backend },
  );

/** Opens the first shift of an absence that is to come and whose substitute is found. */
async function openShift() {
  const backend = startBackend();
  const { district } = backend;
  const { orgId } = backend.find.member(alice);
  // Looks for an absence with exactly one shift, because the tests count the rows and expect one
  // before a shift is added and two after. A start after today keeps the shift one that is still
  // to come.
  const vacancy = district
    .where('Vacancy', { orgId })
    .find(
      ({ absenceId, details }) =>
        absenceId && details.length === 1 && details[0]?.assignmentId && details[0].startDate > district.today,
    );
  if (!vacancy) throw new Error('The district has no such absence');
  const phone = await openAbsence(backend, vacancy.absenceId);
  const { title } = district.get('Position', vacancy.positionId);
  // The s flag lets the dot match line breaks too, as the accessible name of the row may go on
  // over several lines after the title.
  await press(new RegExp(`^${title}.*`, 's'));
  await press(/[AP]M - .*[AP]M/);
  await screen.findByText('Assigned sub');
  return { ...phone, vacancy };
}

test('a shift that was added clashes with its twin until its times are changed', async () => {
  await openShift();
  await press(/^Add a shift to this day/);
  await waitFor(() => expect(screen.queryAllByRole('button', { name: /[AP]M - .*[AP]M/ }).length).toBe(2));
  // Index 1 is the second row of the day, the one that was just added with the same times as the
  // first.
  fireEvent.press(screen.getAllByRole('button', { name: /[AP]M - .*[AP]M/ })[1] as never);
  await screen.findByText(/^Times conflict with detail from/);
  // Until the change is saved, nobody can be given the shift, or lose it.
  expect(button(/sub for this shift|^Assigned sub/)).toBeDisabled();
  await press(/^Remove this shift/);
  // Back on the vacancy's page only one row with times is left, so the removal took one of the
  // twins and not both.
  await waitFor(() => expect(screen.queryAllByRole('button', { name: /[AP]M - .*[AP]M/ }).length).toBe(1));
});

test('the costs of a shift are split among codes that make a hundred percent', async () => {
  await openShift();
  await press(/^Accounting code/);
  // Switching to several codes starts with no allocation, which is why the sum is complained about
  // at once and the page then shows 0%.
  await choose('Multiple');
  await screen.findByText('Allocations do not sum to 100%');
  await press(/^Accounting code/);
  await screen.findByText('0%');
  // The index finds the amount field that this round has added: 33.3 goes into field 0 and 66.7
  // into field 1, which makes 100. Both rounds choose the same code, so one code may be used
  // twice.
  for (const [index, amount] of ['33.3', '66.7'].entries()) {
    fireEvent.press(screen.getByText('Add'));
    fireEvent.press(await screen.findByText('Select code...'));
    await choose('100 General fund');
    fireEvent.changeText(screen.getAllByLabelText(/^Amount for/)[index] as never, amount);
  }
  await screen.findByText('100%');
  await press(/Back/);
  await screen.findByText('Accounting code');
  expect(screen.queryByText(/Allocations/)).not.toBeOnTheScreen();
});

test('only others are offered for a shift, and a name is searched once it is typed', async () => {
  const { askedFor, vacancy } = await openShift();
  const [shift] = vacancy.details;
  await press(/^Assigned sub/);
  await press(/^Reason/);
  await choose('Illness');
  await press(/^Done/);
  await screen.findByText('Unassign');
  await screen.findAllByText('Qualified');
  // The three texts follow each other without a pause. Two requests in all, the list's first one
  // and one for "Foster", show that "F" and "Fo" were never asked for.
  for (const text of ['F', 'Fo', 'Foster']) fireEvent.changeText(screen.getByRole('searchbox'), text);
  await waitFor(() => expect(askedFor('GetAbsenceSubstituteOptions')).toHaveLength(2));
  const [first, second] = askedFor('GetAbsenceSubstituteOptions');
  expect(first).toMatchObject({
    vacancyId: vacancy.id,
    vacancyDetailIds: [shift?.id],
    locationIds: [shift?.locationId],
    qualified: ['FULLY', 'MINIMALLY'],
    available: ['YES', 'MINOR_CONFLICT'],
  });
  expect(second).toMatchObject({ vacancyId: vacancy.id, name: 'Foster' });
  // A search by name drops the filter for qualification that the first request had, so people
  // outside it can be found as well.
  expect(second).not.toHaveProperty('qualified');
  await act(async () => {});
});

test('whoever a colleague has assigned meanwhile loses the shift only after a question of its own', async () => {
  const { backend, askedFor, banners, vacancy } = await openShift();
  const [shift] = vacancy.details;
  await press(/^Assigned sub/);
  await press(/^Reason/);
  await choose('Illness');
  await press(/^Done/);
  // Both people are picked from the list before the colleague acts, so the presses below come from
  // a list that knows nothing of the change.
  const [first, second] = await screen.findAllByRole('button', { name: /Qualified/ });
  const { district } = backend;
  const replace = `mutation ($old: CancelVacancyAssignmentInput!, $new: CreateVacancyAssignmentInput!) {
    assignment { cancelAssignment(cancelRequest: $old) { id } }
    vacancy { assignVacancy(vacancyAssignment: $new) { id } }
  }`;
  // The version is read right before the cancellation that has to name it.
  const { rowVersion } = district.get('Assignment', shift?.assignmentId);
  const others = district.where('OrgUser', { orgId: vacancy.orgId, isReplacementEmployee: true });
  await ask(backend, { loginEmail: alice }, replace, {
    old: { assignmentId: shift?.assignmentId, rowVersion },
    new: { orgId: vacancy.orgId, vacancyId: vacancy.id, employeeId: others.at(-1).id, vacancyDetailIds: [shift?.id] },
  });
  // Read after the colleague's swap, so the comparison at the end notices if the presses change
  // the assignment once more.
  const theirs = shift?.assignmentId;

  // The first press ends in a warning only. After the second the assignment is opened again and
  // asks for its cancellation information, and up to there the phone has created no assignment.
  fireEvent.press(first as never);
  await waitFor(() => expect(banners).toHaveLength(1));
  fireEvent.press(second as never);
  await press(/^Assigned sub/);
  await screen.findByText('Cancellation information');
  expect(shift?.assignmentId).toBe(theirs);
  expect(banners.at(-1)).toEqual(['warn', 'Somebody else has been assigned meanwhile', '']);
  expect(askedFor('CreateAbsenceVacancyAssignment')).toEqual([]);
});

test.each(['day', 'vacancy'])(
  'the page of a %s that a colleague takes out meanwhile closes by itself',
  async (opened) => {
    const backend = startBackend();
    const { district } = backend;
    const { orgId } = backend.find.member(alice);
    // Needs a vacancy that began before today and has a later day still ahead. With a single shift
    // others is empty, the comparison with undefined is false, and the vacancy is passed over.
    const vacancy = district.where('Vacancy', { orgId }).find(({ absenceId, details: [first, ...others] }) => {
      const isUnderWay = first && first.startDate < district.today && others.at(-1)?.startDate > district.today;
      return absenceId && isUnderWay;
    });
    const absence = district.get('Absence', vacancy?.absenceId);
    const { client } = await openAbsence(backend, absence.id);
    const last = absence.details.at(-1);
    const { title } = district.get('Position', vacancy?.positionId);
    await press(opened === 'day' ? new RegExp(format(last.startDate, 'EEE, MMM d')) : new RegExp(`^${title}.*`, 's'));
    // The "Date" button belongs to the form of the absence. Its absence proves that the inner page
    // is open, and its return at the end that this page has closed.
    await waitFor(() => expect(screen.queryByRole('button', { name: /^Date/ })).not.toBeOnTheScreen());
    if (opened === 'vacancy') district.remove('Vacancy', vacancy?.id);
    // The last day goes in both cases, but only the "vacancy" case also removes the vacancy
    // itself. The phone learns of it through the refetch below and not by a press.
    district.change(absence, { details: absence.details.slice(0, -1) });
    await act(() => client.refetchQueries({ include: ['GetAbsence'] }));
    await screen.findByRole('button', { name: /^Date/ });
  },
);
