import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type { AbsentEmployeeSchedule } from '../../operations.generated';
import type { ParsedAbsence } from './parseAbsence';
import type { ParsedEffectiveAbsenceReason } from './parseEffectiveAbsenceReason';
import type { ParsedEmployee } from './parseEmployee';
import type { ReasonBalances } from './parseReasonBalances';

/** The absence that the screens ask for. */
export const AbsenceLoadingParameters = variant({
  create: fields<{ employeeId: string; orgId: string }>(),
  edit: fields<{ absenceId: string }>(),
});
export type AbsenceLoadingParameters = VariantOf<typeof AbsenceLoadingParameters>;

/** What a form stands on. */
export interface AbsenceServerData {
  /** The year whose reasons and balances are here. */
  schoolYearId: string;
  orgId: string;
  employee: ParsedEmployee;
  /** None for a new absence. */
  absence?: ParsedAbsence;
  absenceReasonBalances: ReasonBalances;
  effectiveAbsenceReasons: ParsedEffectiveAbsenceReason[];
  initialEmployeeSchedule?: { data: AbsentEmployeeSchedule; months: string[] };
}
