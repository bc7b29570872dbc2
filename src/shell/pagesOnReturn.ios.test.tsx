/*
 * Opens a page as a person who may see it, sends the app to the background and back, and checks
 * which operations are requested on return. Each case names the one operation that is expected.
 */
import '@shopify/flash-list/jestSetup';
import { act, screen, waitFor } from '@testing-library/react-native';
import {
  ADMIN_EMPLOYEE_CHECK_IN_ROUTE,
  ADMIN_PEOPLE_ROUTE_ADMIN,
  AVAILABILITY_ROUTE,
  BULLETIN_BOARD_SUB,
  EMPLOYEE_PTO_BALANCES_STACK,
  EMPLOYEE_SCHEDULE_ROUTE,
  EMPLOYEE_TIMESHEETS_V2,
  NOTIFICATIONS_ROUTE_SUB,
  SCHEDULE_ROUTE,
  VERIFY_ADMIN_ROUTE,
} from '#/core/routes/routeNames';
import { nextFrame } from '#/core/utils/nextFrame';
import { openPageAs } from '#testing/openPageAs';
import { alice, sara, tom } from '#testing/people';

// Lists draw more rows by themselves.
test.each([
  [SCHEDULE_ROUTE, sara, 'GetMobileEmployeeSchedulePageInfo'],
  [AVAILABILITY_ROUTE, sara, 'GetAvailableAndUnavailableTime'],
  [BULLETIN_BOARD_SUB, sara, 'GetPostsForUser'],
  [NOTIFICATIONS_ROUTE_SUB, sara, 'GetNotifications'],
  [EMPLOYEE_SCHEDULE_ROUTE, tom, 'GetEmployeeAbsenceSchedule'],
  [EMPLOYEE_PTO_BALANCES_STACK, tom, 'GetAbsenceReasonBalances'],
  [EMPLOYEE_TIMESHEETS_V2, tom, 'GetPagedTimeSheetList'],
  [VERIFY_ADMIN_ROUTE, alice, 'GetJointAssignmentCount'],
  [ADMIN_EMPLOYEE_CHECK_IN_ROUTE, alice, 'GetPagedCheckInReport'],
  [ADMIN_PEOPLE_ROUTE_ADMIN, alice, 'GetAllPeopleForOrg'],
] as const)(
  'after a visit to another app "%s" asks for what may have changed, and for no more',
  async (page, person, operation) => {
    const { asked, askedFor, changeAppState } = await openPageAs(person, page);
    await waitFor(() => expect(askedFor(operation)).not.toHaveLength(0));
    // The first load has to be over, or a late request of its own would be counted as one made on
    // return.
    await waitFor(() => expect(screen.queryAllByTestId('loading_indicator').length).toBe(0));
    // Empties the array in place, because the recording goes on in this same array.
    asked.length = 0;
    // Each change has its own act, so the page has handled the background before it becomes active
    // again.
    act(() => changeAppState('background'));
    act(() => changeAppState('active'));
    await act(nextFrame);
    // Compares the whole list: a second operation fails the case, and so does the same one sent
    // twice.
    expect(asked.map(({ operationName }) => operationName)).toEqual([operation]);
  },
);
