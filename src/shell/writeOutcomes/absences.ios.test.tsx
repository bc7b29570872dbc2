/*
 * Describes for `testWrites` how absences are created, changed, deleted and given a substitute. In
 * an entry, `open` brings a page to the point just before the operation is sent, `send` does the
 * last presses, `seeDone` looks for the sign of success and `failed` is the text for a failure.
 * Where there is a `vary`, it takes what was sent and returns the same with one value changed.
 */
import '@shopify/flash-list/jestSetup';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { inside } from '#/core/routes/openInShell';
import {
  ABSENCE_CREATE_EDIT_FORM_ROUTE,
  ADMIN_ADD_ROUTE,
  CREATE_ABSENCE_FORM_ROUTE,
  EMPLOYEE_ABSENCE_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_ROUTE,
} from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { alice, tom } from '#testing/people';
import type { Backend } from '#testing/startPhone';
import { button, offline, press, pressWhenOpen, seeText, testWrites } from '#testing/testWrites';

/**
 * Tom's own absence is looked up in the backend, so the page opens with an existing id. The button
 * for deleting is awaited because it shows that the form has the saved absence.
 */
const openSavedAbsence = async (backend: Backend) => {
  const phone = await openPageAs(
    tom,
    EMPLOYEE_ABSENCE_ROUTE,
    inside([EMPLOYEE_CREATE_ABSENCE_ROUTE, ABSENCE_CREATE_EDIT_FORM_ROUTE], {
      editingAbsence: backend.find.absence(tom).id,
    }),
    { backend },
  );
  await button('Delete absence');
  return phone;
};

testWrites({
  'an absence is created': {
    operation: 'CreateAbsence',
    // Fills in just a date and a reason. The choice of the reason is the last step, and creating
    // is left to `send`.
    open: async (backend) => {
      const phone = await openPageAs(tom, EMPLOYEE_ABSENCE_ROUTE, undefined, { backend });
      await press(/^Date/);
      await pressWhenOpen(/, March 5/);
      await press('Done');
      await press(/^Reason/);
      fireEvent.press(await screen.findByRole('radio', { name: /^Sick leave/ }));
      return phone;
    },
    send: () => pressWhenOpen('Create absence'),
    seeDone: () => seeText(/^Confirmed #/),
    failed: offline,
    // Everything but the note stays as it was sent.
    vary: ({ absence }: { absence: object }) => ({ absence: { ...absence, notesToApprover: 'Theirs' } }),
  },
  'an absence is changed': {
    operation: 'UpdateAbsence',
    open: async (backend) => {
      const phone = await openSavedAbsence(backend);
      await press(/^Notes/);
      fireEvent.changeText(await screen.findByLabelText('Notes to administrator'), 'Back on Monday');
      await press('Back');
      return phone;
    },
    // Back on the form after the notes page; `pressWhenOpen` does the saving from there.
    send: () => pressWhenOpen('Save changes'),
    seeDone: () => button('Delete absence'),
    failed: offline,
    vary: ({ absence }: { absence: object }) => ({ absence: { ...absence, notesToApprover: 'Theirs' } }),
  },
  'an absence is deleted': {
    operation: 'DeleteAbsence',
    open: openSavedAbsence,
    // The first press only brings up the question; its "Yes" sends the deletion.
    send: async () => {
      await press('Delete absence');
      await press('Yes');
    },
    // `queryByRole` gives null for a missing button, where `getByRole` would throw before the
    // expectation could be met.
    seeDone: () =>
      waitFor(() => expect(screen.queryByRole('button', { name: 'Delete absence' })).not.toBeOnTheScreen()),
    failed: offline,
  },
  'a shift of an absence gets a substitute': {
    operation: 'CreateAbsenceVacancyAssignment',
    open: async (backend) => {
      const { district } = backend;
      // Wanted is a vacancy that stands for an absence and whose first day lies after today and
      // has a substitute.
      const { absenceId, positionId, details } = district
        .where('Vacancy', { orgId: backend.find.member(alice).orgId })
        .find(({ absenceId, details: [day] }) => absenceId && day.assignmentId && day.startDate > district.today);
      // That substitute is taken off in the backend's data before the page loads, so that there is
      // a shift to assign.
      details[0].assignmentId = null;
      const params = { editingAbsence: absenceId };
      const page = inside([CREATE_ABSENCE_FORM_ROUTE, ABSENCE_CREATE_EDIT_FORM_ROUTE], params);
      const phone = await openPageAs(alice, ADMIN_ADD_ROUTE, page, { backend });
      // The flag `s` lets the dot match line breaks, too, as the label may go on after the
      // position's title.
      await press(new RegExp(`^${district.get('Position', positionId).title}.*`, 's'));
      await press(/[AP]M - .*[AP]M/);
      await press(/^Assign sub/);
      await screen.findAllByRole('button', { name: /Qualified/ });
      return phone;
    },
    // `open` has already waited for these buttons, so they can be read at once.
    send: async () => fireEvent.press(screen.getAllByRole('button', { name: /Qualified/ })[0] as never),
    seeDone: () => button(/^Assigned sub/),
    failed: 'Substitute not assigned',
    // Names the last substitute in the backend's list, while `send` presses the first on the page.
    vary: ({ assignment }: { assignment: object }, { district }) => ({
      assignment: { ...assignment, employeeId: district.where('OrgUser', { isReplacementEmployee: true }).at(-1).id },
    }),
  },
});
