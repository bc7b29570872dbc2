/*
 * Stacks a title and its value, with an arrow laid over the right edge. The whole row is one
 * button, and `isOpen` only tells the screen reader whether what belongs to it is open: opening
 * and closing are left to the owner, through `onPress`.
 */
import { StyleSheet, Text } from 'react-native';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';

type Props = {
  title: string;
  /**
   * May be missing when nothing is chosen: the line's minimum height then keeps its place.
   */
  value?: string;
  isOpen: boolean;
  onPress: () => void;
};

/** The Android look's form row for something that is picked in a dialog or a section below: its value stands under its title. */
export const PickerRow = ({ title, value, isOpen, onPress }: Props) => (
  <Touchable accessibilityRole="button" aria-expanded={isOpen} onPress={() => onPress()} style={styles.row}>
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.value}>{value}</Text>
    <MaterialIcon set={MATERIAL_ICON_SET} name="chevron-right" color={colors.black} size={28} style={styles.chevron} />
  </Touchable>
);

/**
 * The arrow stands outside the flow, so the row's right padding keeps long texts clear of it: the
 * arrow's 28 plus its distance from the edge. Its icon points right and is turned by 90 degrees to
 * point down.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(56),
    paddingLeft: SIDE_PADDING_ANDROID,
    paddingRight: getResponsiveValue(10) + 28,
    paddingTop: getResponsiveValue(5),
  },
  title: {
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(24),
    fontWeight: 'bold',
    color: colors.black,
  },
  value: {
    minHeight: getResponsiveValue(20),
    fontSize: getResponsiveValue(16),
    color: colors.black,
    backgroundColor: colors.white,
    opacity: 0.54,
  },
  chevron: {
    position: 'absolute',
    top: getResponsiveValue(13),
    right: getResponsiveValue(10),
    opacity: 0.54,
    transform: [{ rotate: '90deg' }],
  },
});
