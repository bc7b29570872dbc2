/*
 * Opens saved absences of one teacher from a prepared backend, and checks what the form keeps or
 * forbids for days that exist already. The tests change and read the backend's own records, so
 * what is set before opening is what the form gets.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openAbsenceForm } from '#testing/openAbsenceForm';
import { tom } from '#testing/people';
import { startBackend } from '#testing/startPhone';
import { pressWhenOpen as press } from '#testing/testWrites';

test('a day keeps a reason that is no longer offered, and its name', async () => {
  const backend = startBackend();
  const { id: employeeId, orgId } = backend.find.member(tom);
  const [{ id: reasonId }] = backend.district.where('AbsenceReason', { orgId, name: 'Bereavement leave' });
  const absence = backend.district
    .where('Absence', { employeeId })
    .find(({ details }) => details[0].reasonUsages[0].absenceReasonId === reasonId);
  await openAbsenceForm(absence.id, { backend });
  await screen.findByText('Bereavement leave');
  await press(/^Time/);
  fireEvent.press(await screen.findByRole('radio', { name: /^Half Day AM/ }));
  await press('Save changes');
  // `absence` is the backend's live record, so its new day part also tells that the save has
  // arrived.
  await waitFor(() => expect(absence.details[0].dayPartId).toBe('HALF_DAY_MORNING'));
  expect(absence.details[0].reasonUsages).toMatchObject([{ absenceReasonId: reasonId }]);
});

test('the calendar of an approved absence says that its teacher can change no day', async () => {
  const backend = startBackend();
  const absence = backend.find.absence(tom);
  // The approved state is told by its two decisions, not by a name or an id.
  const isApproved = ({ decisions }: { decisions: unknown[] }) => decisions.length === 2;
  absence.approvalStateId = backend.district.all('ApprovalState').find(isApproved).id;
  await openAbsenceForm(absence.id, { backend });
  await press(/^Date/);
  // `getAllByRole` doesn't wait, so the calendar must be there first.
  await screen.findByRole('button', { name: /, March 5, Closed$/ });
  for (const day of screen.getAllByRole('button', { name: /, March \d+/ })) expect(day).toBeDisabled();
});
