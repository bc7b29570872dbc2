/*
 * Draws a value as a Code 128 barcode in a single SVG path. encodeCode128 gives a string with one
 * digit for each module, and drawBars makes a rectangle of each run of ones. A value that can't be
 * encoded gives a message instead.
 */
import { PixelRatio, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { encodeCode128 } from './code128';

type Props = { value: string; svgWidth: number; svgHeight: number; style?: StyleProp<ViewStyle> };

/** How much of its room the symbol takes: scanners need white beside it. */
const SHARE = 0.9;

export const Barcode = ({ value, svgWidth, svgHeight, style }: Props) => {
  // An empty value is no failure and shows nothing, not even the message.
  if (!value) return null;
  const pattern = encodeCode128(value);
  if (!pattern) return <Text style={styles.failure}>{t('This badge number can’t be shown as a barcode.')}</Text>;
  // Margins make up for the rest: of a width of 400 the symbol takes 360, with 20 left white on
  // either side.
  const width = SHARE * svgWidth;
  const height = SHARE * svgHeight;
  return (
    <View
      accessible
      accessibilityLabel={t('Barcode')}
      accessibilityRole="image"
      style={[{ marginHorizontal: (svgWidth - width) / 2, marginVertical: (svgHeight - height) / 2 }, style]}
    >
      <Svg aria-hidden width={width} height={height}>
        <Path d={drawBars(pattern, width / pattern.length, height)} fill={colors.black} />
      </Svg>
    </View>
  );
};

/** Bars that begin and end on the screen's own pixels are sharp. */
function drawBars(pattern: string, moduleWidth: number, height: number) {
  // Positions are rounded rather than widths, so rounding doesn't add up along the symbol. With
  // modules 2 wide, "11010" gives bars from 0 to 4 and from 6 to 8.
  const edge = (module: number) => PixelRatio.roundToNearestPixel(module * moduleWidth);
  return [...pattern.matchAll(/1+/g)]
    .map(({ index, 0: bar }) => `M${edge(index)} 0V${height}H${edge(index + bar.length)}V0Z`)
    .join('');
}

const styles = StyleSheet.create({
  failure: { margin: getResponsiveValue(16), fontSize: getResponsiveValue(15), textAlign: 'center' },
});
