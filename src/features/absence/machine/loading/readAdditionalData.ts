/*
 * Splits the answer of one query into its three parts and gives each to its parser. The employee
 * decides whether there is a result at all, while the other two parts may be missing.
 */
import type { GetAdditionalDataForAbsenceCreateQuery } from '../../operations.generated';
import type { AbsenceServerData } from './AbsenceServerData';
import { parseEffectiveAbsenceReason } from './parseEffectiveAbsenceReason';
import { parseEmployee } from './parseEmployee';
import { parseReasonBalances } from './parseReasonBalances';

type AdditionalData = Pick<AbsenceServerData, 'employee' | 'absenceReasonBalances' | 'effectiveAbsenceReasons'>;

/** What an absence needs beside itself; nothing without the employee. */
export function readAdditionalData(
  answer: Omit<GetAdditionalDataForAbsenceCreateQuery, '__typename'>,
): AdditionalData | undefined {
  const employee = answer.orgUser?.byId?.employee;
  if (!employee) return undefined;
  // A missing list counts as an empty one, so an employee without balances or reasons still loads.
  // Null entries are filtered out below because the parsers read fields of each entry.
  const balances = answer.absenceReasonBalance?.byEmployeeId ?? [];
  const reasons = answer.orgRef_AbsenceReason?.allEffectiveForEmployee ?? [];
  return {
    employee: parseEmployee(employee),
    absenceReasonBalances: parseReasonBalances(balances.filter((balance) => balance !== null)),
    effectiveAbsenceReasons: reasons.filter((reason) => reason !== null).map(parseEffectiveAbsenceReason),
  };
}
