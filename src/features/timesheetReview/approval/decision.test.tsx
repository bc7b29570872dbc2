/*
 * Drives the timesheet approval page from a press on a button to the requests that reach a test
 * backend. openSheet starts the backend, waits for the inbox, picks the approval state of the
 * February period and opens its sheet; the tests then change the backend's records or make
 * requests fail or lose their answers. Most of what is checked is that a decision or comment takes
 * effect once, and that the page tells the truth when the outcome is unclear. Trouble has to be
 * set up after the page has read what the test needs, or it would hit an earlier request.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { isIos } from '#/core/platform';
import { goBack, navigate } from '#/core/routes/navigationRef';
import {
  ADMIN_APPROVE_TIME_V2,
  ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN,
  ADMIN_APPROVE_TIME_V2_INBOX_SCREEN,
  ADMIN_TASKS_ROUTE,
} from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { alice } from '#testing/people';
import { startBackend } from '#testing/startPhone';
import { troubleFrom } from '#testing/troubleFrom';
import { approvalStatus } from '../../../../backend/rules/approval';

const findButton = (name: string | RegExp) => screen.findByRole('button', { name });

/** Opens a timesheet of February, which can still be rejected on March 4. */
async function openSheet(control?: object) {
  // Answers with the phone's helpers, the approval state as the backend holds it, and two ways to
  // open the sheet. Since state is the backend's own record, tests can read the outcome from it
  // after a press.
  const backend = startBackend();
  // On iOS the page lies inside the tasks route; initial: false keeps that navigator's first
  // screen beneath it, so there is something to go back to.
  const phone = await (isIos
    ? openPageAs(alice, ADMIN_TASKS_ROUTE, { screen: ADMIN_APPROVE_TIME_V2, initial: false }, { backend })
    : openPageAs(alice, ADMIN_APPROVE_TIME_V2, undefined, { backend }));
  // The buttons with "Paid" belong to the inbox. Waiting for them means that the inbox has loaded
  // before any trouble begins.
  await screen.findAllByRole('button', { name: /Paid/ });
  const { district } = backend;
  const state = district
    .where('ApprovalState', { orgId: phone.store.getState().user.selectedOrgUser?.orgId })
    .find(
      ({ payPeriodId }: { payPeriodId?: string }) => district.get('PayPeriod', payPeriodId)?.endDate === '2026-02-28',
    );
  // Set after the inbox has loaded and before the sheet is opened, so the trouble meets the
  // reading of the sheet.
  if (control) backend.control(control);
  const { orgId, employeeId, payPeriodId, id } = state;
  const open = () =>
    act(() => navigate(ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN, { orgId, employeeId, payPeriodId, approvalStateIds: [id] }));
  open();
  // Goes by way of the inbox so that the sheet is read anew and shows what the test has changed in
  // the backend.
  const openAgain = () => {
    act(() => navigate(ADMIN_APPROVE_TIME_V2_INBOX_SCREEN));
    open();
  };
  return { ...phone, state, open, openAgain };
}

test('a sheet that can’t be read says so, and nothing can be decided', async () => {
  await openSheet({ fail: { operation: 'GetEmployeeApprovalTimesheetV2', text: 'Closed for the night.' } });
  await screen.findByText('Closed for the night.');
  expect(screen.queryByRole('button', { name: 'Approve' })).not.toBeOnTheScreen();
  // The failure was not marked as lasting, so the second reading succeeds and the buttons appear.
  fireEvent.press(screen.getByText('Try again'));
  expect(await findButton('Approve')).toBeEnabled();
});

test('an approval that is not there any more can’t be decided', async () => {
  const { state, backend, openAgain } = await openSheet();
  await findButton('Approve');
  // Cuts the sheet's link to its approval. The page then finds no state to decide on, which bars
  // both buttons.
  backend.district.get('TimeSheet', state.timeSheetId).approvalStateId = null;
  openAgain();
  expect(await findButton('Approve')).toBeDisabled();
  expect(await findButton('Reject')).toBeDisabled();
});

