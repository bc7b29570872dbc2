import { useLocations } from '#/core/organisation/useLocations';

/** An organisation's schools, to choose one from. */
export const useLocationOptions = (orgId?: string | null) =>
  useLocations(orgId).locations.map(({ id, name }) => ({ value: id, label: name }));
