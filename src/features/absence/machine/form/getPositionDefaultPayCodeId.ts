import type { ParsedEmployee } from '../loading/parseEmployee';

export function getPositionDefaultPayCodeId(employee: Pick<ParsedEmployee, 'effectivePositions'>, positionId: string) {
  const payCode = employee.effectivePositions.find(({ id }) => id === positionId)?.positionType?.payCode;
  return payCode && !payCode.isDeleted ? payCode.id : undefined;
}
