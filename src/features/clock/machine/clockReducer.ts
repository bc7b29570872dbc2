/*
 * Reduces what is sent to the clock to one state. It loads until the server data is complete; then
 * midFlow takes choices, confirmation holds a complete one, and submitting waits for the server's
 * answer, which leads back to midFlow. clockReducer takes the scope off an action and hands it to
 * reducer, where the state's type decides what counts; other actions change nothing. A server
 * error leads out of whichever state it meets, and acknowledging it goes on from the fallback or
 * loads anew.
 */
import type { Action as StoreAction } from 'redux';
import { CLOCK_SCOPE } from '#/core/store/resetClock';
import {
  descope,
  fields,
  isVariantOf,
  scopedVariant,
  type VariantOf,
  variant,
  wrapVariantInScope,
} from '#/core/store/scopedVariant';
import { ClockError, CommentInfo } from './clockTypes';
import { type CorrectionEntry, CorrectionsAction, correctionsReducer } from './corrections';
import {
  type ChoosingFlowState,
  type CompleteFlowState,
  type FlowState,
  flowReducer,
  flowStateFromServerData,
} from './flowState';
import { FlowAction } from './selection';
import {
  type CompletedServerData,
  completedServerDataReducer,
  initialServerDataState,
  loadingServerDataReducer,
  type ServerData,
  ServerDataAction,
  type ServerDataOf,
} from './serverData';

declare module '#/core/store/rootState' {
  interface RootState {
    clock: ClockState;
  }
}

/**
 * What the three states with data share. They differ in how far the choices are, and submitting
 * also demands a comment of type 'added'.
 */
interface Stay<Data extends FlowState, Comment extends CommentInfo = CommentInfo> {
  data: Data;
  comment: Comment;
  corrections: readonly CorrectionEntry[];
}

export type State = VariantOf<typeof State>;
export const State = variant({
  loading: fields<{ serverData: ServerDataOf<'loading' | 'reloadingClock'> }>(),
  midFlow: fields<Stay<ChoosingFlowState>>(),
  confirmation: fields<Stay<CompleteFlowState>>(),
  submitting: fields<Stay<CompleteFlowState, Extract<CommentInfo, { type: 'added' }>>>(),
  error: fields<{
    value: ClockError;
    /** Where the clock goes on from. Without it, it loads everything anew. */
    fallback?: { serverData: CompletedServerData; corrections: readonly CorrectionEntry[] };
  }>(),
});

export type Action = VariantOf<typeof Action>;
export const Action = variant({
  acknowledgeError: {},
  setServerError: (payload: string) => ({ payload }),
  /** Whether the district asks for a comment. */
  setPromptForComment: (payload: boolean) => ({ payload }),
  /** Confirms the clock event, with the comment if there is one. */
  finishClockEvent: (payload?: string) => ({ payload }),
  ...ServerDataAction,
  ...FlowAction,
  ...CorrectionsAction,
});

/** What is sent to the clock. */
export const ClockAction = { ...wrapVariantInScope(CLOCK_SCOPE, Action), ...scopedVariant(CLOCK_SCOPE, { reset: {} }) };

export type ClockState = State & {
  /** How the next page replaces the one that shows. */
  animationTypeForReplace: 'push' | 'pop';
};

export const initialState: State = State.loading({ serverData: initialServerDataState });
const initialClock: ClockState = { ...initialState, animationTypeForReplace: 'push' };

const isServerDataAction = isVariantOf(ServerDataAction);
const isFlowAction = isVariantOf(FlowAction);
const isCorrectionsAction = isVariantOf(CorrectionsAction);

const isComplete = (data: FlowState): data is CompleteFlowState =>
  data.type === 'completeEmployee' || data.type === 'completeSubstitute';

export function reducer(state: State, action: Action): State {
  if (action.type === 'setServerError') {
    const value = ClockError.serverError({ message: action.payload });
    // Without a fallback, acknowledging the error starts again from initialState.
    if (state.type === 'loading' || state.type === 'error') return State.error({ value });
    // Only the server data survives: the choices, the comment and the corrections begin anew after
    // the error.
    return State.error({ value, fallback: { serverData: state.data.serverData, corrections: [] } });
  }
  switch (state.type) {
    case 'loading':
      return isServerDataAction(action) ? enter(reduceLoading(state.serverData, action)) : state;
    case 'midFlow':
      return reduceMidFlow(state, action);
    case 'confirmation':
      return reduceConfirmation(state, action);
    case 'submitting':
      // Neither going back nor a reload gets through while the event is under way. So whoever
      // sends it must dispatch returnClockEvent before reloadStatus, or the reload is lost.
      if (action.type !== 'returnClockEvent') return state;
      return enter(completedServerDataReducer(state.data.serverData, action), state.corrections);
    case 'error':
      if (action.type !== 'acknowledgeError') return state;
      return state.fallback ? enter(state.fallback.serverData, state.fallback.corrections) : initialState;
  }
}

