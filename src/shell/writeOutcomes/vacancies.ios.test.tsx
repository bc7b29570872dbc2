/*
 * Gives testWrites five vacancy writes: create, change, delete, delete in part, and assign a
 * substitute. Most cases open the vacancy form and send from there; the last goes one page further
 * and comes back to the form. Native alerts are mocked for the whole file, so the delete cases
 * answer the confirmation themselves through the recorded call.
 */
import '@shopify/flash-list/jestSetup';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { navigate } from '#/core/routes/navigationRef';
import { inside } from '#/core/routes/openInShell';
import {
  ADMIN_ADD_ROUTE,
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE,
  CREATE_ABSENCE_FORM_ROUTE,
  PREARRANGE_SUB_FOR_VACANCY_ROUTE,
} from '#/core/routes/routeNames';
import { updateVacancyAction } from '#/features/vacancy';
import { openPageAs } from '#testing/openPageAs';
import { openVacancyDraft, openVacancyForm } from '#testing/openVacancyForm';
import { alice } from '#testing/people';
import type { startBackend } from '#testing/startPhone';
import { press, seeText, testWrites } from '#testing/testWrites';

/**
 * No dialog appears, but the arguments of each call are kept, and the delete cases read the
 * buttons from them.
 */
const ask = jest.spyOn(Alert, 'alert').mockImplementation(() => {});

/** The form with a page to go back to. */
async function openAboveMenu(backend: ReturnType<typeof startBackend>, vacancyId: string) {
  const page = inside([CREATE_ABSENCE_FORM_ROUTE, ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE], { vacancyId });
  const phone = await openPageAs(alice, ADMIN_ADD_ROUTE, page, { backend });
  await screen.findByLabelText('Title');
  return phone;
}

testWrites({
  'a vacancy like another is created': {
    operation: 'CreateVacancy',
    // Creates the vacancy once and waits for its confirmation, then puts the draft back into the
    // store. The form is thus filled in again, and the send creates a second vacancy from the same
    // draft.
    open: async (backend) => {
      const { draft, ...phone } = await openVacancyDraft({ backend });
      await press('Create Vacancy');
      await seeText(/^Confirmed #/);
      act(() => void phone.store.dispatch(updateVacancyAction(draft)));
      return phone;
    },
    send: () => press('Create Vacancy'),
    seeDone: () => seeText(/^Confirmed #/),
    failed: 'Vacancy not saved',
    vary: ({ vacancy }: { vacancy: object }) => ({ vacancy: { ...vacancy, notesToReplacement: 'Theirs' } }),
  },
  'a vacancy is changed': {
    operation: 'UpdateVacancy',
    open: async (backend) => {
      const phone = await openVacancyForm(backend.find.vacancy(alice).id, { backend });
      fireEvent.changeText(await screen.findByLabelText('Title'), 'Chess club');
      return phone;
    },
    send: () => press('Save'),
    seeDone: () => seeText(/^Confirmed #/),
    failed: 'Vacancy not saved',
    vary: ({ vacancy }: { vacancy: object }) => ({ vacancy: { ...vacancy, title: 'Go club' } }),
  },
  'a vacancy is deleted': {
    operation: 'DeleteVacancy',
    open: (backend) => openAboveMenu(backend, backend.find.vacancy(alice).id),
    send: async () => {
      await press('Delete');
      // The third argument of `Alert.alert` is its list of buttons, and index 1 is the second of
      // them. Had no alert been raised, the optional chain would do nothing and the form would
      // stay open.
      act(() => ask.mock.lastCall?.[2]?.[1]?.onPress?.());
    },
    seeDone: () => waitFor(() => expect(screen.queryByLabelText('Title')).not.toBeOnTheScreen()),
    failed: 'Vacancy not deleted',
  },
  'a vacancy is deleted from today on': {
    operation: 'UpdateVacancy',
    // The first of the two days is marked as verified before the form opens, so the form loads it
    // that way. With that day verified, the same Delete button sends an UpdateVacancy instead of a
    // DeleteVacancy.
    open: (backend) => {
      const { id, details } = backend.find.vacancy(alice, { days: 2 });
      backend.district.change(details[0], { verifiedAtLocal: backend.district.now() });
      return openAboveMenu(backend, id);
    },
    send: async () => {
      await press('Delete');
      act(() => ask.mock.lastCall?.[2]?.[1]?.onPress?.());
    },
    seeDone: () => waitFor(() => expect(screen.queryByLabelText('Title')).not.toBeOnTheScreen()),
    failed: 'Vacancy not deleted',
    vary: ({ vacancy }: { vacancy: object }) => ({ vacancy: { ...vacancy, title: 'Go club' } }),
  },
  'a vacancy gets a substitute': {
    operation: 'AssignVacancy',
    // The form is opened first and the substitutes' page is put above it, because the case counts
    // as done when the form's Title is found again.
    open: async (backend) => {
      const { id: vacancyId } = backend.find.vacancy(alice, { days: 2 });
      const phone = await openVacancyForm(vacancyId, { backend });
      await screen.findByLabelText('Title');
      act(() => navigate(PREARRANGE_SUB_FOR_VACANCY_ROUTE, { vacancyId }));
      await screen.findAllByRole('button', { name: /Qualified/ });
      return phone;
    },
    // Several substitutes may be qualified; the first in the list will do.
    send: async () => fireEvent.press(screen.getAllByRole('button', { name: /Qualified/ })[0] as never),
    seeDone: () => screen.findByLabelText('Title'),
    failed: 'Substitute not assigned',
    // Keeps only the first day: ['1', '2'] becomes ['1']. This is why the vacancy has two days,
    // since with a single one the slice would change nothing.
    vary: ({ assignment }: { assignment: { vacancyDetailIds: string[] } }) => ({
      assignment: { ...assignment, vacancyDetailIds: assignment.vacancyDetailIds.slice(0, 1) },
    }),
  },
});
