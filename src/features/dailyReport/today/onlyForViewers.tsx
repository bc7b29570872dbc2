import type { ComponentType } from 'react';
import { Can } from '#/core/access/Can';
import { PermissionEnum } from '#/core/api/schema.generated';

/** Whoever may not see absences and vacancies finds an empty page, and the server isn't asked. */
export const onlyForViewers = (Page: ComponentType) => () => (
  <Can do={[PermissionEnum.AbsVacView]}>
    <Page />
  </Can>
);
