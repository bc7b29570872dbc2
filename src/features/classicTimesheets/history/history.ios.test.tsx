/*
 * Checks that the history list catches up with a write that was still under way when its page was
 * left. Each test opens a page above the list, starts a write that the fake backend holds back,
 * returns to the list, and then lets the write go.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { navigationRef } from '#/core/routes/navigationRef';
import {
  EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SCREEN,
  EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SINGLE_DAY_SCREEN,
  EMPLOYEE_TIMESHEETS_HISTORY_STACK,
} from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { startBackend } from '#testing/startPhone';

/** Opens a page above the list, on which a write waits until it is let go. */
async function openHolding(operation: string, screenOf: (place: Place) => object) {
  const backend = startBackend();
  const { district, find } = backend;
  const { loginEmail } = find.timeKeeper('Birchwood Community Schools');
  const { id: employeeId, orgId } = find.member(loginEmail);
  // An entry of an absence can't be edited, so the absences go before the page opens.
  for (const { id } of district.where('Absence', { employeeId })) district.remove('Absence', id);
  // Stays undefined until the awaited write arrives, which is what `isHeld` checks.
  let letGo: (() => void) | undefined;
  // Taken before the replacement below, which would otherwise call itself.
  const { fetch } = backend;
  backend.fetch = async (address, init) => {
    if (String(init?.body).includes(`mutation ${operation}`)) {
      await new Promise<void>((resolve) => {
        letGo = resolve;
      });
    }
    return fetch(address, init);
  };
  const page = screenOf({ employeeId, orgId, payPeriodId: find.timesheet(loginEmail).payPeriodId });
  // `initial: false` puts the stack's first screen beneath the page, so that going back leads to
  // the list.
  await openPageAs(loginEmail, EMPLOYEE_TIMESHEETS_HISTORY_STACK, { ...page, initial: false } as never, { backend });
  return {
    isHeld: () => expect(letGo).toBeDefined(),
    letGo: () => letGo?.(),
  };
}

interface Place {
  employeeId: string;
  orgId: string;
  payPeriodId: string;
}

test('the list shows what was still being saved when one came back to it', async () => {
  const { isHeld, letGo } = await openHolding('UpdateTimeEntry', ({ payPeriodId, ...place }) => ({
    screen: EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SINGLE_DAY_SCREEN,
    params: { selectedPeriod: { id: payPeriodId }, ...place, date: '2026-03-03' },
  }));
  fireEvent.changeText(await screen.findByLabelText('Break'), '60');
  // Nothing has sent the break yet; leaving the page does.
  act(() => navigationRef.goBack());
  // Parses the number before the bar, so '7.50 | 8.00' gives 7.5.
  const readHours = () => Number.parseFloat(String(screen.getAllByText(/^\d+\.\d\d \| /)[0]?.props.children));
  await waitFor(() => expect(readHours()).toBeGreaterThan(0));
  const before = readHours();
  // Letting go before the write has arrived would do nothing, and the write would then hang.
  await waitFor(isHeld);
  letGo();
  // A break of 60 minutes takes one hour off: 7.5 becomes 6.5.
  await waitFor(() => expect(readHours()).toBeCloseTo(before - 1));
});

test('nor does it call a timesheet unsubmitted that was on its way', async () => {
  // Presses the last button of any alert at once, so the submission goes ahead without a dialog.
  jest.spyOn(Alert, 'alert').mockImplementation((_title, _text, buttons) => buttons?.at(-1)?.onPress?.());
  const { isHeld, letGo } = await openHolding('SubmitTimesheet', ({ payPeriodId }) => ({
    screen: EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SCREEN,
    params: { periodId: payPeriodId },
  }));
  const submit = await screen.findByRole('button', { name: 'Submit' });
  await waitFor(() => expect(submit).toBeEnabled());
  fireEvent.press(submit);
  await waitFor(isHeld);
  act(() => navigationRef.goBack());
  // Seeing the old status first proves that the list is loaded; without it the last check could
  // pass on an empty page.
  await screen.findByText(/Not submitted/);
  letGo();
  await waitFor(() => expect(screen.queryByText(/Not submitted/)).not.toBeOnTheScreen());
});
