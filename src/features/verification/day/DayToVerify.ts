import type { GetVacancyDetailsQuery } from '../operations.generated';

/** One day of a job, with the substitute who worked on it. */
export type DayToVerify = NonNullable<
  NonNullable<NonNullable<GetVacancyDetailsQuery['vacancy']>['getAssignmentsForVerify']>[number]
>;
