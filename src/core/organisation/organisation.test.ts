/*
 * Runs the organisation's hooks on a phone and a backend set up for each test. What a hook gives
 * is compared with the backend's own records, looked up by idsOf or where, so few ids are written
 * out here. The requests that the phone recorded show what was asked, with which variables, and
 * what was not asked at all. Answers come later than the first render, so most expectations stand
 * in waitFor or after the clock has been moved.
 */
import { act, waitFor } from '@testing-library/react-native';
import { DurationFormat, FeatureFlag } from '#/core/api/schema.generated';
import { selectOrgUserAction } from '#/core/store/actions';
import { setDate } from '#testing/clock';
import { grace, tom } from '#testing/people';
import { renderHookOn } from '#testing/renderHookOn';
import { restartAs, startAs } from '#testing/startAs';
import type { Backend } from '#testing/startPhone';
import type { SchoolYear } from './SchoolYear';
import { useAccountingCodes } from './useAccountingCodes';
import { useGetPositionTypes } from './useGetPositionTypes';
import { useLocations } from './useLocations';
import { useOrgHasFeatureFlags } from './useOrgHasFeatureFlags';
import { useSetupSchoolYears } from './useSetupSchoolYears';
import { useTimeOffBalances } from './useTimeOffBalances';

const cedar = 'Cedar Valley School District';
const birchwood = 'Birchwood Community Schools';
/**
 * Expired records are dropped, as the lists are expected to leave them out. The order is the
 * backend's, and toEqual compares that too.
 */
const idsOf = ({ district }: Backend, type: string, orgId: string): string[] =>
  district.where(type, { orgId }).flatMap(({ id, expired }: { id: string; expired?: boolean }) => (expired ? [] : id));

test('the school years follow the selected organisation, and are asked for again after a failure', async () => {
  // The list left over from an earlier run. It is kept in a variable so that the test can tell
  // this very array from an equal copy.
  const stored = [{ id: 'stored' } as SchoolYear];
  const phone = await restartAs(grace, { stored: { schoolYears: stored }, control: { gone: true } });
  const { backend } = phone;
  const [first, second] = [cedar, birchwood].map((name) => backend.find.member(grace, name));
  // With a fake clock the pause before the next try costs no real time.
  jest.useFakeTimers();
  const { store } = renderHookOn(phone, () => useSetupSchoolYears({ orgId: first.orgId }));
  const ids = () => store.getState().schoolYears.map(({ id }) => id);
  // The async form also lets promises settle between timers, which an answer needs in order to
  // arrive; act applies the renders that follow.
  const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
  await pass(1);
  // The failed request has left the store alone: old years are better than none, and toBe would
  // notice even an equal new list.
  expect(store.getState().schoolYears).toBe(stored);

  backend.control({ gone: false });
  // However long the pause between tries is, one must have succeeded within this minute.
  await pass(60);
  expect(ids()).toEqual(idsOf(backend, 'SchoolYear', first.orgId));

  // The rendered call still passes the first organisation's id; what changes is the selection in
  // the store.
  act(() => void store.dispatch(selectOrgUserAction(second)));
  // Checked before any time passes: the first organisation's years must be gone at once, or they
  // would pass for those of the second until the answer comes.
  expect(ids()).toEqual([]);
  await pass(1);
  expect(ids()).toEqual(idsOf(backend, 'SchoolYear', second.orgId));
});

test('lists wait for their organisation, except that of schools, and are the same until the answer changes', async () => {
  const phone = await startAs(tom);
  const { backend, asked } = phone;
  const { orgId } = backend.find.member(tom);
  const { result, rerender } = renderHookOn(
    phone,
    (id?: string) => [
      useLocations(id).locations,
      useGetPositionTypes({ orgId: id }).positionTypes,
      useAccountingCodes(id).accountingCodes,
    ],
    undefined,
  );
  const ids = () => result.current.map((list) => list.map(({ id }) => id));
  const schools = idsOf(backend, 'Location', orgId);
  await waitFor(() => expect(ids()).toEqual([schools, [], []]));
  // A single request went out: the other two hooks sent nothing while they had no id. The
  // variables count as equal to {} even if orgId is there but undefined.
  expect(asked.map(({ operationName, variables }) => [operationName, variables])).toEqual([['GetLocations', {}]]);

  rerender(orgId);
  await waitFor(() =>
    expect(ids()).toEqual([schools, idsOf(backend, 'PositionType', orgId), idsOf(backend, 'AccountingCode', orgId)]),
  );
  // The first request is cut off. All three hooks now ask with the id, the one for schools for the
  // second time.
  expect(asked.map(({ variables }) => variables).slice(1)).toEqual([{ orgId }, { orgId }, { orgId }]);

  const before = result.current;
  rerender(orgId);
  // Compares identity, not content: a new array at each render would make memos and effects that
  // depend on the list run again.
  expect(result.current.map((list, position) => list === before[position])).toEqual([true, true, true]);
});

