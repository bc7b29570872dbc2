/*
 * Checks that both designs of the clock show the time of the organisation in use, even when the
 * phone has also learnt the time of another.
 */
import { screen } from '@testing-library/react-native';
import { CLOCK_STACK } from '#/core/routes/routeNames';
import { learnSchoolTime } from '#/core/time/schoolTime';
import { openPageAs } from '#testing/openPageAs';
import { tom } from '#testing/people';
import { startBackend } from '#testing/startPhone';

const birchwood = 'Birchwood Community Schools';
const { find } = startBackend();

test.each([
  ['newer', find.member(tom), /^4:40 AM$/],
  ['classic', find.member(find.timeKeeper(birchwood).loginEmail, birchwood), /at 4[: ]40 AM$/],
])(
  'on a phone that is an hour ahead, the %s clock shows the time of its own school',
  async (_, { email, orgId }, time) => {
    // Both events share one sending time, so only the school times differ. The other district
    // comes last: one lead shared by all would show its hour.
    const before = () => {
      const now = new Date().toISOString();
      learnSchoolTime(orgId, now, '2026-03-04T04:40:00');
      learnSchoolTime('another district', now, '2026-03-04T02:40:00');
    };
    await openPageAs(email, CLOCK_STACK, undefined, { before });
    await screen.findByText(time);
  },
);
