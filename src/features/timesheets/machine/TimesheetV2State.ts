import type { Outcome } from '#/core/api/findOut';
import type { GetTimeSubmitLegalDisclaimerQuery } from '#/core/organisation/operations.generated';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type {
  GetPayPeriodOptionsForDateRangeQuery,
  GetTimesheetOrgUserQuery,
  TimeSheetNotesReturn,
  TimeSheetViewReturn,
} from '../operations.generated';
import type { DayForm, EntryId } from './form/DayForm';

type Present<Value> = NonNullable<Value>;

/** The pay period as the server tells it. */
export type PayPeriod = Present<
  Present<Present<GetPayPeriodOptionsForDateRangeQuery['payPeriod']>['byDateRange']>[number]
>;
export type PayPeriodsById = { readonly [id: string]: PayPeriod };

/** The person whose sheet it is. */
export type TimesheetUser = Present<Present<GetTimesheetOrgUserQuery['orgUser']>['byId']>;

export type TimesheetView = TimeSheetViewReturn;
export type TimesheetWeek = TimesheetView['weeks'][number];
export type TimesheetDay = TimesheetWeek['days'][number];
export type TimeEntryView = TimesheetDay['timeEntries'][number];
export type TimesheetShift = Present<Present<TimesheetDay['scheduleDate']>['shifts']>[number];
export type TimesheetNote = TimeSheetNotesReturn;

/** What the organisation has people agree to before their hours go out. */
export type LegalDisclaimer = Present<
  Present<
    Present<Present<GetTimeSubmitLegalDisclaimerQuery['organization']>['byId']>['config']
  >['submitTimeLegalDisclaimer']
>;

/** The view opened at one day: that day can be edited while everything else stays as it was loaded. */
export interface UnzippedView {
  restOfView: Omit<TimesheetView, 'weeks'>;
  otherWeeks: { before: readonly TimesheetWeek[]; after: readonly TimesheetWeek[] };
  restOfWeek: Omit<TimesheetWeek, 'days'>;
  otherDays: { before: readonly TimesheetDay[]; after: readonly TimesheetDay[] };
  day: TimesheetDay;
}

/** A comment that was sent and isn't answered yet. Without `entryId` it stands on the sheet. */
export type CommentMutation = VariantOf<typeof CommentMutation>;
export const CommentMutation = variant({
  added: fields<{ uuid: string; contents: string; adminOnly: boolean; entryId?: string }>(),
  edited: fields<{ commentId: string; contents: string; adminOnly: boolean; entryId?: string }>(),
  deleted: fields<{ commentId: string; entryId?: string }>(),
});

export interface CommentQueue {
  inFlight: readonly CommentMutation[];
  error: readonly CommentMutation[];
}

export type MutationResult<Value> = { type: 'success'; value: Value } | { type: 'failure' };
export const MutationResult = {
  success: <Value>({ value }: { value: Value }): MutationResult<Value> => ({ type: 'success', value }),
  failure: (): MutationResult<never> => ({ type: 'failure' }),
};

interface Periods {
  currentPayPeriodId: string;
  periods: PayPeriodsById;
}

/** What has arrived of a sheet that is being loaded. */
export type Loaded = VariantOf<typeof Loaded>;
export const Loaded = variant({
  none: {},
  periods: fields<Periods>(),
  user: fields<{ user: TimesheetUser }>(),
  view: fields<{ view: TimesheetView }>(),
  periodsAndUser: fields<Periods & { user: TimesheetUser }>(),
  periodsAndView: fields<Periods & { view: TimesheetView }>(),
  userAndView: fields<{ user: TimesheetUser; view: TimesheetView }>(),
  done: fields<Periods & { user: TimesheetUser; view: TimesheetView }>(),
});

/** Why a save, a submission or an auto-fill gave nothing: `notifyFailure` says it. */
export type WriteFailure = Exclude<Outcome<unknown>, { type: 'done' }>;

interface Sheet {
  currentPayPeriodId: string;
  payPeriodsById: PayPeriodsById;
  timesheetUser: TimesheetUser;
  commentQueue: CommentQueue;
  legalDisclaimer?: LegalDisclaimer;
}

/** By this a late answer is told from one for the sheet that lies open: each opening loads the pay periods anew. */
export type Opening = Pick<Sheet, 'currentPayPeriodId' | 'payPeriodsById'>;

export const isSameOpening = (one: Opening, state: TimesheetV2State) =>
  state.type !== 'loading' &&
  state.payPeriodsById === one.payPeriodsById &&
  state.currentPayPeriodId === one.currentPayPeriodId;

interface OpenDay extends Sheet {
  view: UnzippedView;
  dayForm: DayForm;
  /** The form as it was sent when nobody could tell whether it arrived. */
  unconfirmed?: DayForm;
  /** The saved entries that somebody else has changed where they are changed here: the page shows both. */
  overtaken?: readonly string[];
  /** Somebody else's work has met what is entered here while its comments were open: that is still to be said. */
  isOvertaken?: true;
}

export type TimesheetV2State = VariantOf<typeof TimesheetV2State>;
export const TimesheetV2State = variant({
  loading: (loaded: Loaded) => ({ loaded }),
  summary: fields<
    Sheet & { view: TimesheetView; submitting: boolean; autoFillSaving: boolean; failure?: WriteFailure }
  >(),
  dayForm: fields<OpenDay & { saving?: boolean; validations?: readonly ValidationIssue[]; failure?: WriteFailure }>(),
  entryComments: fields<OpenDay & { entryId: EntryId }>(),
});

type StateOf<Type> = Extract<TimesheetV2State, { type: Type }>;
export type SummaryState = StateOf<'summary'>;
export type DayFormState = StateOf<'dayForm'>;
export type EntryCommentsState = StateOf<'entryComments'>;
export type FocusedState = DayFormState | EntryCommentsState;
export type LoadedState = SummaryState | FocusedState;

/** What the rules about one day need to know. */
export type EditedDay = Pick<FocusedState, 'view' | 'timesheetUser' | 'dayForm' | 'commentQueue'>;

/** What can be wrong with an entry's time. */
export type ValidationReason =
  | 'incompleteShift'
  | 'negativeShift'
  | 'shiftLongerThanTwelve'
  | 'incompleteBreak'
  | 'breakFillsShift'
  | 'breakIsOutsideOfShift'
  | 'breaksOverlap'
  | 'entriesOverlap';

/** By this people know which entry is meant. */
export type TimeLabel = VariantOf<typeof TimeLabel>;
export const TimeLabel = variant({ startsAt: fields<{ time: number }>(), endsAt: fields<{ time: number }>() });

export interface ValidationIssue {
  reason: ValidationReason;
  positionName?: string;
  timeLabel?: TimeLabel;
  /** It must be mended first. Of everything else people may know better. */
  forbidsSave?: boolean;
  /** It can be mended by taking the break out. */
  hasMissedBreak?: boolean;
}
