import type { ObservableQuery, OperationVariables } from '@apollo/client';
import { onServerBack } from './connection';
import { isRefusal } from './errors';

/** Has a query that the server hasn't refused ask again when the server is back. Ends with the returned function. */
export function askOnServerBack<Data, Variables extends OperationVariables>(query: ObservableQuery<Data, Variables>) {
  let stopWaiting = () => {};
  const subscription = query.subscribe(({ error }) => {
    stopWaiting();
    stopWaiting = error && !isRefusal(error) ? onServerBack(() => void query.refetch().catch(() => {})) : () => {};
  });
  return () => {
    stopWaiting();
    subscription.unsubscribe();
  };
}
