/*
 * Checks that a failed query behind the balances page offers a retry instead of claiming that
 * there are no records.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { EMPLOYEE_PTO_BALANCES_STACK } from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { tom } from '#testing/people';

test.each(['GetCurrentSchoolYear', 'GetAbsenceReasonBalances'])(
  'without an answer to %s nobody has no balances',
  async (operation) => {
    const { backend } = await openPageAs(tom, EMPLOYEE_PTO_BALANCES_STACK, undefined, {
      control: { fail: { operation, isLasting: true } },
    });
    await screen.findByText('Try again');
    expect(screen.queryByText('No records')).not.toBeOnTheScreen();
    // The failure is lasting, so the retry would fail too if it weren't lifted first.
    backend.control({ fail: null });
    fireEvent.press(screen.getByText('Try again'));
    // 10 days less 1 used and 3.5 planned leaves 5.5.
    await screen.findByLabelText(/^Sick leave \(10 Days\), Used 1, Planned 3.5, Remaining 5.5$/);
  },
);
