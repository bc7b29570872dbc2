/*
 * Draws a text in a bordered box as wide as its surroundings allow, in the colours of its status.
 * `boxes` and `texts` are both looked up by `status`, so a new status needs an entry in each.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { useLiveRegion } from '../useLiveRegion';

/**
 * `style` lands on the outer wrapper: it can change the space around the box, not the box's
 * colours.
 */
type Props = { text: string; status: 'info' | 'warning'; style?: StyleProp<ViewStyle> };

/** A notice that stays on the screen. */
export const Banner = ({ text, status, style }: Props) => (
  <View style={[styles.wrapper, style]}>
    <View style={[styles.box, boxes[status]]}>
      <Text {...useLiveRegion(text)} style={texts[status]}>
        {text}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  wrapper: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: SIDE_PADDING_IOS },
  box: { width: '100%', borderWidth: 1, borderRadius: 4, padding: getResponsiveValue(16) },
});

const boxes = StyleSheet.create({
  info: { backgroundColor: colorsV2.blue20, borderColor: colorsV2.blue80 },
  warning: { backgroundColor: colorsV2.yellow20, borderColor: colorsV2.yellow100 },
});

/**
 * `info` adds nothing and so keeps the default text colour.
 */
const texts = StyleSheet.create({ info: {}, warning: { color: colorsV2.deepYellow100 } });
