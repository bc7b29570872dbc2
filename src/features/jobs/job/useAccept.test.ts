import { act } from '@testing-library/react-native';
import { fakeServer } from '#/core/api/fakeServer';
import { answerTo, renderWithSession } from '#/core/session/renderWithSession';
import { useAccept } from './useAccept';

jest.mock('#/core/routes/useTypedNavigation', () => ({ useTypedNavigation: () => ({ isFocused: () => true }) }));

test('the next person on the phone never gets the answer to an accept of the one before', async () => {
  const requests = fakeServer((request) => answerTo(request, { vacancy: { acceptVacancy: { id: '77' } } }));
  const { result } = renderWithSession(useAccept, { initialProps: { refetchQueries: [] } });
  const { onAccept } = result.current;
  await act(() => Promise.all(['1', '1', '2'].map((employeeId) => onAccept({ vacancyId: '5', employeeId }))));
  const accepts = requests.filter(({ operationName }) => operationName === 'AcceptVacancy');
  expect(accepts.map(({ variables }) => variables.vacancyAccept)).toEqual([
    { vacancyId: '5', employeeId: '1' },
    { vacancyId: '5', employeeId: '2' },
  ]);
});
