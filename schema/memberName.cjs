/**
 * The name under which the app's code knows a value of a server enumeration: every word
 * capitalised and joined, except that a number keeps the underscore before it.
 * "HALF_DAY_MORNING" is `HalfDayMorning`, "USE_TIME_TRACKING_V_2" is `UseTimeTrackingV_2`.
 *
 * @param {string} value
 * @returns {string}
 */
function memberName(value) {
  return value
    .split('_')
    .map((word) => (/^\d/.test(word) ? `_${word}` : word.charAt(0).toUpperCase() + word.slice(1).toLowerCase()))
    .join('');
}

module.exports = memberName;
