/*
 * Describes for `testWrites` what an administrator decides: approving or commenting on a request,
 * approving a timesheet and verifying a day's work. The records come from the backend's own data,
 * and their ids and dates become the parameters of the page. Success shows in different ways: an
 * approval leads back to the inbox, a comment appears on the page and a verified day loses its
 * button.
 */
import '@shopify/flash-list/jestSetup';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { inside } from '#/core/routes/openInShell';
import {
  ADMIN_APPROVAL,
  ADMIN_APPROVAL_DETAILS,
  ADMIN_APPROVE_TIME_V2,
  ADMIN_TASKS_ROUTE,
  VERIFY_ADMIN_ROUTE,
  VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE,
} from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { alice } from '#testing/people';
import type { Backend } from '#testing/startPhone';
import { button, press, seeText, testWrites } from '#testing/testWrites';

/**
 * Shared by approval and comment. The page gets `isNormalVacancy` along with the id, both from the
 * same request. Once "Approve" is there, the request has loaded and its other fields can be read
 * without waiting.
 */
const openRequest = async (backend: Backend) => {
  const { id, isNormalVacancy } = backend.find.request(alice);
  const page = inside([ADMIN_APPROVAL, ADMIN_APPROVAL_DETAILS], { id, isNormalVacancy });
  const phone = await openPageAs(alice, ADMIN_TASKS_ROUTE, page, { backend });
  await button('Approve');
  return phone;
};

testWrites({
  'a request is approved': {
    operation: 'Approve',
    open: openRequest,
    send: () => press('Approve'),
    // The anchors ask for exactly "Inbox", so a longer text that merely contains the word doesn't
    // count.
    seeDone: () => seeText(/^Inbox$/),
    failed: 'Request not approved',
  },
  'a request is commented on': {
    operation: 'Comment',
    open: async (backend) => {
      const phone = await openRequest(backend);
      fireEvent.changeText(screen.getByLabelText('Comment'), 'Only until noon.');
      return phone;
    },
    send: () => press('Send'),
    seeDone: () => screen.findAllByText('Only until noon.'),
    failed: 'Comment not sent',
    // The same comment object with another text; what it belongs to stays.
    vary: ({ approvalComment }: { approvalComment: object }) => ({
      approvalComment: { ...approvalComment, comment: 'Until one.' },
    }),
  },
  'a timesheet is approved': {
    operation: 'ApproveTimeV2List',
    open: async (backend) => {
      const page = inside([ADMIN_APPROVE_TIME_V2], undefined);
      const phone = await openPageAs(alice, ADMIN_TASKS_ROUTE, page, { backend });
      // Takes the first timesheet whose button mentions "Paid", whoever it belongs to, and waits
      // until it can be approved.
      fireEvent.press((await screen.findAllByRole('button', { name: /Paid/ }))[0] as never);
      await button('Approve');
      return phone;
    },
    send: () => press('Approve'),
    seeDone: () => seeText(/^Inbox$/),
    failed: 'This timesheet is still undecided',
  },
  'a day is verified': {
    operation: 'VerifyVacancyDetail',
    open: async (backend) => {
      // Date and organisation are taken from the day to be verified, so the list that opens is the
      // one that contains it. The label is free text, and no location narrows the list.
      const day = backend.find.dayToVerify(alice);
      const params = { date: day.startDate, dateLabel: 'The day', locationIds: [], orgId: day.orgId };
      const page = inside([VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE], params);
      const phone = await openPageAs(alice, VERIFY_ADMIN_ROUTE, page, { backend });
      // The list is searched by the name of the substitute who worked that day; pressing it
      // reveals the button to verify.
      const { firstName, lastName } = backend.find.substituteOn(day);
      fireEvent.press(await screen.findByText(`${firstName} ${lastName}`));
      return phone;
    },
    send: () => press('Verify'),
    seeDone: () => waitFor(() => expect(screen.queryByRole('button', { name: 'Verify' })).not.toBeOnTheScreen()),
    failed: 'Assignment not verified',
    // Only the remark differs; it is still the same day.
    vary: ({ vacancyDetail }: { vacancyDetail: object }) => ({
      vacancyDetail: { ...vacancyDetail, verifyComments: 'Theirs' },
    }),
  },
});
