/*
 * Opens the vacancy form through `openPageAs`, by the path of screens that the platform has. A
 * draft takes the same way, but its values are put into the store before the first render. Its ids
 * come from records of the same backend that then serves the page.
 */
import { isIos } from '#/core/platform';
import {
  ADMIN_ADD_ROUTE,
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE,
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT,
  CREATE_ABSENCE_FORM_ROUTE,
} from '#/core/routes/routeNames';
import { updateVacancyAction } from '#/features/vacancy';
import { openPageAs } from './openPageAs';
import { alice } from './people';
import type { PersonOptions } from './startAs';
import { startBackend } from './startPhone';

/** Opens the form of a saved vacancy as an administrator, or that of a new one. */
export const openVacancyForm = (vacancyId?: string, options: PersonOptions = {}) => {
  const params = { vacancyId };
  // The form lies one screen deeper on iOS, so `params` is nested twice there and once on Android.
  return isIos
    ? openPageAs(
        alice,
        ADMIN_ADD_ROUTE,
        { screen: CREATE_ABSENCE_FORM_ROUTE, params: { screen: ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE, params } },
        options,
      )
    : openPageAs(
        alice,
        ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE,
        { screen: ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT, params },
        options,
      );
};

/** Opens the form of a vacancy called "Chess club" that only waits to be created. */
export async function openVacancyDraft(options: PersonOptions = {}) {
  // A backend given by the test is kept, so that its changes to the district count for the draft
  // too.
  const { backend = startBackend() } = options;
  const { district } = backend;
  const saved = backend.find.vacancy(alice);
  const position = district.get('Position', saved.positionId);
  const named = (type: string, id: string) => ({ id, name: district.get(type, id).name });
  const draft = {
    POSITION_TYPE: named('PositionType', position.positionTypeId),
    VACANCY_TITLE: 'Chess club',
    CONTRACT: named('Contract', position.contractId),
    LOCATION: { ...named('Location', position.locationIds[0]), workDaySchedules: [] },
    BELL_SCHEDULE: { ...named('WorkDaySchedule', position.workDayScheduleId), variants: [] },
    DATES: { '2026-03-10': { selected: true, selectedByAdmin: true } },
    SAME_FOR_ALL_DAYS: true,
    TIME: { id: 'FULL_DAY', name: 'Full Day' },
    REASON: named('VacancyReason', saved.details[0].vacancyReasonId),
  } as unknown as Parameters<typeof updateVacancyAction>[0];
  // No id is passed, so the form opens as that of a new vacancy.
  const phone = await openVacancyForm(undefined, {
    ...options,
    backend,
    // Runs after the sign-in and before the render. Standing after the spread, it replaces a
    // `before` from the caller's options.
    before: ({ store }) => store.dispatch(updateVacancyAction(draft)),
  });
  return { ...phone, draft };
}
