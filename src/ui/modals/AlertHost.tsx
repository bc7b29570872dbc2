/** Phones show an `Alert.alert` themselves; in a browser this shows it. Stands once, beside everything else. */
export const AlertHost = () => null;
