/*
 * Carries out the GraphQL commands of the loop with one Apollo client. Queries and mutations
 * answer with a promise of a single action, while a watch answers nothing itself and sends its
 * actions through `dispatch` for as long as it lives. Running watches are kept by id together with
 * their tags, and stopping one by id, by tag or in `cleanup` goes through the same function.
 */
import type { ApolloClient, DocumentNode, ErrorLike } from '@apollo/client';
import type { Action } from 'redux';
import { Subscription } from 'rxjs';
import { askOnReturn } from '#/core/api/askOnReturn';
import { askOnServerBack } from '#/core/api/askOnServerBack';
import { log } from '#/core/log';
import type { EffectCmd } from '../appCmd';
import type { Handler } from './commandLoop';

type GraphqlCmd<Instruction> = Extract<EffectCmd, { handler: 'graphql'; instruction: Instruction }>;

const doubleSubmissionMs = 1000;

/** Queries, watches and mutations. Whatever goes wrong with one is told by its fail action. */
export function graphqlCommandHandler(client: ApolloClient) {
  const watches = new Map<string, { tags: readonly string[]; subscription: Subscription }>();
  // Only ever counts up, so the id of an ended watch is not given to a later one.
  let watchCount = 0;
  // Makes the first save infinitely far from a previous one; with 0, a save in the first second of
  // the clock would count as a repeat.
  let timesheetSavedAt = Number.NEGATIVE_INFINITY;

  // The success action is made inside the `try`, so an error thrown while making it is told by the
  // fail action too.
  const queryOnce = async (cmd: GraphqlCmd<'queryOnce'>) => {
    try {
      const { data, error } = await client.query(cmd.clientOptions);
      if (error) throw error;
      return cmd.successActionCreator?.(data as never);
    } catch (error) {
      return cmd.failActionCreator?.(error as ErrorLike);
    }
  };

  const watchQuery = (cmd: GraphqlCmd<'watchQuery'>, dispatch: (action: Action) => void) => {
    watchCount += 1;
    const subscriptionId = `watch-${watchCount}`;
    // Kept and told before it runs: its first answer may come at once, and may end it.
    const subscription = new Subscription();
    watches.set(subscriptionId, { tags: cmd.tags ?? [], subscription });
    const started = cmd.subscriptionActionCreator?.(subscriptionId);
    if (started) dispatch(started);
    // The command's options come last and may override this default, which keeps mere changes of
    // the loading state from being told.
    const query = client.watchQuery({ notifyOnNetworkStatusChange: false, ...cmd.clientOptions });
    // If the `started` action has already led to a stop, the subscription is closed, and whatever
    // is added to it is ended at once.
    subscription.add(
      // A failure is one more result: the watch goes on after it.
      query.subscribe(({ data, error }) => {
        // A result with neither data nor error has nothing to tell yet.
        if (!error && data === undefined) return;
        const action = error
          ? cmd.failActionCreator?.(error)
          : cmd.successActionCreator?.(data as never, subscriptionId);
        if (action) dispatch(action);
      }),
    );
    subscription.add(askOnServerBack(query));
    subscription.add(askOnReturn(query));
    return undefined;
  };

  const stopWatch = (subscriptionId: string) => {
    watches.get(subscriptionId)?.subscription.unsubscribe();
    watches.delete(subscriptionId);
  };

  const mutation = async (cmd: GraphqlCmd<'mutation'>) => {
    if (isNamed(cmd.clientOptions.mutation, 'SaveTimeSheet')) {
      const now = performance.now();
      // A repeat is reported but still sent, and leaves the remembered time alone: saves at 0, 500
      // and 1200 ms give one report.
      if (now - timesheetSavedAt < doubleSubmissionMs) log.error('Oh no! We fired off the timesheet twice!');
      else timesheetSavedAt = now;
    }
    let answer: ApolloClient.MutateResult;
    try {
      answer = await client.mutate(cmd.clientOptions);
      if (answer.error) throw answer.error;
    } catch (error) {
      return cmd.failActionCreator?.(error as ErrorLike);
    }
    // Outside: what is written is written, even when nobody can read the answer.
    return cmd.successActionCreator?.(answer.data as never);
  };

  const handler: Handler<Extract<EffectCmd, { handler: 'graphql' }>> = {
    execute: ({ cmd, dispatch }) => {
      switch (cmd.instruction) {
        case 'queryOnce':
          return queryOnce(cmd);
        case 'watchQuery':
          return watchQuery(cmd, dispatch);
        case 'mutation':
          return mutation(cmd);
        case 'stopWatchQuery':
          stopWatch(cmd.subscriptionId);
          return undefined;
        case 'stopWatchTag':
          // A Map allows the current entry to be deleted during the loop, so stopping one watch
          // doesn't skip the next.
          for (const [id, { tags }] of watches) if (tags.includes(cmd.tag)) stopWatch(id);
          return undefined;
      }
    },
  };

  return {
    handler: () => handler,
    /** Ends every watch. */
    cleanup: () => {
      for (const id of watches.keys()) stopWatch(id);
    },
  };
}

const isNamed = (document: DocumentNode, name: string) =>
  document.definitions.some(
    (definition) => definition.kind === 'OperationDefinition' && definition.name?.value === name,
  );
