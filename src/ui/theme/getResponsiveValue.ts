import { Dimensions, PixelRatio } from 'react-native';
import { isIos } from '#/core/platform';

const DESIGN_WIDTH = 375;

type Screen = { width: number; height: number; density: number; isIos: boolean };

/** Makes the function that turns a size from the design, drawn 375 units wide, into one for this screen. */
export const scaleTo = ({ width, height, density, isIos }: Screen) => {
  // Android screens that are not taller than 16:9 have less room for everything.
  const factor = isIos || height / width > 16 / 9 ? 1 : 0.94;
  return (size: number) => Math.round(((width * size * factor) / DESIGN_WIDTH) * density) / density;
};

// Read once: style tables are built at load with some thousands of these calls, and never again.
export const getResponsiveValue = scaleTo({ ...Dimensions.get('window'), density: PixelRatio.get(), isIos });
