import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { PermissionEnum } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { goBack, navigate } from '#/core/routes/navigationRef';
import {
  ADMIN_CREATE_VACANCY_EDIT_ACC_CODES,
  ADMIN_CREATE_VACANCY_EDIT_DAY,
  VACANCY_NOTES_ROUTE,
} from '#/core/routes/routeNames';
import { pressBack } from '#/device/backButton/index.web';
import { openVacancyForm } from '#testing/openVacancyForm';
import type { PersonOptions } from '#testing/startAs';
import { DAY_PART_OPTIONS } from './record/dayParts';
import type { VacancyForm, VacancyFormDay } from './record/VacancyForm';
import { updateVacancyAction } from './record/vacancyReducer';

const tell = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
beforeEach(() => {
  tell.mockClear();
});

const [first, second] = ['2026-03-10', '2026-03-11'] as const;
const halves = ['a', 'b'].map((id) => ({ id, name: `Code ${id}`, allocation: 50 }));
const day: VacancyFormDay = {
  selected: true,
  selectedByAdmin: true,
  TIME: DAY_PART_OPTIONS[0],
  ACCOUNTING_CODE: halves,
};

/** A new vacancy of some days, each of which has its own details. */
async function openDraft(options?: PersonOptions, days: string[] = [first, second]) {
  const draft: VacancyForm = {
    SAME_FOR_ALL_DAYS: false,
    DATES: Object.fromEntries(days.map((date) => [date, day])),
  };
  const phone = await openVacancyForm(undefined, {
    ...options,
    before: ({ store }) => store.dispatch(updateVacancyAction(draft)),
  });
  await screen.findByText('Notes');
  return { ...phone, record: () => phone.store.getState().vacancy.creatingVacancy };
}

const button = (name: string | RegExp) => screen.getByRole('button', { name });
const press = (name: string | RegExp) => fireEvent.press(button(name));
/** By the phone's own button, where there is one. */
const leave = () => (isIos ? press('Back') : act(() => pressBack()));

test('one day’s costs are split anew: the other day keeps its own, and no part gets lost on the way out', async () => {
  const { record, route } = await openDraft();
  act(() => navigate(ADMIN_CREATE_VACANCY_EDIT_ACC_CODES, { date: first }));
  fireEvent.changeText(await screen.findByLabelText('Amount for Code a'), '28,4');
  screen.getByText('78.4%');
  leave();
  expect(tell.mock.lastCall?.[0]).toBe('Accounting code allocations do not total 100%');
  expect(route()).toBe(ADMIN_CREATE_VACANCY_EDIT_ACC_CODES);

  fireEvent.changeText(screen.getByLabelText('Amount for Code b'), '71.6');
  leave();
  await waitFor(() => expect(route()).not.toBe(ADMIN_CREATE_VACANCY_EDIT_ACC_CODES));
  expect(record().DATES?.[first]?.ACCOUNTING_CODE).toMatchObject([{ allocation: '28.4' }, { allocation: '71.6' }]);
  expect(record().DATES?.[second]).toBe(day);

  act(() => navigate(ADMIN_CREATE_VACANCY_EDIT_ACC_CODES, { date: second }));
  await screen.findByLabelText('Amount for Code a');
  press('Remove all');
  await waitFor(() => expect(route()).not.toBe(ADMIN_CREATE_VACANCY_EDIT_ACC_CODES));
  expect(record().DATES?.[second]?.ACCOUNTING_CODE).toEqual([{ id: null, name: null, allocation: 0 }]);
  expect(tell).toHaveBeenCalledTimes(1);
});

test('a day has hours of its own only when it is hourly', async () => {
  const { record } = await openDraft();
  press(/^Tue, Mar 10/);
  fireEvent.press(await screen.findByText('Time'));
  if (isIos) {
    const wheel = screen.getByLabelText('Time', { includeHiddenElements: true });
    fireEvent(wheel, 'change', { nativeEvent: { newIndex: 4, newValue: 4 } });
  } else {
    fireEvent.press(screen.getByRole('radio', { name: 'Hourly' }));
  }
  press(/^To/);
  expect(screen.getByText('3:00 PM')).toBeOnTheScreen();
  expect(record().DATES?.[first]).toMatchObject({ TIME: { id: 'HOURLY' }, ACCOUNTING_CODE: halves });
  expect(record().DATES?.[second]).toBe(day);
});

test('a day that may not be changed can be looked at', async () => {
  const yesterday = '2026-03-03';
  const { AbsVacView, AbsVacSave, AbsVacSaveAccountCode } = PermissionEnum;
  await openDraft({ permissions: [AbsVacView, AbsVacSave, AbsVacSaveAccountCode] }, [yesterday]);
  act(() => navigate(ADMIN_CREATE_VACANCY_EDIT_DAY, { currentDate: yesterday }));
  await screen.findByText('View day');
  await screen.findByText('Allocated 2 codes');
  expect(button(/^Accounting code/)).toBeDisabled();
});

test('notes count when they are saved, whatever else changes the vacancy meanwhile', async () => {
  const { store, record } = await openDraft();
  const type = async (text: string) => {
    act(() => navigate(VACANCY_NOTES_ROUTE, {}));
    fireEvent.changeText(await screen.findByLabelText('Notes to substitute'), text);
  };
  await type('Forget this');
  act(goBack);
  expect(record().NOTES).toBeUndefined();

  await type('Bring the key');
  act(() => void store.dispatch(updateVacancyAction({ ...record(), VACANCY_TITLE: 'Chess club' })));
  press('Next');
  expect(record()).toMatchObject({ VACANCY_TITLE: 'Chess club', NOTES: { notesToReplacement: 'Bring the key' } });
});
