import { act, waitFor } from '@testing-library/react-native';
import { fakeServer } from '#/core/api/fakeServer';
import { DurationFormat, FeatureFlag } from '#/core/api/schema.generated';
import { answerTo, renderWithSession } from '#/core/session/renderWithSession';
import type { OrgUser } from '#/core/session/user';
import { selectOrgUserAction } from '#/core/store/actions';
import type { SchoolYear } from './schoolYears';
import { useAccountingCodes } from './useAccountingCodes';
import { useGetPositionTypes } from './useGetPositionTypes';
import { useLocations } from './useLocations';
import { useOrgHasFeatureFlags } from './useOrgHasFeatureFlags';
import { useSetupSchoolYears } from './useSetupSchoolYears';
import { useTimeOffBalances } from './useTimeOffBalances';

beforeEach(() => jest.spyOn(console, 'error').mockImplementation(() => {}));
afterEach(() => jest.useRealTimers());

const orgUser = (orgId: string) => ({ orgId, organization: { id: orgId } }) as OrgUser;

test('the school years follow the selected organisation, and are asked for again after a failure', async () => {
  jest.useFakeTimers();
  const stored = [{ id: 'stored' } as SchoolYear];
  let isOffline = true;
  fakeServer((request) =>
    isOffline
      ? new Error('Network request failed')
      : answerTo(request, { schoolYear: { all: [null, { id: `of ${request.variables.orgId}` }] } }),
  );
  const { store } = renderWithSession(() => useSetupSchoolYears({ orgId: '1' }), { schoolYears: stored });
  const ids = () => store.getState().schoolYears.map(({ id }) => id);
  const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
  await pass(1);
  expect(store.getState().schoolYears).toBe(stored);

  isOffline = false;
  await pass(60);
  expect(ids()).toEqual(['of 1']);

  act(() => void store.dispatch(selectOrgUserAction(orgUser('2'))));
  expect(ids()).toEqual([]);
  await pass(1);
  expect(ids()).toEqual(['of 2']);
});

test('lists come without their empty rows, and are the same until the answer changes', async () => {
  const rows = [null, { id: '1' }, { id: '2' }];
  const requests = fakeServer((request) =>
    answerTo(request, {
      location: { all: rows },
      positionType: { all: rows },
      orgRef_AccountingCode: { all: rows },
    }),
  );
  const { result, rerender } = renderWithSession(
    ({ orgId }: { orgId?: string }) => [
      useLocations(orgId).locations,
      useGetPositionTypes({ orgId }).positionTypes,
      useAccountingCodes(orgId).accountingCodes,
    ],
    { initialProps: {} },
  );
  const ids = () => result.current.map((list) => list.map(({ id }) => id));
  await waitFor(() => expect(ids()).toEqual([['1', '2'], [], []]));
  expect(requests.map(({ operationName, variables }) => [operationName, variables])).toEqual([['GetLocations', {}]]);

  rerender({ orgId: '1' });
  await waitFor(() =>
    expect(ids()).toEqual([
      ['1', '2'],
      ['1', '2'],
      ['1', '2'],
    ]),
  );
  expect(requests.map(({ variables }) => variables).slice(1)).toEqual([{ orgId: '1' }, { orgId: '1' }, { orgId: '1' }]);

  const before = result.current;
  rerender({ orgId: '1' });
  expect(result.current.map((list, position) => list === before[position])).toEqual([true, true, true]);
});

const { LimitVacancySubSearchResults, RequireMobileClockGeolocation } = FeatureFlag;
test.each([
  ['one of them is on', [LimitVacancySubSearchResults, RequireMobileClockGeolocation], undefined, true],
  ['the only one is on', RequireMobileClockGeolocation, undefined, true],
  ['none is asked for', [], undefined, false],
  ['it is on elsewhere', RequireMobileClockGeolocation, '2', false],
])("of an organisation's features %s", async (_, asked, orgId, expected) => {
  fakeServer((request) => {
    const featureFlags = request.variables.id === '1' ? [null, RequireMobileClockGeolocation] : [];
    return answerTo(request, { organization: { byId: { id: '1', config: { id: '1', featureFlags } } } });
  });
  const { result } = renderWithSession(() => useOrgHasFeatureFlags(asked, orgId), {
    user: { selectedOrgUser: orgUser('1') },
  });
  expect(result.current).toEqual({ loading: true, result: false });
  await waitFor(() => expect(result.current).toEqual({ loading: false, result: expected }));
});

test('without an organisation no feature is on', () => {
  const { result } = renderWithSession(() => useOrgHasFeatureFlags(RequireMobileClockGeolocation));
  expect(result.current).toEqual({ loading: false, result: false });
});

test('balances are those of the current school year, in the format of the organisation', async () => {
  const requests = fakeServer((request) =>
    answerTo(request, {
      schoolYear: { currentSchoolYear: { id: '2026' } },
      organization: { byId: { config: { defaultDurationFormat: DurationFormat.Decimal } } },
      absenceReasonBalance: { byEmployeeId: [null, { id: 'sick' }] },
    }),
  );
  const { result } = renderWithSession(() => useTimeOffBalances({ orgId: '1', employeeId: '5' }));
  await waitFor(() =>
    expect(result.current).toMatchObject({
      absenceReasonBalances: [{ id: 'sick' }],
      defaultDurationFormat: DurationFormat.Decimal,
      loading: false,
    }),
  );
  expect(requests.at(-1)?.variables).toEqual({ employeeId: '5', schoolYearId: '2026' });
});
