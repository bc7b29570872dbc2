import { createContext, type ReactNode, use } from 'react';
import { type RootState, useAppSelector } from '#/core/store/rootState';

type StateType = 'summary' | 'dayForm' | 'entryComments';
type Children = { children?: ReactNode };

/** The state whose data stands around a page; none outside a timesheet. */
const StateContext = createContext<StateType | undefined>(undefined);

export const SummarySelectorProvider = ({ children }: Children) => (
  <StateContext value="summary">{children}</StateContext>
);
export const DayFormSelectorProvider = ({ children }: Children) => (
  <StateContext value="dayForm">{children}</StateContext>
);
export const EntryCommentsSelectorProvider = ({ children }: Children) => (
  <StateContext value="entryComments">{children}</StateContext>
);

type Selector<Value> = (state: RootState) => Value;
type IsEqual<Value> = (a: Value, b: Value) => boolean;

/** A page may only ask for what its place has. */
function useWithin(name: string, ...states: readonly StateType[]) {
  const type = use(StateContext);
  if (!type || !states.includes(type)) throw new Error(`${name} hook called outside of provider.`);
}

/** For every page of a timesheet. */
export function useLoadedTimesheetV2Selector<Value>(selector: Selector<Value>, isEqual?: IsEqual<Value>) {
  useWithin('useLoadedTimesheetV2Selector', 'summary', 'dayForm', 'entryComments');
  return useAppSelector(selector, isEqual);
}

/** For the pages of the whole sheet. */
export function useUnfocusedTimesheetV2Selector<Value>(selector: Selector<Value>, isEqual?: IsEqual<Value>) {
  useWithin('useUnfocusedTimesheetV2Selector', 'summary');
  return useAppSelector(selector, isEqual);
}

/** For the pages of one day. */
export function useFocusedTimesheetV2Selector<Value>(selector: Selector<Value>, isEqual?: IsEqual<Value>) {
  useWithin('useFocusedTimesheetV2Selector', 'dayForm', 'entryComments');
  return useAppSelector(selector, isEqual);
}

/** For the pages of comments. */
export function useCommentTimesheetV2Selector<Value>(selector: Selector<Value>, isEqual?: IsEqual<Value>) {
  useWithin('useCommentTimesheetV2Selector', 'summary', 'entryComments');
  return useAppSelector(selector, isEqual);
}
