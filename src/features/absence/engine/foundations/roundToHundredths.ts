/** Halves go up, also one that the product of two fractions puts just below itself, such as 1.005. */
export const roundToHundredths = (amount: number) => Math.round(amount * 100 * (1 + Number.EPSILON)) / 100;
