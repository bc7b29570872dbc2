/*
 * Runs the whole app as one administrator and checks that the number of waiting approvals falls by
 * one for each deleted request. The absence goes first and the vacancy second, both measured
 * against the number at the start.
 */
import { act, configure, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { openAbsence } from '#/core/routes/openAbsence';
import { openVacancy } from '#/core/routes/openVacancy';
import { openAppAs } from '#testing/openAppAs';
import { alice } from '#testing/people';

// The report lies beneath the page that is in front.
configure({ defaultIncludeHiddenElements: true });

/**
 * Pages beneath are searched too, so a name may be found more than once. The last match is
 * pressed.
 */
const press = async (name: string) => fireEvent.press((await screen.findAllByRole('button', { name })).at(-1) as never);
/**
 * Reads the first digits in the text. Without digits the match is null, which `Number` turns into
 * 0.
 */
const countWaiting = () => Number(String(screen.getByText(/^You have/).props.children[0]).match(/\d+/));

test('an absence or a vacancy that is deleted waits for nobody’s approval', async () => {
  const ask = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  const { backend, store } = await openAppAs(alice);
  await screen.findByText(/^You have/);
  const waiting = countWaiting();

  act(() => void openAbsence(store, { absenceId: backend.find.request(alice).id }));
  await press('Delete absence');
  await press('Yes');
  await waitFor(() => expect(countWaiting()).toBe(waiting - 1));

  act(() => void openVacancy(store, backend.find.request(alice, { isNormalVacancy: true }).id));
  await screen.findByLabelText('Title');
  await press('Delete');
  // The mocked alert shows no buttons, so the test calls the handler of the second one itself.
  act(() => ask.mock.lastCall?.[2]?.[1]?.onPress?.());
  await waitFor(() => expect(countWaiting()).toBe(waiting - 2));
});
