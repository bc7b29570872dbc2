import type { useAccountingCodes } from '#/core/organisation/useAccountingCodes';

type AccountingCode = ReturnType<typeof useAccountingCodes>['accountingCodes'][number];

/** The codes that the costs of a school may be booked to. */
export const codesOfLocation = (codes: readonly AccountingCode[], locationId?: string | null) =>
  codes.filter(({ allLocations, locationIds }) => allLocations || (locationId && locationIds?.includes(locationId)));
