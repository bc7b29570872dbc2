import { put, select } from 'redux-saga/effects';
import { ModalAction } from '#/core/store/modal';
import { type RootState, selectRootState } from '#/core/store/rootState';
import { TimesheetV2Action } from '../machine';

/** Nobody hears any more what came of a save that ran when the app ended. The sheet tells it as soon as it is read. */
export function* settleLeftSave() {
  const { timesheetV2, modal }: RootState = yield select(selectRootState);
  // The agreement that was asked for belongs to a page that is no longer open.
  if (modal.type === 'timesheetV2Disclaimer') yield put(ModalAction.close());
  if (timesheetV2.type !== 'dayForm' || !timesheetV2.saving) return;
  yield put(TimesheetV2Action.saveDayFailed({ type: 'unknown' }));
}
