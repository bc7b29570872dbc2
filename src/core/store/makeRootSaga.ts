import type { EventChannel } from 'redux-saga';
import { call, takeEvery } from 'redux-saga/effects';
import { log } from '#/core/log';

/**
 * What starts a workflow, and the workflow. It starts with every action of a type, or with every event of a channel
 * that opens with the store; runs may overlap.
 */
export type Workflow = readonly [
  start: string | (() => EventChannel<NonNullable<unknown>>),
  run: (event: never) => unknown,
];

/** The workflow that waits for all the others' starts. */
export const makeRootSaga = (workflows: readonly Workflow[]) =>
  function* sagas() {
    for (const [start, run] of workflows) {
      const guarded = function* (event: unknown) {
        try {
          yield call(run, event as never);
        } catch (error) {
          // An error that escapes would end every workflow, not just this run.
          log.error(`${error} in workflow ${run.name}`);
        }
      };
      if (typeof start === 'string') yield takeEvery(start, guarded);
      else yield takeEvery(start(), guarded);
    }
  };
