import { UserInterfaceType } from '#/core/constants/interface';
import { log } from '#/core/log';
import { updateUserAppRating } from '#/core/store/actions';
import { useAppStore } from '#/core/store/rootState';
import { askForRating } from '#/device/rating';
import { useSaveAppRatingAttemptMutation } from '../operations.generated';

/** Asks for a rating in the store, once while the app runs, and not those who have been asked before. */
export function useAppRating() {
  const store = useAppStore();
  const { onSaveAppRating } = useSaveAppRatingAttempt();

  const triggerAppRating = async () => {
    const { hasRatedApp, interfaceType } = store.getState().user;
    if (hasRatedApp || interfaceType === UserInterfaceType.ADMIN_TYPE) return;
    store.dispatch(updateUserAppRating());
    try {
      if (await askForRating()) onSaveAppRating();
    } catch (error) {
      log.error('The prompt to rate the app failed', { error: String(error) });
    }
  };
  return { triggerAppRating };
}

/** Has the server remember that the person was asked. Whether it can is nothing to bother people with. */
function useSaveAppRatingAttempt() {
  const [saveAttempt] = useSaveAppRatingAttemptMutation({ onError: () => {} });
  return { onSaveAppRating: () => void saveAttempt() };
}
