/*
 * Drives the real store against a simulated backend and checks what the selectors make of a saved
 * absence: what can be saved, what a restored day asks, and what a closing page still shows. Each
 * test opens an absence through the helper, changes it by dispatching actions, and ends it with
 * userChangedRole.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { DayPart } from '#/core/api/schema.generated';
import { userChangedRole } from '#/core/store/userChangedRole';
import { Person } from '#testing/Person';
import { tom } from '#testing/people';
import { type PersonOptions, startAs } from '#testing/startAs';
import {
  AbsenceFormTimeAction,
  AbsenceLoadingParameters,
  AbsenceV2Action,
  AbsenceV2DaysAction,
  AbsenceV2FormAction,
} from '../machine';
import { absenceV2SelectorsMolecule, isAbsenceV2LoadedRoot } from './absenceV2Selectors';
import { absenceV2SharedDateSelectors } from './absenceV2SharedDateSelectors';
import { LoadedAbsenceV2Provider, useLoadedAbsenceV2Selector } from './LoadedAbsenceV2Provider';

const { dates, mutationPayload, showUnsavedChangesHeader } = absenceV2SelectorsMolecule;

/** Opens an absence of a day to come. */
async function open(options?: PersonOptions) {
  // The options go to startAs, so a `before` hook can alter the backend's data ahead of the
  // loading.
  const phone = await startAs(tom, options);
  const { store, backend } = phone;
  // ISO dates sort as text, so a plain comparison finds the later ones. An absence without details
  // counts as '' and is filtered out.
  const [absence] = backend.district
    .where('Absence', { employeeId: backend.find.member(tom).id })
    .filter(({ details }: { details: { startDate: string }[] }) => (details[0]?.startDate ?? '') > '2026-03-04');
  // Opening takes both actions in this order: first what to open, then word that the navigation
  // was reset, which no navigator gives here. The form arrives later, hence the wait.
  store.dispatch(AbsenceV2Action.reactProvidedParameters(AbsenceLoadingParameters.edit({ absenceId: absence.id })));
  store.dispatch(AbsenceV2Action.navigationFinishedReset());
  await waitFor(() => expect(isAbsenceV2LoadedRoot(store.getState())).toBe(true));
  const toggle = (date: string) => store.dispatch(AbsenceV2Action.formAction(AbsenceV2FormAction.toggleDates([date])));
  return { ...phone, absence, toggle };
}

test('only real changes can be saved, and not before the server has made something of them', async () => {
  const { store, toggle } = await open();
  const offered = () => mutationPayload(store.getState());
  expect(offered()).toEqual({ type: 'cleanEdit' });
  // Adding the day makes the form dirty at once, but saving stays disabled until the server has
  // answered.
  toggle('2026-03-05');
  expect(offered()).toEqual({ type: 'dirtyEdit', disabled: true });
  expect(showUnsavedChangesHeader(store.getState())).toBe(true);
  await waitFor(() => expect(offered()).toEqual({ type: 'dirtyEdit', disabled: false }));
  // Toggling the same day again restores the saved selection, so the form is clean immediately,
  // with no wait for an answer.
  toggle('2026-03-05');
  expect(offered()).toEqual({ type: 'cleanEdit' });
  // Ends on the full day the absence was saved with. The half day in between must leave no trace:
  // the form is compared with what was saved, not marked as touched.
  for (const dayPart of [DayPart.HalfDayAfternoon, DayPart.FullDay]) {
    const action = AbsenceV2DaysAction.timeAction({ action: AbsenceFormTimeAction.setDayPart(dayPart) });
    store.dispatch(AbsenceV2Action.formAction(AbsenceV2FormAction.daysAction(action)));
  }
  expect(offered()).toEqual({ type: 'cleanEdit' });
  store.dispatch(userChangedRole());
});

test('a saved day that is put back shows what the form asks anew: whether a substitute is needed', async () => {
  const { store, absence, toggle } = await open({
    before: ({ backend }) => {
      // With 'SOMETIMES' the position itself doesn't settle whether a substitute is needed, so the
      // form has to ask.
      for (const position of backend.district.where('Position', { employeeId: backend.find.member(tom).id })) {
        position.needsReplacement = 'SOMETIMES';
      }
    },
  });
  const [{ startDate: date }] = absence.details;
  // The first toggle removes the saved day and the second adds it back as a new one, so its former
  // answer no longer counts and both entries need specification.
  toggle(date);
  toggle(date);
  const shown = Object.values(absenceV2SharedDateSelectors({ date }).needsReplacement(store.getState()));
  expect(shown.map(({ type }) => type)).toEqual(['needsSpecification', 'needsSpecification']);
  store.dispatch(userChangedRole());
});

test('a page on its way out keeps showing the absence that is gone', async () => {
  const phone = await open();
  const wrapper = ({ children }: PropsWithChildren) => (
    <Person phone={phone}>
      <LoadedAbsenceV2Provider>{children}</LoadedAbsenceV2Provider>
    </Person>
  );
  // Reads through the provider, as the pages do; a plain store selector would have no form to read
  // after the role change.
  const { result } = renderHook(() => useLoadedAbsenceV2Selector(dates), { wrapper });
  const shown = result.current;
  expect(shown).toEqual(phone.absence.details.map((day: { startDate: string }) => day.startDate));
  act(() => void phone.store.dispatch(userChangedRole()));
  // Checks identity, not just equal content: the provider hands out the last state that held a
  // form, so the selector returns the very same array.
  expect(result.current).toBe(shown);
});
