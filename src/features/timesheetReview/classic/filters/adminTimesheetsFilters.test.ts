/*
 * Checks when a change of person or organisation discards the applied filters.
 */
import type { OrgUser } from '#/core/session/person';
import { selectOrgUserAction, setActingUserId } from '#/core/store/actions';
import {
  defaultFilters,
  adminTimesheetsFiltersReducer as reduce,
  updateAdminTimesheetsFiltersAction,
} from './adminTimesheetsFilters';

/**
 * Only the applied filters are set here; the raw copy keeps its defaults.
 */
const chosen = reduce(
  undefined,
  updateAdminTimesheetsFiltersAction({ ...defaultFilters, orgId: 'birchwood', schoolYearId: '1', locationIds: ['2'] }),
);
const memberOf = (orgId: string) => selectOrgUserAction({ id: '1', orgId } as OrgUser);

test.each([
  ['the same organisation', memberOf('birchwood'), chosen.filters],
  ['another organisation', memberOf('cedar'), defaultFilters],
  ['no organisation', selectOrgUserAction(null), defaultFilters],
  ['another person', setActingUserId(7), defaultFilters],
])('with %s selected, the choice belongs to it', (_, action, filters) => {
  // The organisation is compared, not the person record: another membership in 'birchwood' keeps
  // the choice, while 'cedar' resets it.
  expect(reduce(chosen, action)).toEqual({ filters, rawFilters: defaultFilters });
});
