/*
 * Plays an administrator's decision on a timesheet from the inbox to the answer, against a
 * simulated backend. Each test opens a sheet through openSheet, which returns the phone's probes
 * together with the backend's own approval record and the number of waiting rows. The tests then
 * press buttons and compare three things: the page shown, the requests sent and the record in the
 * backend. Failures, lost answers and changed data are set up on the backend before the press that
 * meets them.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import {
  ADMIN_APPROVE_TIME_STACK,
  ADMIN_APPROVE_TIME_TIMESHEET_INBOX_SCREEN,
  ADMIN_APPROVE_TIME_TIMESHET_SCREEN,
  ADMIN_TASKS_ROUTE,
} from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { grace } from '#testing/people';
import { startBackend } from '#testing/startPhone';
import { approvalStatus } from '../../../../../backend/rules/approval';

const organisation = 'Birchwood Community Schools';

const findButton = (name: string | RegExp) => screen.findByRole('button', { name });
/**
 * Inbox rows have no fixed name, so they are recognised by the word Paid in their label.
 */
const findRows = () => screen.findAllByRole('button', { name: /Paid/ });

/** Opens the newest sheet of the inbox: those before it can’t be rejected any more. */
async function openSheet(control?: object) {
  const backend = startBackend();
  const inbox = { screen: ADMIN_APPROVE_TIME_STACK, initial: false } as const;
  const phone = await openPageAs(grace, ADMIN_TASKS_ROUTE, inbox, { organisation, backend });
  const rows = await findRows();
  // Set only after the inbox has loaded, so that a failure meets the sheet and not the way to it.
  if (control) backend.control(control);
  fireEvent.press(rows.at(-1) as never);
  await waitFor(() => expect(phone.route()).toBe(ADMIN_APPROVE_TIME_TIMESHET_SCREEN));
  // The ids come from the request the page itself sent, which leads to the backend record of the
  // very sheet that was opened.
  const { employeeId, payPeriodId } = phone.askedFor('GetEmployeeApprovalTimesheet')[0] ?? {};
  const [state] = backend.district.where('ApprovalState', { employeeId, payPeriodId });
  return { ...phone, state, waiting: rows.length };
}

test('a sheet that can’t be read says so, and nothing can be decided', async () => {
  // The failure is used up by the first request: the same query succeeds after 'Try again'.
  await openSheet({ fail: { operation: 'GetEmployeeApprovalTimesheet', text: 'Closed for the night.' } });
  await screen.findByText('Closed for the night.');
  expect(screen.queryByRole('button', { name: 'Approve' })).not.toBeOnTheScreen();
  fireEvent.press(screen.getByText('Try again'));
  expect(await findButton('Approve')).toBeEnabled();
});

// In the third row the backend carries out the approval but its answer gets lost. The outcome must
// be the same as with an answer.
test.each([
  ['Approve', 'APPROVED', undefined],
  ['Reject', 'DENIED', undefined],
  ['Approve', 'APPROVED', { operation: 'Approve' }],
])(
  '"%s" gives %s once and takes the sheet out of the inbox, also with the answer lost: %j',
  async (name, status, lose) => {
    const { state, waiting, backend, route, askedFor, banners } = await openSheet();
    const button = await findButton(name);
    if (lose) backend.control({ lose });
    // Both presses share one act, so React doesn't render between them. A button that is merely
    // disabled by the next render would let the second press through.
    act(() => {
      fireEvent.press(button);
      fireEvent.press(button);
    });
    await waitFor(() => expect(route()).toBe(ADMIN_APPROVE_TIME_TIMESHEET_INBOX_SCREEN));
    expect(await findRows()).toHaveLength(waiting - 1);
    expect(approvalStatus(state)).toBe(status);
    // Requests of both kinds are joined, so this proves one request in all, and none of the
    // opposite kind.
    expect([...askedFor('Approve'), ...askedFor('Deny')]).toEqual([{ approvalState: { approvalStateId: state.id } }]);
    expect(banners).toEqual([]);
  },
);

// After a refusal the sheet stays open with its button enabled, so the administrator can try
// again.
test('a refused decision keeps the page and says why', async () => {
  const { backend, route, banners } = await openSheet();
  backend.control({ fail: { operation: 'Approve', text: 'This pay period is closed.' } });
  fireEvent.press(await findButton('Approve'));
  await waitFor(() => expect(banners).toEqual([['error', 'This pay period is closed.', '']]));
  expect(route()).toBe(ADMIN_APPROVE_TIME_TIMESHET_SCREEN);
  expect(await findButton('Approve')).toBeEnabled();
});

test('hours that were corrected while the page was open are shown before they are approved', async () => {
  const { backend, state, askedFor, banners } = await openSheet();
  const approve = await findButton('Approve');
  const [entry] = backend.district.where('TimeSheetEntry', { timeSheetId: state.timeSheetId });
  // Changes the entry in the backend only; the open page still shows the old end when the button
  // is pressed.
  backend.district.change(entry, { end: `${entry.startDate}T23:45:00` });
  fireEvent.press(approve);
  await waitFor(() => expect(banners).toEqual([['error', expect.stringMatching(/^This has changed/), '']]));
  // The refused press has also brought the new hours onto the page, where they can be read before
  // the next try.
  screen.getByText(/ - 11:45 PM Break: /);
  expect(askedFor('Approve')).toEqual([]);
});

test('what came in after the submission is not decided, and a missing clock-out doesn’t hide the clock-in', async () => {
  const { backend, state, waiting } = await openSheet();
  await findButton('Approve');
  const cards = screen.getAllByText(/Break: /).length;
  // Two different entries are altered: the first leaves the submission and must lose its card, the
  // second stays but has no end.
  const [late, open] = backend.district.where('TimeSheetEntry', { timeSheetId: state.timeSheetId });
  late.isUnsubmitted = true;
  open.end = null;
  fireEvent.press(screen.getByText('Back'));
  const rows = await findRows();
  // The sheet still waits for a decision, since the rest of its entries belong to the approval.
  expect(rows).toHaveLength(waiting);
  fireEvent.press(rows.at(-1) as never);
  await findButton('Approve');
  expect(screen.getAllByText(/Break: /).length).toBe(cards - 1);
  // The card has three spaces before 'Break'; text matching folds them into one.
  screen.getByText(/^\d\d:\d\d AM - -- Break: /);
});
