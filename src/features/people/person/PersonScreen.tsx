/*
 * Shows one person under the role that is chosen, or under the first that the viewer may see.
 * `PersonScreen` draws the head from the route's data and lets `Person` mount in a later render,
 * which starts the request for the person. `Person` settles the role, checks the permission and
 * hands over to that role's tab. The query goes down through `PersonQueryContext`, so a tab can
 * follow its state without asking again.
 */
import { useDeferredValue, useState } from 'react';
import { useCanDo } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { OrgUserRole } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { PERSON_ROUTE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { t } from '#/core/text';
import { fullName } from '#/core/utils/fullName';
import { TabSelector } from '#/ui/android/TabSelector';
import { NoRecords } from '#/ui/page/NoRecords';
import { PageFrame } from '#/ui/page/PageFrame';
import { AdminTab } from '../administrator/AdminTab';
import { EmployeeTab } from '../employee/EmployeeTab';
import { useGetOrgUserByIdQuery } from '../operations.generated';
import { RoleSelector } from '../RoleSelector';
import type { PersonRow } from '../routeParams';
import { SubstituteTab } from '../substitute/SubstituteTab';
import { InactiveHeader } from './InactiveHeader';
import { PersonHead } from './PersonHead';
import { PersonQueryContext } from './PersonQueryContext';
import { canSee, firstRole, type Role, rolesOf } from './roles';

const tabs = {
  [OrgUserRole.Administrator]: AdminTab,
  [OrgUserRole.Employee]: EmployeeTab,
  [OrgUserRole.ReplacementEmployee]: SubstituteTab,
};

/** A person of the organisation, in one role at a time. */
export function PersonScreen() {
  const { selectedUser, name = fullName(selectedUser) } = useRouteParams(PERSON_ROUTE);
  // A press is answered with what the list of people knew. All that has to be asked for begins after that.
  const hasAll = useDeferredValue(true, false);
  return (
    <PageFrame title={name} hasOwnTitle scrolls={false}>
      {hasAll ? <Person selectedUser={selectedUser} /> : <PersonHead />}
    </PageFrame>
  );
}

function Person({ selectedUser }: { selectedUser: PersonRow }) {
  const canDo = useCanDo();
  const [chosenRole, chooseRole] = useState<Role>();
  const query = useGetOrgUserByIdQuery({
    variables: selectedUser.id ? { id: selectedUser.id } : skipToken,
    fetchPolicy: 'cache-and-network',
  });
  const person = query.data?.orgUser?.byId;

  // Until somebody chooses, the role comes from the list's row, so the tab needn't wait for the
  // person's record.
  const selectedRole = chosenRole ?? firstRole(selectedUser, canDo);
  // The switch turns at once, also when the tab has much to draw.
  const shownRole = useDeferredValue(selectedRole);
  // Taken from the record, unlike the role above, so no role switch shows before the record is
  // there.
  const held = rolesOf(person);
  // Feeds the Android switch; the iOS selector gets `held` instead.
  const visible = held.filter(({ value }) => canSee(canDo, value));
  // Tests the deferred role, the one about to be drawn, so a tab never mounts for a role that the
  // viewer may not see.
  if (!shownRole || !canSee(canDo, shownRole)) {
    return (
      <>
        <PersonHead />
        <NoRecords title={rolesOf(selectedUser).length > 0 ? t('You may not see this person’s details') : undefined} />
      </>
    );
  }
  // Follows `shownRole`, while the iOS selector gets `selectedRole`: for a moment the selector may
  // be ahead of the tab below it.
  const Tab = tabs[shownRole];
  return (
    <>
      {person && !person.active && <InactiveHeader />}
      {!isIos && visible.length > 1 && <TabSelector<Role> options={visible} onChange={chooseRole} />}
      <PersonQueryContext value={query}>
        <Tab
          orgUserId={person?.id ?? ''}
          selectedRole={shownRole}
          roleSelectorComponent={
            isIos && held.length > 1 ? (
              <RoleSelector<Role> roles={held} roleFilter={selectedRole ?? shownRole} onRoleChange={chooseRole} />
            ) : undefined
          }
        />
      </PersonQueryContext>
    </>
  );
}
