/*
 * Opens an absence form against the test backend and changes the data behind it while the app is
 * in the background, to check that the form catches up on return.
 */
import { act, screen } from '@testing-library/react-native';
import { userChangedRole } from '#/core/store/userChangedRole';
import { fullName } from '#/core/utils/fullName';
import { openAbsenceForm } from '#testing/openAbsenceForm';
import { sara, tom } from '#testing/people';
import { startBackend } from '#testing/startPhone';
import { assign } from '../../../../../backend/rules/jobs';

test('who returns to an open absence sees the substitute who has taken the job meanwhile', async () => {
  const backend = startBackend();
  const { district, find } = backend;
  const absence = find.absence(tom);
  const [vacancy] = district.where('Vacancy', { absenceId: absence.id });
  for (const day of vacancy.details) day.assignmentId = null;

  // The days were emptied before the form opens, so 'Unfilled' proves that the first answer is on
  // screen. Waiting for it keeps the assignment from slipping into that answer.
  const { changeAppState, store } = await openAbsenceForm(absence.id, { backend });
  await screen.findByText('Unfilled');
  act(() => changeAppState('background'));
  const [substitute] = district.where('OrgUser', { email: sara, orgId: vacancy.orgId });
  assign(district, vacancy, vacancy.details, substitute);
  act(() => changeAppState('active'));
  await screen.findByText(new RegExp(fullName(substitute)));
  act(() => void store.dispatch(userChangedRole()));
});
