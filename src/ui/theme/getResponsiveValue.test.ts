/*
 * Feeds made-up screens to the factory, so that neither the real window nor the platform has a say
 * in the results.
 */
import { scaleTo } from './getResponsiveValue';

describe('a size from the design becomes', () => {
  test.each([
    ['the same on the phone it was drawn for', { width: 375, height: 812, density: 3, isIos: true }, 16, 16],
    ['larger on a wider one, on whole pixels', { width: 414, height: 896, density: 3, isIos: true }, 16, 53 / 3],
    ['never smaller for the shape of an iPhone', { width: 375, height: 500, density: 1, isIos: true }, 16, 16],
    ['smaller on a narrow, tall Android phone', { width: 360, height: 780, density: 3, isIos: false }, 16, 46 / 3],
    ['smaller still at exactly 16:9', { width: 360, height: 640, density: 2, isIos: false }, 16, 14.5],
    ['a margin that pulls, half a pixel upward', { width: 375, height: 812, density: 2, isIos: true }, -2.25, -2],
  ])('%s', (_, screen, size, expected) => {
    // Thirds have no exact binary form, hence the closeness: 16 on a screen 414 wide is 17.664,
    // times density 3 is 52.99, rounded to 53 pixels, so 53 / 3.
    expect(scaleTo(screen)(size)).toBeCloseTo(expected, 10);
  });
});
