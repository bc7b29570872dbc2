/*
 * Opens a vacancy from the report as somebody who holds only the permission to view, and checks
 * that the form appears without a button to save.
 */
import { act, screen } from '@testing-library/react-native';
import { PermissionEnum } from '#/core/api/schema.generated';
import { openAppAs } from '#testing/openAppAs';
import { alice } from '#testing/people';
import type { ReportItem } from './mapDailyReportDetails';
import { onItemPress } from './onItemPress';

test('who may look at vacancies and not save them opens one to read it', async () => {
  const { backend, store } = await openAppAs(alice, { permissions: [PermissionEnum.AbsVacView] });
  await screen.findByText(/^You have/);
  const { id } = backend.find.vacancy(alice);
  act(() => void onItemPress({ id, vacancyId: id, isVacancy: true } as ReportItem, store));
  await screen.findByLabelText('Title');
  // This is checked only after the form's title field has been found: before that, the button
  // would be missing for anybody.
  expect(screen.queryByRole('button', { name: 'Save' })).not.toBeOnTheScreen();
});
