import { PositionScheduleMode } from '#/core/api/schema.generated';
import type { AbsenceEmployeeReturn } from '../../operations.generated';
import { datedRows } from './datedRows';

/** The absent employee, with the positions from which an absence can be taken. */
export type ParsedEmployee = ReturnType<typeof parseEmployee>;
export type ParsedPosition = ParsedEmployee['effectivePositions'][number];

export const parseEmployee = (employee: AbsenceEmployeeReturn) => ({
  ...employee,
  effectivePositions: datedRows(employee.effectivePositions, 'startDate', 'endDate').filter(
    ({ positionScheduleMode }) => positionScheduleMode !== PositionScheduleMode.FlexibleNoSchedule,
  ),
});
