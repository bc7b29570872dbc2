/*
 * Derives the type of a single position from the employee query, with every nullable layer
 * removed.
 */
import type { GetEmployeeByIdQuery } from '../operations.generated';

type Person = NonNullable<NonNullable<GetEmployeeByIdQuery['orgUser']>['byId']>;
type Employee = NonNullable<Person['employee']>;

export type EmployeePosition = NonNullable<NonNullable<Employee['currentPositions']>[number]>;
