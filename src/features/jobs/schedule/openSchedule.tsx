/*
 * Renders the schedule's navigator for tests, with a substitute as the user, on a fixed date.
 * Callers choose the permissions, the school years and a page to start on; everything else has a
 * default. The clock is set before the pages are opened, so that the first render already sees the
 * fixed date.
 */
import type { PermissionEnum } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import type { SchoolYear } from '#/core/organisation/schoolYears';
import { MY_ASSIGNMENTS_ROUTE } from '#/core/routes/routeNames';
import type { OrgUser } from '#/core/session/user';
import { now, openPages } from '../openPages';
import { ScheduleScreen } from './ScheduleScreen';

/**
 * The start date is the id as well, so two years in one test need different starts.
 */
export const schoolYear = (startDate: string, endDate: string, isCurrentSchoolYear = false): SchoolYear => ({
  id: startDate,
  startDate,
  endDate,
  isCurrentSchoolYear,
  earliestDateForAbsenceEntry: startDate,
});

// Only the date is another.
const doNotFake = [
  'cancelAnimationFrame',
  'clearImmediate',
  'clearInterval',
  'clearTimeout',
  'hrtime',
  'nextTick',
  'performance',
  'queueMicrotask',
  'requestAnimationFrame',
  'setImmediate',
  'setInterval',
  'setTimeout',
] as const;

/**
 * Takes these types from openPages' own second parameter, so they change along with it.
 */
interface Options extends Pick<NonNullable<Parameters<typeof openPages>[1]>, 'schoolYears' | 'control'> {
  permissions?: PermissionEnum[];
  /** The page that is opened above the schedule. */
  page?: { name: string; params: object };
}

/** For tests: a substitute with these permissions looks at the schedule. */
export function openSchedule({
  permissions = [],
  schoolYears = [schoolYear('2025-07-01', '2026-06-30', true)],
  page,
  control,
}: Options = {}) {
  // The functions listed stay real, so waiting for timers and promises works as usual. The copy is
  // needed because the list is read-only.
  jest.useFakeTimers({ now, doNotFake: [...doNotFake] });
  // The list is always the bottom route, and `page` lies on top of it. The organisation's id must
  // be the same in both places, or the permissions would belong to another one than the selected.
  return openPages(<ScheduleScreen />, {
    control,
    schoolYears,
    routes: [{ name: MY_ASSIGNMENTS_ROUTE }, ...(page ? [page] : [])],
    user: {
      interfaceType: UserInterfaceType.SUBSTITUTE_TYPE,
      selectedOrgUser: { orgId: '10000' } as OrgUser,
      userAccess: {
        isSysAdmin: false,
        permissionsByOrg: [
          {
            orgId: '10000',
            permissions,
            permissionsByRole: [{ role: 'substitute', permissions, permissionRestrictions: [] }],
          },
        ],
      },
    },
  });
}
