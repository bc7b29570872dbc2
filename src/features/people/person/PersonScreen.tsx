import { useState } from 'react';
import { useCanDo } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { OrgUserRole } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { PERSON_ROUTE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { TabSelector } from '#/ui/android/TabSelector';
import { PageFrame } from '#/ui/page/PageFrame';
import { AdminTab } from '../administrator/AdminTab';
import { EmployeeTab } from '../employee/EmployeeTab';
import { fullName } from '../fullName';
import { useGetOrgUserByIdQuery } from '../operations.generated';
import { RoleSelector } from '../RoleSelector';
import { SubstituteTab } from '../substitute/SubstituteTab';
import { InactiveHeader } from './InactiveHeader';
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
  const canDo = useCanDo();
  const [chosenRole, chooseRole] = useState<Role>();
  const query = useGetOrgUserByIdQuery({ variables: selectedUser.id ? { id: selectedUser.id } : skipToken });
  const person = query.data?.orgUser?.byId;

  const selectedRole = chosenRole ?? firstRole(selectedUser, canDo);
  const Tab = tabs[selectedRole];
  const held = rolesOf(person);
  const visible = held.filter(({ value }) => canSee(canDo, value));
  return (
    <PageFrame title={name} hasOwnTitle scrolls={false}>
      {person && !person.active && <InactiveHeader />}
      {!isIos && visible.length > 1 && <TabSelector<Role> options={visible} onChange={chooseRole} />}
      <PersonQueryContext value={query}>
        {canSee(canDo, selectedRole) && (
          <Tab
            orgUserId={person?.id ?? ''}
            selectedRole={selectedRole}
            roleSelectorComponent={
              isIos && held.length > 1 ? (
                <RoleSelector<Role> roles={held} roleFilter={selectedRole} onRoleChange={chooseRole} />
              ) : undefined
            }
          />
        )}
      </PersonQueryContext>
    </PageFrame>
  );
}
