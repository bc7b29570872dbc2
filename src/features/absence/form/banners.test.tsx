import { screen, within } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { isIos } from '#/core/platform';
import { inside } from '#/core/routes/openInShell';
import {
  EMPLOYEE_ABSENCE_MAIN_ROUTE,
  EMPLOYEE_ABSENCE_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_ROUTE,
} from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { tom } from '#testing/people';
import { startBackend } from '#testing/startPhone';

test('with large text, a long notice leaves the form its room', async () => {
  const backend = startBackend();
  const absence = backend.find.absence(tom);
  absence.details[0].affectedByEventLogIds = ['1'];
  const params = { editingAbsence: absence.id };
  const form = isIos
    ? ([EMPLOYEE_CREATE_ABSENCE_ROUTE, EMPLOYEE_ABSENCE_MAIN_ROUTE] as const)
    : ([EMPLOYEE_ABSENCE_MAIN_ROUTE] as const);
  await openPageAs(tom, EMPLOYEE_ABSENCE_ROUTE, inside(form, params), { backend });
  await screen.findByText(/have been updated after this absence was created/);
  const scrolled = within(screen.UNSAFE_getByType(ScrollView));
  expect(scrolled.getByText(/have been updated after this absence was created/)).toBeTruthy();
});
