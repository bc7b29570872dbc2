import type {
  PERSON_EMPLOYEE_ALL_ABSENCES,
  PERSON_ROUTE,
  PERSON_SUB_ALL_ASSIGNMENTS,
  PERSON_SUB_AVAILABLE_ASSIGNMENTS,
  PROFILE_FOR_SUBSTITUTES,
} from '#/core/routes/routeNames';
import type { GetAllPeopleForOrgQuery } from './operations.generated';

type Paged = NonNullable<NonNullable<GetAllPeopleForOrgQuery['orgUser']>['paged']>;

/** What the list of people knows of one of them. */
export type PersonRow = NonNullable<NonNullable<Paged['results']>[number]>;

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    /** The Android look shows `name` in the page's header. */
    [PERSON_ROUTE]: { selectedUser: PersonRow; name?: string };
    /** The id of the employee's record. */
    [PROFILE_FOR_SUBSTITUTES]: { employeeId: string };
    [PERSON_SUB_ALL_ASSIGNMENTS]: { userId: string; orgUserId: string };
    [PERSON_SUB_AVAILABLE_ASSIGNMENTS]: { userId: string; orgUserId: string };
    /** The id of the person in the organisation. */
    [PERSON_EMPLOYEE_ALL_ABSENCES]: { employeeId: string };
  }
}