// What one of the two has switched on, the other lacks.
const { LimitVacancySubSearchResults, RequireMobileClockGeolocation } = FeatureFlag;
// A list asks whether at least one of its features is on, so the empty list gives false. The third
// column names another organisation than the selected one.
test.each([
  ['one of them is on', [LimitVacancySubSearchResults, RequireMobileClockGeolocation], undefined, true],
  ['the only one is on', RequireMobileClockGeolocation, undefined, true],
  ['none is asked for', [], undefined, false],
  ['it is on elsewhere', RequireMobileClockGeolocation, birchwood, false],
])("of an organisation's features %s", async (_, wanted, elsewhere, expected) => {
  const phone = await startAs(grace, { organisation: cedar });
  // Without a name this stays undefined, and the hook has to fall back on the selected
  // organisation, Cedar Valley.
  const orgId = elsewhere && phone.backend.find.member(grace, elsewhere).orgId;
  const { result } = renderHookOn(phone, () => useOrgHasFeatureFlags(wanted, orgId));
  // False while loading doesn't yet mean that the feature is off, so a caller has to look at
  // loading first.
  expect(result.current).toEqual({ loading: true, result: false });
  await waitFor(() => expect(result.current).toEqual({ loading: false, result: expected }));
});

test('without an organisation no feature is on', async () => {
  const phone = await startAs(grace);
  const { result } = renderHookOn(phone, () => useOrgHasFeatureFlags(RequireMobileClockGeolocation));
  // There is nothing to ask for, so loading is false from the first render; otherwise a page would
  // wait for an answer that doesn't come.
  expect(result.current).toEqual({ loading: false, result: false });
});

test('balances are those of the current school year, in the format of the organisation', async () => {
  const phone = await startAs(grace);
  const { backend, askedFor } = phone;
  const { id: employeeId, orgId } = backend.find.member(grace, birchwood);
  const { result } = renderHookOn(phone, () => useTimeOffBalances({ orgId, employeeId }));
  await waitFor(() =>
    expect(result.current).toMatchObject({ loading: false, defaultDurationFormat: DurationFormat.Decimal }),
  );
  expect(result.current.absenceReasonBalances.length).toBeGreaterThan(0);
  const [year] = backend.district.where('SchoolYear', { orgId, isCurrentSchoolYear: true });
  // Exactly one request: none went out earlier with a missing or different school year.
  expect(askedFor('GetAbsenceReasonBalances')).toEqual([{ employeeId, schoolYearId: year.id }]);
});

test('an app that stays open over the end of a school year goes on with the next one', async () => {
  const phone = await startAs(grace, { date: new Date('2026-06-30T20:00') });
  const { backend, store, changeAppState } = phone;
  const { id: employeeId, orgId } = backend.find.member(grace, birchwood);
  const { result } = renderHookOn(phone, () => {
    useSetupSchoolYears({ orgId });
    return useTimeOffBalances({ orgId, employeeId }).loading;
  });
  // The old year's balances must be there first, or the change below could be taken for the first
  // load.
  await waitFor(() => expect(result.current).toBe(false));

  // The backend's second and third years; the first is skipped.
  const [, last, next] = backend.district.where('SchoolYear', { orgId });
  backend.district.change(last, { isCurrentSchoolYear: false });
  backend.district.change(next, { isCurrentSchoolYear: true });
  setDate(new Date('2026-07-02T08:00'));
  // The backend's change and the new date don't reach the app by themselves here: coming to the
  // foreground is what makes it ask again.
  act(() => changeAppState('active'));
  await waitFor(() =>
    expect(phone.askedFor('GetAbsenceReasonBalances').at(-1)).toEqual({ employeeId, schoolYearId: next.id }),
  );
  // The store is filled by the other hook, from its own request, so it is waited for separately.
  await waitFor(() =>
    expect(store.getState().schoolYears.find((year) => year.isCurrentSchoolYear)).toMatchObject({ id: next.id }),
  );
});
