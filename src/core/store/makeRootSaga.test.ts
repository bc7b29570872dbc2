/*
 * Runs the root saga in a real Redux store with two workflows, one started by an action type and
 * one by a channel, and notes their runs in one list. The first workflow throws on every run, so
 * the entries that follow its first one show that the watchers go on.
 */
import { applyMiddleware, legacy_createStore as createStore } from 'redux';
import createSagaMiddleware, { type EventChannel, eventChannel } from 'redux-saga';
import { log } from '#/core/log';
import { makeRootSaga } from './makeRootSaga';

test('workflows start with each action or event, and one that fails ends no other', () => {
  jest.spyOn(log, 'error').mockImplementation();
  const runs: unknown[] = [];
  let emit = (_state: string) => {};
  const trackAppState = (): EventChannel<string> =>
    eventChannel((next) => {
      // The root saga opens the channel while it starts, so `emit` already leads into it when the
      // first event is sent below.
      emit = next;
      return () => {};
    });
  const middleware = createSagaMiddleware();
  const store = createStore(() => ({}), applyMiddleware(middleware));
  middleware.run(
    makeRootSaga([
      [
        'SIGN_IN',
        // biome-ignore lint/correctness/useYield: this one ends before it waits for anything
        function* signIn({ name }: { type: string; name: string }) {
          runs.push(name);
          throw new Error('refused');
        },
      ],
      [trackAppState, (state: string) => runs.push(state)],
    ]),
  );
  store.dispatch({ type: 'SIGN_IN', name: 'first' });
  store.dispatch({ type: 'SIGN_IN', name: 'second' });
  emit('background');
  emit('active');
  expect(runs).toEqual(['first', 'second', 'background', 'active']);
});
