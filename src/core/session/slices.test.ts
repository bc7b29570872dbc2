/*
 * Feeds actions straight into the reducers, without a store, and compares whole states. That way a
 * test shows both what an action changes and what it must leave alone. The larger part is about
 * acting as another person, whose choices are worked out from their memberships.
 */
import type { SchoolYear } from '#/core/organisation/SchoolYear';
import { schoolYearReducer } from '#/core/organisation/schoolYears';
import {
  populateImpersonatedUserData,
  resetActingUserId,
  setActingUserId,
  setSchoolYearsAction,
  updateAuthCredentialsAction,
  updateAuthRefreshTokenAction,
  updateUserAppRating,
} from '#/core/store/actions';
import { authReducer } from './auth';
import type { OrgUser, UserRecord } from './person';
import { userReducer } from './user';

const orgUser = (roles: Partial<OrgUser>) =>
  ({ externalId: 'x', isAdmin: false, isEmployee: false, isReplacementEmployee: false, ...roles }) as OrgUser;
/**
 * The empty externalId is on purpose: the state is expected to hold null for it.
 */
const admin = orgUser({ isAdmin: true, externalId: '' });
const employeeAndAdmin = orgUser({ isAdmin: true, isEmployee: true });
const employeeAndSub = orgUser({ isEmployee: true, isReplacementEmployee: true });

// In the second case the null membership is skipped and the first real one is selected, yet the
// roles come from all of them, with admin listed once. In the third the substitute goes before the
// employee, while interfaceTypesOf puts them the other way round.
test.each([
  {
    person: 'without organisations',
    orgUsers: null,
    expected: { selectedOrgUser: null, externalId: null, interfaceType: null, availableInterfaceTypes: [] },
    admins: [],
  },
  {
    person: 'with two organisations',
    orgUsers: [null, admin, employeeAndAdmin],
    expected: {
      selectedOrgUser: admin,
      externalId: null,
      interfaceType: 'ADMIN_TYPE',
      availableInterfaceTypes: ['ADMIN_TYPE', 'EMPLOYEE_TYPE'],
    },
    admins: [admin, employeeAndAdmin],
  },
  {
    person: 'who is employee and substitute',
    orgUsers: [employeeAndSub],
    expected: {
      selectedOrgUser: employeeAndSub,
      externalId: 'x',
      interfaceType: 'SUBSTITUTE_TYPE',
      availableInterfaceTypes: ['SUBSTITUTE_TYPE', 'EMPLOYEE_TYPE'],
    },
    admins: [],
  },
])('acting as a person $person takes their choices and keeps the rest', ({ orgUsers, expected, admins }) => {
  // Sets a rating and an acting user first, so that the spread of the earlier state below has
  // something to lose.
  const before = userReducer(userReducer(undefined, updateUserAppRating()), setActingUserId(7));
  const after = userReducer(before, populateImpersonatedUserData({ id: '7', orgUsers } as UserRecord));
  expect(after).toEqual({ ...before, userId: '7', ...expected, availableAdminOrgUsers: admins });
  expect(userReducer(after, resetActingUserId()).impersonation).toEqual({ actingUserId: null });
});

test('a refreshed token set leaves the refresh token of the sign-in', () => {
  const signedIn = authReducer(undefined, updateAuthRefreshTokenAction('of the sign-in'));
  const refreshed = { access_token: 'new', refresh_token: 'newer' };
  // The newer refresh token stays inside the credentials; the one beside them is still that of the
  // sign-in.
  expect(authReducer(signedIn, updateAuthCredentialsAction(refreshed))).toEqual({
    refreshToken: 'of the sign-in',
    credentials: refreshed,
  });
});

test('no answer keeps the school years, an empty one empties them', () => {
  const years = [{ id: '1' } as SchoolYear];
  // toBe asks for the very same array, so a copy with equal years would fail.
  expect(schoolYearReducer(years, setSchoolYearsAction(null))).toBe(years);
  expect(schoolYearReducer(years, setSchoolYearsAction([]))).toEqual([]);
});
