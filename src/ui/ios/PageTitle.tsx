/*
 * Draws a page's large title, with an optional icon before it. The row carries the outer margins,
 * while the caller's style applies to the text.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { type IconDefinition, MaterialIcon } from '../theme/MaterialIcon';
import { LARGEST_TITLE, SIDE_PADDING_IOS } from '../theme/sizes';

type Props = {
  /**
   * Null or undefined leaves the text empty, but the row and its margins remain.
   */
  title?: string | null;
  style?: StyleProp<TextStyle>;
  /**
   * Supplies the set and name; colour, size and style are set after the spread and so are the same
   * for each title.
   */
  icon?: IconDefinition;
  /**
   * Drops the side margins and the top margin together, for a parent that does its own spacing.
   */
  omitPadding?: boolean;
  numberOfLines?: number;
};

export const PageTitle = ({ title, style, icon, omitPadding = false, numberOfLines }: Props) => (
  <View style={[styles.row, !omitPadding && styles.margins]}>
    {icon && <MaterialIcon {...icon} color={colors.black} size={24} style={styles.icon} />}
    <Text
      accessibilityRole="header"
      maxFontSizeMultiplier={LARGEST_TITLE}
      numberOfLines={numberOfLines}
      style={[styles.title, style]}
    >
      {title}
    </Text>
  </View>
);

/**
 * The title may shrink, so a long one wraps beside the icon instead of running past the edge of
 * the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  margins: { marginHorizontal: SIDE_PADDING_IOS, marginTop: SIDE_PADDING_IOS },
  icon: { marginRight: 10 },
  title: {
    flexShrink: 1,
    color: colors.black,
    fontSize: getResponsiveValue(28),
    lineHeight: getResponsiveValue(34),
    fontWeight: 'bold',
    letterSpacing: 0.33,
  },
});
