/*
 * Checks that paging the calendar into another school year and back shows the days already loaded,
 * even with the server out of reach. Two neighbouring school years go into the store first, so
 * that paging forward sends a second query; only then is the backend cut off.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { SchoolYear } from '#/core/organisation/SchoolYear';
import { SCHEDULE_ROUTE } from '#/core/routes/routeNames';
import { setSchoolYearsAction } from '#/core/store/actions';
import { openPageAs } from '#testing/openPageAs';
import { sara } from '#testing/people';

const schoolYear = (startDate: string, endDate: string): SchoolYear => ({
  id: startDate,
  startDate,
  endDate,
  isCurrentSchoolYear: startDate === '2025-07-01',
  earliestDateForAbsenceEntry: startDate,
});
const schoolYears = [schoolYear('2025-07-01', '2026-06-30'), schoolYear('2026-07-01', '2027-06-30')];

const turn = (direction: 'Previous' | 'Next') => {
  for (let month = 0; month < 4; month++) fireEvent.press(screen.getByLabelText(`${direction} month`));
};

// An answer that comes while nothing is pressed draws the page.
test('a school year that was seen is there at once when the calendar is paged back to it, also offline', async () => {
  const { backend, askedFor } = await openPageAs(sara, SCHEDULE_ROUTE, undefined, {
    before: ({ store }) => store.dispatch(setSchoolYearsAction(schoolYears)),
  });
  const today = `#C${backend.find.assignment(sara, { isToday: true }).id}`;
  await screen.findByText(today);
  turn('Next');
  // Four presses lead from March to July, past 30 June and so into the second school year.
  screen.getByText('July');
  await waitFor(() => expect(askedFor('GetMobileEmployeeSchedulePageInfo')).toHaveLength(2));
  backend.control({ gone: true });
  turn('Previous');
  // Looked up without waiting: the day has to be there before any new answer.
  screen.getByText(today);
  await screen.findByText('This may be out of date');
  screen.getByText(today);
});
