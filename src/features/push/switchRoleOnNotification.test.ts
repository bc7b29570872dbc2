/*
 * Checks that `switchRoleOnNotification` brings both the role of a message and an administered
 * organisation that suits it. Each case fills the store, makes the switch, and then compares the
 * role and the selected organisation and looks for a reset of the clock.
 */
import type { UserInterfaceType } from '#/core/constants/interface';
import type { OrgUser } from '#/core/session/person';
import {
  selectOrgUserAction,
  updateAdminOrgUsersList,
  updateAvailableInterfaceTypesAction,
  updateUserInterfaceTypeAction,
} from '#/core/store/actions';
import { resetClock } from '#/core/store/resetClock';
import { startPhone } from '#testing/startPhone';
import { switchRoleOnNotification } from './switchRoleOnNotification';

/**
 * Both are administered, and north comes first, which makes it the one expected when a message
 * names no organisation.
 */
const [north, south] = ['north', 'south'].map((id) => ({ id, isAdmin: true, organization: { id } }) as OrgUser);

// After the title come the role before, the role of the message, the organisation selected before,
// the one the message names and the one expected afterwards. In the last row 'east' is not among
// the administered ones and the role becomes employee, so south is deselected.
test.each<[string, UserInterfaceType, UserInterfaceType, OrgUser | undefined, string | undefined, string | undefined]>([
  ['an organisation that they administer', 'EMPLOYEE_TYPE', 'ADMIN_TYPE', undefined, 'south', 'south'],
  ['no organisation, to an administrator', 'EMPLOYEE_TYPE', 'ADMIN_TYPE', undefined, undefined, 'north'],
  ['another organisation than the one they administer just now', 'ADMIN_TYPE', 'ADMIN_TYPE', north, 'south', 'south'],
  ['an organisation where they only work', 'ADMIN_TYPE', 'EMPLOYEE_TYPE', south, 'east', undefined],
])('a message about %s brings the role and a place where it has pages', (_, from, to, selected, OrgId, expected) => {
  const { store, actions } = startPhone();
  for (const action of [
    updateAvailableInterfaceTypesAction([from, to]),
    updateAdminOrgUsersList([north, south] as OrgUser[]),
    updateUserInterfaceTypeAction(from),
    selectOrgUserAction(selected ?? null),
  ]) {
    store.dispatch(action);
  }
  expect(switchRoleOnNotification(store)(to, { data: { OrgId } })).toBe(true);
  const { interfaceType, selectedOrgUser } = store.getState().user;
  expect([interfaceType, selectedOrgUser?.id]).toEqual([to, expected]);
  // The clock holds another workplace's hours.
  expect(actions).toContainEqual(resetClock());
});
