import { selectSender } from '#/core/session/selectSender';
import { useAppStore } from '#/core/store/rootState';

/**
 * For what is sent: begins with the person who uses the phone now, and answers later whether they have left it. What has
 * become of their event is nobody else's business, and would pass for the next person's own.
 */
export function useSender() {
  const store = useAppStore();
  return () => {
    const sender = selectSender(store.getState());
    return () => selectSender(store.getState()) !== sender;
  };
}
