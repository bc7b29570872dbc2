/** A finger that has swiped presses nothing when it lets go. */
export const swallowClick = () => {};
