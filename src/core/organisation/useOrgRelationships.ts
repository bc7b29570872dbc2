import { useMemo } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import type { OrganizationRelationshipType } from '#/core/api/schema.generated';
import { useRows } from '#/core/api/useRows';
import { useGetOrganizationRelationshipsQuery } from './operations.generated';

/** The organisations that one has to do with, all or those of one kind. */
export function useOrgRelationships(orgId?: string | null, type?: OrganizationRelationshipType) {
  const { data } = useGetOrganizationRelationshipsQuery({ variables: orgId ? { orgId } : skipToken });
  const rows = useRows(data?.organizationRelationship?.all);
  return useMemo(() => rows.filter(({ relationshipType }) => !type || relationshipType === type), [rows, type]);
}
