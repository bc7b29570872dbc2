/*
 * Checks the list of an administrator's tasks: which rows a set of permissions gives, where
 * "Approve time" leads in each of two organisations, and that a page opened from outside still has
 * the list beneath it. Each test opens the app at the tasks' route as a given person and looks at
 * the screen or at the navigation state.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { PermissionEnum } from '#/core/api/schema.generated';
import { navigationRef } from '#/core/routes/navigationRef';
import {
  ADMIN_TASKS_ROUTE,
  VERIFY_ADMIN_ROUTE,
  VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE,
} from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { alice, grace } from '#testing/people';

// The page that a row opens loads on by itself.
const { AbsVacVerify, AbsVacView, TimeEntryView } = PermissionEnum;

test.each([
  [[AbsVacView], ['Approve absences']],
  [
    [AbsVacView, AbsVacVerify, TimeEntryView],
    ['Approve absences', 'Verify sub assignments', 'Approve time'],
  ],
])('whoever may %s has the tasks %s', async (permissions, tasks) => {
  await openPageAs(alice, ADMIN_TASKS_ROUTE, undefined, { permissions });
  await screen.findByText('Approve absences');
  for (const task of tasks) screen.getByText(task);
  // The count catches rows that should not be there: with AbsVacView alone a second button would
  // fail the test.
  expect(screen.getAllByRole('button').length).toBe(tasks.length);
});

test.each([
  ['Cedar Valley School District', 'ADMIN_APPROVE_TIME_V2'],
  ['Birchwood Community Schools', 'ADMIN_APPROVE_TIME'],
])('time is approved as %s keeps it', async (organisation, route) => {
  await openPageAs(grace, ADMIN_TASKS_ROUTE, undefined, { organisation });
  fireEvent.press(await screen.findByText('Approve time'));
  // Searches the whole state as text, so the depth of the route doesn't matter. The closing quote
  // keeps ADMIN_APPROVE_TIME from also matching ADMIN_APPROVE_TIME_V2.
  await waitFor(() => expect(JSON.stringify(navigationRef.getRootState())).toContain(`"name":"${route}"`));
});

test('a page that is opened inside a task has all tasks beneath it', async () => {
  const params = { date: '2026-03-03', dateLabel: 'Tue, Mar 3', locationIds: [], orgId: '1' };
  // With initial set to false on both levels, each navigator puts its first page beneath the one
  // asked for. That is why Back works twice: to the verification page, then to the tasks.
  const { route } = await openPageAs(alice, ADMIN_TASKS_ROUTE, {
    screen: VERIFY_ADMIN_ROUTE,
    params: { screen: VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE, params, initial: false },
    initial: false,
  });
  await screen.findByText('Tue, Mar 3');
  expect(route()).toBe(VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE);
  fireEvent.press(screen.getByText('Back'));
  await screen.findByText(/^Verify Substitute/);
  fireEvent.press(screen.getByText('Back'));
  await screen.findByText('Approve absences');
});
