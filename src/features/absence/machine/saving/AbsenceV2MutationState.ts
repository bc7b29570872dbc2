import type { ErrorLike } from '@apollo/client';
import type { AppCmd } from '#/core/store/appCmd';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type { AbsenceReturn, GetAbsenceEmployeeScheduleQuery } from '../../operations.generated';
import type { ParsedAbsence } from '../loading/parseAbsence';
import type { MutationPayload } from './MutationPayload';

/** The record of a form that saves nothing now. */
export interface AbsenceV2IdleMutationState {
  type?: undefined;
  /** The absence that was created in this form, until it is changed. */
  createdAbsenceId?: string;
  /** The last save, if nobody could tell what became of it: the next refusal may be due to it. */
  unsure?: MutationPayload;
}

/** One line of a dialog. */
export const AbsenceV2MutationErrorCode = variant({
  code: (
    payload: 'OverlappingDetails' | 'NegativeBalances' | 'AbsenceStartsBeforeWorkday' | 'AbsenceEndsAfterWorkday',
  ) => ({ payload }),
  message: (payload: string) => ({ payload }),
});
export type AbsenceV2MutationErrorCode = VariantOf<typeof AbsenceV2MutationErrorCode>;

type Kept = Omit<AbsenceV2IdleMutationState, 'type'>;
type Sent = Kept & { payload: MutationPayload };

export const AbsenceV2ActiveMutationState = variant({
  /** While the server is first asked for news of the absence, `seen` is what people saw of it. */
  executingInitialSave: fields<Sent & { seen?: ParsedAbsence }>(),
  warnings: fields<Sent & { errorCodes: AbsenceV2MutationErrorCode[] }>(),
  executingIgnoreWarningsSave: fields<Sent>(),
  /**
   * The server is asked what became of `sought`, whose answer got lost. Without a failure that is an earlier save, and this
   * one is yet to be sent. `candidates` are absences that may be the created one.
   */
  findingOut: fields<Sent & { sought: MutationPayload; failure?: ErrorLike; candidates?: readonly string[] }>(),
  /**
   * Once they have been read, the form goes on with the absence that was created after all, or has none any more. `isOvertaken`
   * when they say that somebody else has changed it.
   */
  errors: fields<
    Kept & {
      errorCodes: AbsenceV2MutationErrorCode[];
      created?: AbsenceReturn;
      isGone?: boolean;
      isOvertaken?: boolean;
    }
  >(),
});
export type AbsenceV2ActiveMutationState = VariantOf<typeof AbsenceV2ActiveMutationState>;

export const AbsenceV2MutationAction = variant({
  userClosedDialog: {},
  userConfirmedWarnings: {},
  mutationReturnedError: (payload: ErrorLike) => ({ payload }),
  createReturnedSuccess: (payload: AbsenceReturn) => ({ payload }),
  updateReturnedSuccess: (payload: AbsenceReturn) => ({ payload }),
  deleteReturnedSuccess: {},
  /** The employee's absences, among which a created one may be. */
  foundSchedule: (payload: GetAbsenceEmployeeScheduleQuery) => ({ payload }),
  /** The absence as it is now, if it is. */
  foundAbsence: (payload?: AbsenceReturn | null) => ({ payload }),
  foundNothingOut: {},
});
export type AbsenceV2MutationAction = VariantOf<typeof AbsenceV2MutationAction>;

/** What a save tells the machine after each step. */
export const AbsenceV2MutationOutcome = variant({
  inProgress: fields<{ state: AbsenceV2ActiveMutationState; cmd?: AppCmd<AbsenceV2MutationAction> }>(),
  cancelled: fields<{ state: AbsenceV2IdleMutationState }>(),
  createComplete: fields<{ absence: AbsenceReturn; state: AbsenceV2IdleMutationState }>(),
  editComplete: fields<{ absence: AbsenceReturn; state: AbsenceV2IdleMutationState }>(),
  deleteComplete: {},
});
export type AbsenceV2MutationOutcome = VariantOf<typeof AbsenceV2MutationOutcome>;
