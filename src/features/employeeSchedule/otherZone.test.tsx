/*
 * Checks whether an absence can still be taken back when the phone's time zone isn't the school's.
 * Each case leaves Tom one absence, moves it to today at the given time, shifts the phone by an
 * hour and opens the schedule, where an actions button stands for the right to cancel. The data
 * and the phone are set before the page opens.
 */
import { screen } from '@testing-library/react-native';
import { PermissionEnum } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { EMPLOYEE_SCHEDULE_ROUTE } from '#/core/routes/routeNames';
import { movePhone } from '#testing/movePhone';
import { openPageAs } from '#testing/openPageAs';
import { tom } from '#testing/people';
import { startBackend } from '#testing/startPhone';

const { AbsVacView, AbsVacSave, AbsVacDelete, AbsVacDeleteAssigned } = PermissionEnum;

// The time zone is learnt from the moment that is nearest to now: the later case's start is the nearer one.
test.each([
  ['an hour ahead of the school’s can take back an absence in the hour before it begins', 1, '05:10', true],
  ['an hour behind the school’s can’t take back an absence that has begun', -1, '06:20', false],
])('who has a phone that is %s', async (_, hours, start, canCancel) => {
  const backend = startBackend();
  const { district, find } = backend;
  const absence = find.absence(tom);
  // The buttons are counted on the whole screen, so one of another absence would blur the result.
  for (const other of district.where('Absence', { employeeId: absence.employeeId })) {
    if (other !== absence) district.remove('Absence', other.id);
  }
  const [vacancy] = district.where('Vacancy', { absenceId: absence.id });
  for (const { details } of [absence, vacancy]) {
    const [startDate, endDate] = [district.today, district.today];
    // With a start of 05:10 this gives today's date followed by T05:10:00, which names no zone.
    for (const day of details) Object.assign(day, { startDate, endDate, startTimeLocal: `${startDate}T${start}:00` });
  }
  movePhone(backend, hours);
  const permissions = [AbsVacView, AbsVacSave, AbsVacDelete, AbsVacDeleteAssigned];
  await openPageAs(tom, EMPLOYEE_SCHEDULE_ROUTE, undefined, { backend, permissions });
  // The query below doesn't wait: without this, the case that expects no button would pass on a
  // page still empty.
  await screen.findByText(new RegExp(`#${absence.id}$`));
  const actions = screen.queryAllByRole('button', { name: isIos ? 'Show actions' : 'More options' });
  expect(actions.length > 0).toBe(canCancel);
});
