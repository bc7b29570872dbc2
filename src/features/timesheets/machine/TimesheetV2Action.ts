import { fields, scopedVariant, type VariantOf } from '#/core/store/scopedVariant';
import type { EntryId, LocalId, PartialDurationOrSpan } from './form/DayForm';
import type {
  LegalDisclaimer,
  MutationResult,
  Opening,
  PayPeriod,
  PayPeriodsById,
  TimesheetNote,
  TimesheetUser,
  TimesheetView,
  WriteFailure,
} from './TimesheetV2State';

type Given<Value> = Value | null | undefined;

export const cleanPayPeriods = (payPeriods: readonly PayPeriod[]): PayPeriodsById =>
  Object.fromEntries(payPeriods.map((payPeriod) => [payPeriod.id, payPeriod]));
export const cleanTimesheetView = (view: TimesheetView): TimesheetView => ({ ...view });
export const cleanTimesheetUser = (user: TimesheetUser) => user;

/** Of the answer of a write: the sheet that was sent, for it may have been left since. */
interface OfSheet {
  sheet?: Opening;
}
const ofSheet = (sheet?: Opening): OfSheet => (sheet ? { sheet } : {});

const withView = (view?: Given<TimesheetView>, sheet?: Opening): OfSheet & { view?: TimesheetView } => ({
  ...(view && { view: cleanTimesheetView(view) }),
  ...ofSheet(sheet),
});

/** A write without success. When only its answer got lost, the machine asks the server what is so. */
export type WriteFault =
  | WriteFailure
  | {
      type: 'lost';
      /** Those that an auto-fill was to fill. */
      days?: readonly string[];
    };
/** The day wasn't sent: these entries can't be changed any more. */
type DayFault = WriteFault | { type: 'closed'; entryIds: readonly string[] };
const withFailure = <Fault>(failure?: Fault, sheet?: Opening): OfSheet & { failure?: Fault } => ({
  ...(failure && { failure }),
  ...ofSheet(sheet),
});

type OfEntry = { entryId: EntryId };
type OfBreak = OfEntry & { breakId: LocalId };

const userActions = {
  selectPayPeriod: fields<{ payPeriodId: string }>(),
  goBack: {},
  viewDay: fields<{ day: Date }>(),
  viewEntryComments: fields<OfEntry>(),
  submitTimesheet: {},
  /** Days as "yyyy-MM-dd". */
  autoFillTimesheet: fields<{ days: readonly string[] }>(),
  autoFillTimesheetFailed: withFailure<WriteFault>,
  autoFillTimesheetComplete: withView,
  quickFill: {},
  addEntry: {},
  removeEntry: fields<OfEntry>(),
  setStartTime: fields<OfEntry & { startTime: number }>(),
  setEndTime: fields<OfEntry & { endTime: number }>(),
  setTimeDuration: fields<OfEntry & { duration: number | undefined }>(),
  /** The position's id, a comma and the location's. */
  selectPosition: fields<OfEntry & { positionId: string }>(),
  selectJob: fields<OfEntry & { jobId: string }>(),
  addBreak: fields<OfEntry & { initialData?: PartialDurationOrSpan }>(),
  removeBreak: fields<OfBreak>(),
  setBreakStartTime: fields<OfBreak & { startTime: number }>(),
  setBreakEndTime: fields<OfBreak & { endTime: number }>(),
  setBreakTimeDuration: fields<OfBreak & { duration: number | undefined }>(),
  saveDay: {},
  /** The person agreed to what was asked: the step that waited for it goes on. */
  acceptDialog: (forAction: 'submit' | 'save' | 'validation') => ({ forAction }),
  closeValidationDialog: {},
  addComment: fields<{ uuid: string; contents: string; adminOnly: boolean }>(),
  editComment: fields<{ commentId: LocalId; contents: string; adminOnly: boolean }>(),
  deleteComment: fields<{ commentId: LocalId }>(),
};

const queryActions = {
  reset: {},
  loadPayPeriods: (payPeriods: readonly PayPeriod[], currentPayPeriodId: string) => ({
    payPeriods: cleanPayPeriods(payPeriods),
    currentPayPeriodId,
  }),
  loadUser: (user: TimesheetUser) => ({ user: cleanTimesheetUser(user) }),
  loadView: (view: TimesheetView, sheet?: Opening) => ({ view: cleanTimesheetView(view), ...ofSheet(sheet) }),
  loadLegalDisclaimer: (legalDisclaimer: LegalDisclaimer) => ({ legalDisclaimer }),
  submitFailed: withFailure<WriteFault>,
  submitComplete: withView,
  saveDayFailed: withFailure<DayFault>,
  saveDayComplete: withView,
  addCommentComplete: fields<{ uuid: string; result: MutationResult<TimesheetNote> }>(),
  addCommentCreatedTimesheet: fields<{ uuid: string; result: MutationResult<TimesheetView> }>(),
  editCommentComplete: fields<{ commentId: string; result: MutationResult<TimesheetNote> }>(),
  deleteCommentComplete: fields<{
    commentId: string;
    timeSheetId?: string;
    timeEntryId?: string;
    result: MutationResult<unknown>;
  }>(),
};

const scope = '@timesheetV2';

/** What screens and the answers of their commands send. */
export const TimesheetV2UserAction = scopedVariant(scope, userActions);
/** What the loader sends, and the other answers. */
export const TimesheetV2QueryAction = scopedVariant(scope, queryActions);

export type TimesheetV2Action = VariantOf<typeof TimesheetV2Action>;
export const TimesheetV2Action = { ...TimesheetV2UserAction, ...TimesheetV2QueryAction };
