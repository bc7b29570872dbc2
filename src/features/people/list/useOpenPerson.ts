import { useApolloClient } from '@apollo/client/react';
import { useCanDo } from '#/core/access/useCanDo';
import { OrgUserRole } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { PERSON_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { fullName } from '#/core/utils/fullName';
import { nextFrame } from '#/core/utils/nextFrame';
import { GetAdminByIdDocument, GetEmployeeByIdDocument, GetSubstituteByIdDocument } from '../operations.generated';
import { firstRole } from '../person/roles';
import type { PersonRow } from '../routeParams';

const records = {
  [OrgUserRole.Administrator]: GetAdminByIdDocument,
  [OrgUserRole.Employee]: GetEmployeeByIdDocument,
  [OrgUserRole.ReplacementEmployee]: GetSubstituteByIdDocument,
};

/** Opens a person's page, and asks early for the record that it will show first. */
export function useOpenPerson() {
  const client = useApolloClient();
  const canDo = useCanDo();
  const { navigate } = useTypedNavigation();
  return (person: PersonRow) => {
    navigate(PERSON_ROUTE, { selectedUser: person, ...(!isIos && { name: fullName(person) }) });
    const role = firstRole(person, canDo);
    if (!role) return;
    // Once the page is there, which asks for itself and says what is wrong.
    void nextFrame().then(() => client.query({ query: records[role], variables: { id: person.id } }).catch(() => {}));
  };
}
