/*
 * Lays its children side by side in a `Touchable` with a hairline below; a row without `onPress`
 * is the same element, only disabled.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/** An absence, an assignment or a job. Without `onPress` it can't be pressed. */
export const SectionRow = ({ onPress, children }: { onPress?: () => void; children: ReactNode }) => (
  <Touchable accessibilityRole="button" disabled={!onPress} onPress={onPress} style={styles.row}>
    {children}
  </Touchable>
);

/**
 * The side padding belongs to the row itself, so the hairline and the area that can be pressed run
 * past the content to the row's edges.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
  },
});
