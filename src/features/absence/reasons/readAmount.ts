/** The number with which a text begins, be its decimals after a point or a comma. None while there is no digit yet. */
export function readAmount(text: string) {
  const amount = Number.parseFloat(text.replace(',', '.'));
  return Number.isNaN(amount) ? undefined : amount;
}
