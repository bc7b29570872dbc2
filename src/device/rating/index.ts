import { requireOptionalNativeModule } from 'expo';

interface StoreReview {
  requestReview(): Promise<void>;
}

// The native module, not its package: that would open the store's page where the phone can't show the prompt.
const storeReview = requireOptionalNativeModule<StoreReview>('ExpoStoreReview');

/** Shows the store's own prompt to rate the app; the store decides whether people see it. False: there is none here. */
export async function askForRating() {
  await storeReview?.requestReview();
  return storeReview !== null;
}
