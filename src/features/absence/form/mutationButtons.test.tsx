/*
 * Opens a denied absence under three combinations of permission and lock, and checks the name and
 * the disabled state of its save button.
 */
import { screen } from '@testing-library/react-native';
import { PermissionEnum } from '#/core/api/schema.generated';
import { openAbsenceForm } from '#testing/openAbsenceForm';
import { tom } from '#testing/people';
import { startBackend } from '#testing/startPhone';

const { AbsVacSave, AbsVacView } = PermissionEnum;

test.each([
  ['can be sent again by who may save it', [AbsVacView, AbsVacSave], false, 'Resubmit'],
  ['can’t by who may only look', [AbsVacView], false, 'Save changes'],
  ['can’t once its days are closed', [AbsVacView, AbsVacSave], true, 'Save changes'],
])('a denied absence %s', async (_, permissions, lockedForExtracts, label) => {
  const backend = startBackend();
  const absence = backend.find.absence(tom, { isDenied: true });
  // The lock has to be on the days before the form opens, as the form starts from this backend.
  for (const detail of absence.details) Object.assign(detail, { lockedForExtracts });
  await openAbsenceForm(absence.id, { backend, permissions });
  // Fits both labels, so a wrong one fails in the comparison and not in the search.
  const button = await screen.findByRole('button', { name: /^(Resubmit|Save changes)$/ });
  expect(button).toHaveAccessibleName(label);
  expect(button.props.accessibilityState?.disabled ?? false).toBe(label !== 'Resubmit');
});
