/*
 * Draws the same two actions as filled blocks, giving up before taking. Either is left out when
 * its props are missing, and the one that remains takes the whole row.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '#/ui/Button';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import type { JobButtonsProps } from './jobButtonsProps';

export const JobButtons = ({ giveUp, take }: JobButtonsProps) => (
  <View style={styles.row}>
    {giveUp && <Button {...giveUp} backgroundColor={giveUp.disabled ? PALE_RED : colors.red} style={styles.button} />}
    {take && <Button {...take} backgroundColor={take.disabled ? PALE_BLUE : colors.deepBlue} style={styles.button} />}
  </View>
);

/**
 * The component reads both pale colours only when it renders, after the module has run to its end,
 * so they may stand below it.
 */
const PALE_RED = 'rgba(255, 85, 85, 0.5)';
const PALE_BLUE = 'rgba(5, 0, 57, 0.5)';

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: getResponsiveValue(17) },
  button: { flex: 1 },
});
