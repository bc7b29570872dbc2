/** No store, no prompt: as on a phone whose store keeps it to itself, the request counts as made. */
export const askForRating = async () => true;
