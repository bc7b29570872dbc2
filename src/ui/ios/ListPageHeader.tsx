/*
 * Stacks a small red date line over a large bold title.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { LARGEST_TITLE } from '../theme/sizes';

/**
 * All are optional, yet both texts are rendered even when empty, so the block keeps its padding.
 * customStyles comes after the block's own style and can override that padding.
 */
type Props = { date?: string; title?: string; customStyles?: StyleProp<ViewStyle> };

/** Begins the top of a `ListPage`. */
export const ListPageHeader = ({ date, title, customStyles }: Props) => (
  <View style={[styles.block, customStyles]}>
    <Text style={styles.date}>{date}</Text>
    <Text accessibilityRole="header" maxFontSizeMultiplier={LARGEST_TITLE} style={styles.title}>
      {title}
    </Text>
  </View>
);

/**
 * Capitals come from the style: 'Thursday, June 10' is passed as it stands and drawn in upper
 * case.
 */
const styles = StyleSheet.create({
  block: {
    paddingTop: getResponsiveValue(23),
    paddingLeft: getResponsiveValue(17),
    paddingBottom: getResponsiveValue(5),
  },
  date: { color: colors.red, textTransform: 'uppercase', fontWeight: '500', fontSize: getResponsiveValue(13) },
  title: { fontSize: getResponsiveValue(28), fontWeight: 'bold', marginTop: getResponsiveValue(5) },
});
