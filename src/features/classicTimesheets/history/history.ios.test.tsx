import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '#/core/routes/navigationRef';
import {
  EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SINGLE_DAY_SCREEN,
  EMPLOYEE_TIMESHEETS_HISTORY_STACK,
} from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { startBackend } from '#testing/startPhone';

test('the list shows what was still being saved when one came back to it', async () => {
  const backend = startBackend();
  const { district, find } = backend;
  const { loginEmail } = find.timeKeeper('Birchwood Community Schools');
  const { id: employeeId, orgId } = find.member(loginEmail);
  for (const { id } of district.where('Absence', { employeeId })) district.remove('Absence', id);
  const { payPeriodId } = find.timesheet(loginEmail);
  const day = {
    screen: EMPLOYEE_TIMESHEETS_HISTORY_PERIOD_SINGLE_DAY_SCREEN,
    params: { selectedPeriod: { id: payPeriodId }, employeeId, orgId, date: '2026-03-03' },
    initial: false,
  } as const;
  let save = () => {};
  const held = new Promise<void>((resolve) => {
    save = resolve;
  });
  const { fetch } = backend;
  backend.fetch = async (address, init) => {
    if (String(init?.body).includes('mutation UpdateTimeEntry')) await held;
    return fetch(address, init);
  };
  await openPageAs(loginEmail, EMPLOYEE_TIMESHEETS_HISTORY_STACK, day, { backend });
  fireEvent.changeText(await screen.findByLabelText('Break'), '60');
  act(() => navigationRef.goBack());
  const readHours = () => Number.parseFloat(String(screen.getAllByText(/^\d+\.\d\d \| /)[0]?.props.children));
  await waitFor(() => expect(readHours()).toBeGreaterThan(0));
  const before = readHours();
  save();
  await waitFor(() => expect(readHours()).toBeCloseTo(before - 1));
});
