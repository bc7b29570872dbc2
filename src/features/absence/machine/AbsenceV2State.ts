import type { SchoolYear } from '#/core/organisation/SchoolYear';
import type { TimerId } from '#/core/store/appCmd';
import type { AbsenceV2UIState } from './calendar/AbsenceV2UIState';
import type { AbsenceForm } from './form/AbsenceForm';
import type { AbsenceLoadingError } from './loading/AbsenceLoadingResult';
import type { AbsenceLoadingState } from './loading/AbsenceLoadingState';
import type { AbsenceLoadingParameters, AbsenceServerData } from './loading/AbsenceServerData';
import type { AbsenceV2ActiveMutationState, AbsenceV2IdleMutationState } from './saving/AbsenceV2MutationState';

declare module '#/core/store/rootState' {
  interface RootState {
    /** The absence that is open. Missing until it is known what the person may do. */
    absenceV2?: AbsenceV2State;
  }
}

/**
 * One opening of the form. Whatever is asked for it carries this very record, so that an answer to an earlier opening
 * is known as such, also when both are about the same absence.
 */
export interface AbsenceOpening {
  parameters: AbsenceLoadingParameters;
}

interface FullData {
  opening: AbsenceOpening;
  serverData: AbsenceServerData;
  ui: AbsenceV2UIState;
  form: AbsenceForm;
  /** Until this timer ends, an absence that was created here isn't watched yet. */
  watchTimeoutId?: TimerId;
}

export interface LoadedAbsenceV2State extends FullData {
  type: 'loaded';
  mutation: AbsenceV2IdleMutationState;
}

export interface SavingAbsenceV2State extends FullData {
  type: 'saving';
  mutation: AbsenceV2ActiveMutationState;
}

/** A form that the person works on. */
export type OpenAbsenceV2State = LoadedAbsenceV2State | SavingAbsenceV2State;

/** The person must agree before the changes of this form give way to another absence. */
export interface ReadyToClearAbsenceV2State extends FullData {
  type: 'readyToClear';
  mutation: OpenAbsenceV2State['mutation'];
  newParameters: AbsenceLoadingParameters;
}

export interface LoadingFailedAbsenceV2State {
  type: 'loadingFailed';
  opening: AbsenceOpening;
  /** How far it got; a late answer can still carry it on. */
  state?: AbsenceLoadingState;
  error: AbsenceLoadingError;
  /** The years that were known: with others it may succeed. */
  schoolYears: SchoolYear[];
}

export interface DeletedAbsenceV2State {
  type: 'deleted';
  absenceId?: string;
}

export type AbsenceV2State =
  | {
      type: 'waitingForParameters';
      /** For whom an administrator creates an absence. */
      employeeId?: string;
      /** The form that was open, whose changes are not to be lost. */
      previous?: OpenAbsenceV2State;
    }
  /** The screens start their pages anew. */
  | { type: 'waitingForReset'; parameters: AbsenceLoadingParameters }
  | { type: 'loading'; opening: AbsenceOpening; state: AbsenceLoadingState }
  | LoadingFailedAbsenceV2State
  | OpenAbsenceV2State
  | ReadyToClearAbsenceV2State
  | DeletedAbsenceV2State;

/** The states in which there is a form to show. */
export const fullDataStates = ['loaded', 'saving', 'readyToClear'] as const;
