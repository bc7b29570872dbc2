/*
 * Checks which hex strings become an rgba text, which give `undefined`, and how the share is
 * rounded and limited.
 */
import { log } from '#/core/log';
import { hexToRgba } from './hexToRgba';

// 0.256 is rounded to hundredths; three or eight digits are refused, as the pattern wants exactly
// six.
test.each([
  ['#FF5555', undefined, 'rgba(255,85,85,0)'],
  ['ff5555', 0.256, 'rgba(255,85,85,0.26)'],
  ['#f55', 1, undefined],
  ['#FF555500', 1, undefined],
])('%s with a share of %s is %s', (hex, alpha, expected) => {
  expect(hexToRgba(hex, alpha)).toBe(expected);
});

test('a share that there is not is said, and the nearest one taken', () => {
  const error = jest.spyOn(log, 'error').mockImplementation(() => {});
  expect(hexToRgba('#FF5555', 1.5)).toBe('rgba(255,85,85,1)');
  expect(error).toHaveBeenCalledWith('Transparency level should be between 0 and 1, got: 1.5');
});
