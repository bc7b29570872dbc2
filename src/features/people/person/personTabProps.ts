import type { ReactNode } from 'react';
import type { OrgUserRole } from '#/core/api/schema.generated';

/** Of each role's tab on a person's page. */
export interface PersonTabProps {
  /** Empty until the server has told who the person is. */
  orgUserId: string;
  selectedRole: OrgUserRole;
  /** The switch between the person's roles, which the iOS look shows below the name. */
  roleSelectorComponent?: ReactNode;
}
