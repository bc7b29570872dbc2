import type { GetAllSchoolYearsQuery } from './operations.generated';

/** A school year as the server sends it, its dates as texts. */
export type SchoolYear = NonNullable<NonNullable<NonNullable<GetAllSchoolYearsQuery['schoolYear']>['all']>[number]>;
