import type { ObservableQuery, OperationVariables } from '@apollo/client';
import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { onReturn } from '#/core/onReturn';
import { onNewDay } from '#/core/time/onNewDay';
import { nextFrame } from '#/core/utils/nextFrame';

type Page = Pick<NavigationProp<ParamListBase>, 'addListener' | 'isFocused'>;

/**
 * Has a query ask again when the person comes back from another app, and when another day begins: at once where its page
 * is in front, anywhere else when it comes to the front. What belongs to no page asks at once. Ends with the returned
 * function.
 */
export function askOnReturn<Data, Variables extends OperationVariables>(
  query: ObservableQuery<Data, Variables>,
  page?: Page,
) {
  /** Nothing has been asked since then. */
  let isOld = false;
  const ask = () => {
    // A failure shows on the page.
    if (isOld && (!page || page.isFocused())) query.refetch().catch(() => {});
  };
  const asked = query.subscribe(({ loading }) => {
    if (loading) isOld = false;
  });
  const growOld = () => {
    isOld = true;
    // On a new day the page first asks something else by itself.
    void nextFrame().then(ask);
  };
  const stopWaiting = [onReturn(growOld), onNewDay(growOld)];
  const stopListening = page?.addListener('focus', ask);
  return () => {
    isOld = false;
    asked.unsubscribe();
    for (const stop of stopWaiting) stop();
    stopListening?.();
  };
}