test.each([
  ['Approve', 'APPROVED', undefined],
  ['Reject', 'DENIED', undefined],
  ['Approve', 'APPROVED', { operation: 'ApproveTimeV2List' }],
])(
  'a sheet without hours is decided, too: "%s" gives %s once, with the answer lost: %j',
  async (name, status, lose) => {
    const { state, backend, openAgain, route, askedFor, banners } = await openSheet();
    const { district } = backend;
    // With its entries gone the sheet takes the path of readEmptySheet, where the state comes from
    // the route's ids and the sheet's status.
    for (const { id } of district.where('TimeSheetEntry', { timeSheetId: state.timeSheetId })) {
      district.remove('TimeSheetEntry', id);
    }
    openAgain();
    const button = await findButton(name);
    if (lose) backend.control({ lose });
    fireEvent.press(button);
    await waitFor(() => expect(route()).toBe(ADMIN_APPROVE_TIME_V2_INBOX_SCREEN));
    expect(approvalStatus(state)).toBe(status);
    // Counts approvals and rejections together, so a repeated request would show, and so would one
    // of the wrong kind.
    expect([...askedFor('ApproveTimeV2List'), ...askedFor('DenyTimeV2List')]).toHaveLength(1);
    expect(banners).toEqual([]);
  },
);

test.each([
  ['Approve', 'APPROVED', undefined],
  ['Reject', 'DENIED', undefined],
  ['Approve', 'APPROVED', { operation: 'ApproveTimeV2List' }],
  ['Reject', 'DENIED', { operation: 'DenyTimeV2List', asPage: true }],
])('"%s" gives %s once, also with the answer lost: %j', async (name, status, lose) => {
  const { state, backend, route, askedFor, banners } = await openSheet();
  const button = await findButton(name);
  if (lose) backend.control({ lose });
  // Both presses fall within one act, before the buttons can be drawn as disabled. Something other
  // than the disabled button has to stop the second.
  act(() => {
    fireEvent.press(button);
    fireEvent.press(button);
  });
  await waitFor(() => expect(route()).toBe(ADMIN_APPROVE_TIME_V2_INBOX_SCREEN));
  expect(approvalStatus(state)).toBe(status);
  // With a lost answer the list still holds one request: the page finds the decision by reading
  // the sheet, not by sending again.
  expect([...askedFor('ApproveTimeV2List'), ...askedFor('DenyTimeV2List')]).toEqual([
    { approvalStateUpdateInput: [{ approvalStateId: state.id }] },
  ]);
  expect(banners).toEqual([]);
});

test('a decision that nobody could tell of is looked for before it is sent again', async () => {
  const { backend, route, askedFor, banners } = await openSheet();
  const approve = await findButton('Approve');
  // The approval reaches the backend but its answer is lost, and reading the sheet keeps failing.
  // The page can't learn what happened, so it warns rather than reporting an error.
  troubleFrom(backend, 'ApproveTimeV2List', {
    lose: { operation: 'ApproveTimeV2List' },
    fail: { operation: 'GetEmployeeApprovalTimesheetV2', isLasting: true },
  });
  fireEvent.press(approve);
  await waitFor(() => expect(banners).toEqual([['warn', 'This timesheet may have been decided', expect.anything()]]));
  // Reading works again from here. The second press finds the approval that was already made and
  // returns to the inbox, which leaves the count of requests at one.
  backend.control({ fail: null });
  await waitFor(() => expect(approve).toBeEnabled());
  fireEvent.press(approve);
  await waitFor(() => expect(route()).toBe(ADMIN_APPROVE_TIME_V2_INBOX_SCREEN));
  expect(askedFor('ApproveTimeV2List')).toHaveLength(1);
});

test('whoever leaves a slow approval and presses it again decides once', async () => {
  const { backend, open, route, askedFor } = await openSheet();
  // Taken before backend.fetch is replaced, because the replacement still has to pass requests on
  // to it.
  const { fetch } = backend;
  let release = () => {};
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  backend.fetch = async (...request: Parameters<typeof fetch>) => {
    // Holds back the approval alone. Other requests go through, so the inbox and the sheet can
    // load while it is pending.
    if (String(request[1]?.body).includes('"operationName":"ApproveTimeV2List"')) await held;
    return fetch(...request);
  };
  fireEvent.press(await findButton('Approve'));
  act(goBack);
  await screen.findAllByRole('button', { name: /Paid/ });
  open();
  fireEvent.press(await findButton('Approve'));
  // Let go only after the second press, so that both presses happen while the first approval is
  // still under way.
  release();
  await waitFor(() => expect(route()).toBe(ADMIN_APPROVE_TIME_V2_INBOX_SCREEN));
  expect(askedFor('ApproveTimeV2List')).toHaveLength(1);
});

test('comments stay there while the sheet can’t be read again', async () => {
  const { backend } = await openSheet();
  const field = await screen.findByLabelText('Comment');
  // The comments themselves are accepted, but the sheet can't be read after them. What shows below
  // therefore comes from the form's own list of sent comments.
  backend.control({ fail: { operation: 'GetEmployeeApprovalTimesheetV2', isLasting: true } });
  // Two in a row, because the second must join the first in that list and not replace it.
  for (const text of ['Monday is missing', 'Tuesday too']) {
    fireEvent.changeText(field, text);
    fireEvent.press(await findButton('Send'));
    await waitFor(() => expect(field).toHaveProp('value', ''));
  }
  screen.getByText('Monday is missing');
  screen.getByText('Tuesday too');
});

