/** Halves go up, also one that the product of two fractions puts just below itself, such as 1.005. */
export const roundToHundredths = (amount: number) => Math.round(Number((amount * 100).toPrecision(15))) / 100;
