import { useDispatch, useSelector, useStore } from 'react-redux';
import type { Action, Dispatch, Store } from 'redux';
import type { SchoolYear } from '#/core/organisation/SchoolYear';
import type { UserAccess } from '#/core/session/person';
import type { UserState } from '#/core/session/user';
import type { ModalState } from './modal';

/**
 * The whole state. Every slice adds its key where it is defined:
 * `declare module '#/core/store/rootState' { interface RootState { … } }`.
 */
export interface RootState {
  modal: ModalState;
}

/** What the absence machine knows of the other slices, as they are after the same action. */
export interface AbsenceV2ReducerContext {
  interfaceType: UserState['interfaceType'];
  schoolYears: SchoolYear[];
  timestamp: Date;
  user: UserState;
  userAccess: UserAccess;
}

/** Draws the caller again when the selected value changes by identity. */
export const useAppSelector = useSelector.withTypes<RootState>();
export const useAppDispatch = useDispatch.withTypes<Dispatch<Action>>();
export const useAppStore = useStore.withTypes<Store<RootState, Action>>();

export const selectRootState = (state: RootState) => state;
export const selectUser = (state: RootState) => state.user;