test('a refused decision keeps the page, says why, and leaves what was typed unsent', async () => {
  const { backend, route, banners, state } = await openSheet();
  const field = await screen.findByLabelText('Comment');
  fireEvent.changeText(field, 'Two days are missing');
  backend.control({ fail: { operation: 'ApproveTimeV2List', text: 'This pay period is closed.' } });
  // Deciding with an unsent comment brings up an alert. The mock answers it at once by pressing
  // its last button, which lets the decision go ahead.
  jest.spyOn(Alert, 'alert').mockImplementationOnce((_title, _text, buttons) => buttons?.at(-1)?.onPress?.());
  fireEvent.press(await findButton('Approve'));
  await waitFor(() => expect(banners).toEqual([['error', 'This pay period is closed.', '']]));
  expect(route()).toBe(ADMIN_APPROVE_TIME_V2_ENTRY_SCREEN);
  expect(field).toHaveProp('value', 'Two days are missing');
  // The backend has no comment either, so the typed text was neither sent nor lost.
  expect(state.comments).toEqual([]);
  expect(await findButton('Approve')).toBeEnabled();
});

test('hours that were added while the page was open are shown before they are approved', async () => {
  const { backend, route, banners, state, askedFor } = await openSheet();
  const approve = await findButton('Approve');
  const cards = screen.getAllByText(/Break: /).length;
  // Copies an existing entry without its id, so that the new one belongs to the same sheet and
  // approval and appears as one more card.
  const { id: _, ...entry } = backend.district.where('TimeSheetEntry', { timeSheetId: state.timeSheetId })[0];
  backend.district.add('TimeSheetEntry', entry, ['added']);
  fireEvent.press(approve);
  await waitFor(() => expect(banners).toEqual([['error', expect.stringMatching(/^This has changed/), '']]));
  expect(screen.getAllByText(/Break: /).length).toBe(cards + 1);
  // The sheet is read before anything is sent. It differs from what was on the screen, so the
  // first press sends no approval.
  expect(askedFor('ApproveTimeV2List')).toEqual([]);
  // The added card is now on the screen, so what is read matches what was seen and the same button
  // goes through.
  fireEvent.press(approve);
  await waitFor(() => expect(route()).toBe(ADMIN_APPROVE_TIME_V2_INBOX_SCREEN));
});

test('after the approve-by time, only the rejection is barred', async () => {
  const { backend, state, openAgain } = await openSheet();
  await findButton('Reject');
  // This lies before the test's current time, which is what bars the rejection; the approval does
  // not look at it.
  backend.district.get('PayPeriod', state.payPeriodId).approveByLocal = '2026-03-04T05:39:00';
  openAgain();
  expect(await findButton('Approve')).toBeEnabled();
  expect(await findButton('Reject')).toBeDisabled();
});

test.each([
  ['arrives', undefined],
  ['gets lost', { lose: { operation: 'UpdateTimesheetV2ApprovalComment' } }],
])('a comment for administrators stands there once when its answer %s', async (_, control) => {
  const { backend, state, banners } = await openSheet();
  const field = await screen.findByLabelText('Comment');
  // The box starts out checked, so this press makes the comment one for administrators.
  fireEvent.press(screen.getByRole('checkbox', { name: 'Visible to employee' }));
  fireEvent.changeText(field, 'Ask the principal');
  // If the answer is to arrive, reading the sheet fails instead. The comment must then show
  // without help from the server.
  if (control) backend.control(control);
  else backend.control({ fail: { operation: 'GetEmployeeApprovalTimesheetV2' } });
  const send = await findButton('Send');
  // Pressed twice before the page can draw again; the second press must not send a second comment.
  act(() => {
    fireEvent.press(send);
    fireEvent.press(send);
  });
  await screen.findByText('Ask the principal');
  if (!control) await screen.findByText('This may be out of date');
  expect(screen.getAllByText('Ask the principal').length).toBe(1);
  expect(field).toHaveProp('value', '');
  // Sending clears the text but leaves the visibility as chosen.
  expect(screen.getByRole('checkbox', { name: 'Visible to employee' })).not.toBeChecked();
  expect(state.comments).toMatchObject([{ comment: 'Ask the principal', commentIsPublic: false }]);
  expect(banners).toEqual([]);
});
