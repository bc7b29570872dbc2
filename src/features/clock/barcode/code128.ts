// The widths of each symbol's bars and spaces, in turn: the values 0 to 105, then the stop.
const WIDTHS = `
  212222 222122 222221 121223 121322 131222 122213 122312 132212 221213 221312 231212 112232 122132 122231 113222
  123122 123221 223211 221132 221231 213212 223112 312131 311222 321122 321221 312212 322112 322211 212123 212321
  232121 111323 131123 131321 112313 132113 132311 211313 231113 231311 112133 112331 132131 113123 113321 133121
  313121 211331 231131 213113 213311 213131 311123 311321 331121 312113 312311 332111 314111 221411 431111 111224
  111422 121124 121421 141122 141221 112214 112412 122114 122411 142112 142211 241211 221114 413111 241112 134111
  111242 121142 121241 114212 124112 124211 411212 421112 421211 212141 214121 412121 111143 111341 131141 114113
  114311 411113 411311 113141 114131 311141 411131 211412 211214 211232 2331112`
  .trim()
  .split(/\s+/);

const TO_PAIRS = 99;
const TO_TEXT = 100;
const START_TEXT = 104;
const START_PAIRS = 105;
const STOP = 106;

/** The values for a text: two digits take one of them where at least four come in a row. */
function toValues(text: string) {
  const values: number[] = [];
  let isInPairs = false;
  for (let at = 0; at < text.length; ) {
    const digits = /^\d*/.exec(text.slice(at))?.[0].length ?? 0;
    // What is left of an odd number of digits stands before the pairs.
    const hasPairs: boolean = isInPairs
      ? digits >= 2
      : (digits >= 4 || (digits === 2 && text.length === 2)) && digits % 2 === 0;
    if (hasPairs !== isInPairs || values.length === 0) {
      if (values.length === 0) values.push(hasPairs ? START_PAIRS : START_TEXT);
      else values.push(hasPairs ? TO_PAIRS : TO_TEXT);
      isInPairs = hasPairs;
    }
    values.push(isInPairs ? Number(text.slice(at, at + 2)) : text.charCodeAt(at) - 32);
    at += isInPairs ? 2 : 1;
  }
  return values;
}

/**
 * A text as a Code 128 symbol: "1" for each module of a bar, "0" for each of a space, from the start to the stop.
 * Nothing for a text with other characters than a badge may have.
 */
export function encodeCode128(text: string): string | undefined {
  if (!/^[ -~]+$/.test(text)) return undefined;
  const values = toValues(text);
  const check = values.reduce((sum, value, place) => sum + value * Math.max(1, place), 0) % 103;
  return [...values, check, STOP]
    .flatMap((value) => [...(WIDTHS[value] ?? '')])
    .map((width, index) => (isBar(index) ? '1' : '0').repeat(Number(width)))
    .join('');
}

/** Each symbol but the last has three bars and three spaces. */
const isBar = (index: number) => index % 2 === 0;