const reduceLoading = (serverData: ServerDataOf<'loading' | 'reloadingClock'>, action: ServerDataAction) =>
  serverData.type === 'loading'
    ? loadingServerDataReducer(serverData, action)
    : completedServerDataReducer(serverData, action);

/** The state for what the server has said: the main page, once all is known. */
function enter(serverData: ServerData, corrections: readonly CorrectionEntry[] = []): State {
  switch (serverData.type) {
    case 'loading':
    case 'reloadingClock':
      return State.loading({ serverData });
    case 'error':
      return State.error({ value: serverData.value });
    default:
      // The comment is unknown each time the main page is entered, until setPromptForComment
      // decides it again.
      return State.midFlow({
        data: flowStateFromServerData(serverData),
        comment: CommentInfo.unknown(),
        corrections,
      });
  }
}

const decideComment = (isAsked: boolean) => (isAsked ? CommentInfo.prompt() : CommentInfo.skip());

/** On with the choices, or to the confirmation when nothing is left to choose. */
const follow = ({ comment, corrections }: Stay<FlowState>, data: FlowState): State =>
  isComplete(data) ? State.confirmation({ data, comment, corrections }) : State.midFlow({ data, comment, corrections });

function reduceMidFlow(state: Extract<State, { type: 'midFlow' }>, action: Action): State {
  const { data } = state;
  if (isServerDataAction(action)) {
    const serverData = completedServerDataReducer(data.serverData, action);
    // A reload or an error drops the choices and corrections. Other news keeps them: the old data
    // goes along, so that the flow can be carried over.
    return serverData.type === 'reloadingClock' || serverData.type === 'error'
      ? enter(serverData)
      : { ...state, data: flowStateFromServerData(serverData, data) };
  }
  if (isCorrectionsAction(action)) {
    const { availableCorrections } = data.serverData.currentClock;
    return { ...state, corrections: correctionsReducer(state.corrections, action, availableCorrections) };
  }
  if (isFlowAction(action)) return follow(state, flowReducer(data, action));
  if (action.type === 'setPromptForComment') return { ...state, comment: decideComment(action.payload) };
  return state;
}

function reduceConfirmation(state: Extract<State, { type: 'confirmation' }>, action: Action): State {
  switch (action.type) {
    case 'goBack': {
      const { statuses } = state.data.serverData.currentClock;
      // Another organisation may be chosen next, which has a wish of its own.
      const isDecided = statuses.every(({ orgId }) => orgId === statuses[0]?.orgId);
      // Statuses from two districts make the comment unknown again; with one district, or no
      // statuses, the earlier decision holds.
      const comment = isDecided ? state.comment : CommentInfo.unknown();
      return follow({ ...state, comment }, flowReducer(state.data, action));
    }
    case 'setPromptForComment':
      return { ...state, comment: decideComment(action.payload) };
    case 'finishClockEvent':
      // Without a comment this is still 'added', with undefined in it, as submitting demands.
      return State.submitting({ ...state, comment: CommentInfo.added({ comment: action.payload }) });
    default:
      return state;
  }
}

const isClockAction = isVariantOf(ClockAction);

export function clockReducer(state: ClockState = initialClock, action: StoreAction<string>): ClockState {
  // The same object comes back for foreign actions, so selectors see no change.
  if (!isClockAction(action)) return state;
  if (action.type === ClockAction.reset.type) return initialClock;
  // Taken off because State knows nothing of it; the rest loses its union type, hence the cast.
  const { animationTypeForReplace: _, ...before } = state;
  const after = reducer(before as State, descope(action) as Action);
  // A new object even where reducer changed nothing, so effects that depend on the clock run again
  // after each clock action. They have to guard against doing their work twice, as
  // useSendClockEvent does with sending.
  return { ...after, animationTypeForReplace: action.type === ClockAction.goBack.type ? 'pop' : 'push' };
}
