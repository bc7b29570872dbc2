/*
 * Renders the accept hook as a substitute and presses accept three times at once for one job,
 * twice with membership '1' and once with '2'. Presses with the same membership and job share one
 * request; another membership gets its own.
 */
import { act } from '@testing-library/react-native';
import { sara } from '#testing/people';
import { renderHookAs } from '#testing/renderHookAs';
import { useAccept } from './useAccept';

jest.mock('#/core/routes/useTypedNavigation', () => ({ useTypedNavigation: () => ({ isFocused: () => true }) }));

test('the next person on the phone never gets the answer to an accept of the one before', async () => {
  const { result, backend, askedFor } = await renderHookAs(sara, () => useAccept({ refetchQueries: [] }));
  const { onAccept } = result.current;
  const job = backend.find.openJob(sara);
  // All three calls start before any answer arrives, so the second '1' finds the first under way
  // and joins it, while '2' is stored under another key.
  await act(() => Promise.all(['1', '1', '2'].map((employeeId) => onAccept({ job, employeeId }))));
  expect(askedFor('AcceptVacancy')).toMatchObject([
    { vacancyAccept: { vacancyId: job.id, employeeId: '1' } },
    { vacancyAccept: { vacancyId: job.id, employeeId: '2' } },
  ]);
});
